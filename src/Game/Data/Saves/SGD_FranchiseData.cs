namespace OrvoFootball;

/// <summary>
/// The whole state of one franchise: its league, its teams, the season, the draft, the awards, the money and the
/// records. Fields for the other kind of league stay empty.
/// </summary>
public sealed partial class SGD_FranchiseData(string fileName) : SavedGameData(fileName) {
    SGD_FranchiseData() : this("") { }

    // The shape of the league: three tiers with promotion and relegation, or two conferences of four divisions.
    public int NumberOfTeamsInFranchise, NumberOfWeeksInSeason;
    public bool UsesTierSystem;
    /// <summary>A tier counts as a conference of one division.</summary>
    public int NumberOfConferences, NumberOfTeamsPerConference, NumberOfDivisions, NumberOfTeamsPerDivision;
    /// <summary>Counted from 1.</summary>
    public int UsersConference, UsersDivision;
    public int NumberOfWeeksInPlayoffs;
    /// <summary>Number of finished seasons. The current one counts as soon as it is over.</summary>
    public int seasonNumber;

    // The user's team: money, history, bests.
    public int UserTeamIndex, availableFunds;
    public bool UnlimitedFunds;
    public int allTimeWins, allTimeLosses;
    public int seasonsInTier1, seasonsInTier2, seasonsInTier3;
    public int tier1Championships, tier2Championships, tier3Championships, orvoBowls;
    public int bestSeason_Wins, bestSeason_Losses, timesInPlayoffs, largestWin;
    /// <summary>The most yards that the team gained in one game, and the fewest that it allowed.</summary>
    public int mostPassYards, mostRushYards, mostTotalYards, lowestPassYards, lowestRushYards, lowestTotalYards;
    public int[] previousWeekTeamRanks = [];
    /// <summary>
    /// Practice points of each drill: in this week's plan, and in all weeks since the franchise began.
    /// </summary>
    public int[] practiceStrategy_Current = [], practiceStrategy_Total = [];
    public int practiceStrategy_Index, seasonWins, seasonLosses;
    public bool playerProgressionDone;
    public string endOfSeasonText = "";
    public SeasonState seasonState;
    public bool waitingOnDemotionGame, userReceivesFirstRoundBye, seasonOverForUser;

    // Schedules and results, by week and place. In each week the team at place 0 plays the one at 1, the team at 2 the
    // one at 3, and so on.
    public int[,] leagueSchedule = new int[0, 0];
    public int[,] schedule_tier1 = new int[0, 0];
    public int[,] schedule_tier2 = new int[0, 0];
    public int[,] schedule_tier3 = new int[0, 0];
    public GameSummary?[,] scoresByWeek_tier1 = new GameSummary?[0, 0];
    public GameSummary?[,] scoresByWeek_tier2 = new GameSummary?[0, 0];
    public GameSummary?[,] scoresByWeek_tier3 = new GameSummary?[0, 0];
    public GameSummary?[,] scoresByWeek_League = new GameSummary?[0, 0];

    // Brackets and results of the playoffs, with an array for each round.
    public int[] playoffR1_tier1 = [], playoffR2_tier1 = [], playoffR3_tier1 = [];
    public int[] playoffR1_tier2 = [], playoffR2_tier2 = [], playoffR3_tier2 = [];
    public int[] playoffR1_tier3 = [], playoffR2_tier3 = [], playoffR3_tier3 = [];
    public int[] playoffsR1_league = [], playoffsR2_league = [], playoffsR3_league = [], playoffsR4_league = [];
    public GameSummary?[] scoresPlayoffR1_tier1 = [], scoresPlayoffR1_tier2 = [], scoresPlayoffR1_tier3 = [];
    public GameSummary?[] scoresPlayoffR2_tier1 = [], scoresPlayoffR2_tier2 = [], scoresPlayoffR2_tier3 = [];
    public GameSummary?[] scoresPlayoffR3_tier1 = [], scoresPlayoffR3_tier2 = [], scoresPlayoffR3_tier3 = [];
    public GameSummary?[] scoresPlayoffR1_league = [], scoresPlayoffR2_league = [];
    public GameSummary?[] scoresPlayoffR3_league = [], scoresPlayoffR4_league = [];
    /// <summary>The first entry is empty: conferences count from 1.</summary>
    public List<int[]> TeamsInConferences = [];
    public int champion_tier1, champion_tier2, champion_tier3, leagueChampion, winner_tier12Game, winner_tier23Game;
    /// <summary>Counted from 1, through the playoffs.</summary>
    public int currentWeek;
    /// <summary>A match that was played to its end and is not part of the season yet; null most of the time.</summary>
    public PlayedMatch? playedMatch;

    // The draft.
    public int draftRound;
    public bool draftStarted, draftCompleted;
    public int numberOfDraftRounds, currentPickIndexInRound;
    /// <summary>Team that has each pick: a row for each pick, and a column for each round.</summary>
    public int[,] draftOrder = new int[0, 0];
    /// <summary>Player drafted with each pick, in the same rows and columns; -1 until then.</summary>
    public int[,] draftPicks = new int[0, 0];
    // New owners of traded picks: a row for each original owner, and a column for each round; -1 without a trade.
    public int[,] tradedDraftPicksYear1 = new int[0, 0];
    public int[,] tradedDraftPicksYear2 = new int[0, 0];
    public int[,] tradedDraftPicksYear3 = new int[0, 0];
    public List<int> userDraftPicks = [];
    public List<PlayerData> retiringPlayerList = [];
    public List<CoachData> retiringCoachList = [];

    public float teamMoraleValue, previousWeekTeamMoraleValue;

    public Award?[] offPlayersOfTheWeek = [], defPlayersOfTheWeek = [];
    public Award? offPlayerOfTheYear, defPlayerOfTheYear, rookieOfTheYear, mvp;
    public Award? quarterbackOfTheYear, runningBackOfTheYear, receiverOfTheYear;
    public Award? defensiveLinemanOfTheYear, linebackerOfTheYear, defensiveBackOfTheYear;

    public int[] facilitiesConditions = [];
    // The finances: for each category the sum of this year, of last year, and of the year before.
    public int[] financialData_TicketSales = [], financialData_Merchansie = [], financialData_FoodAndBeverage = [];
    public int[] financialData_PlayoffBonus = [], financialData_LeagueShare = [];
    public int[] financialData_PlayerSalaries = [], financialData_CoachSalaries = [];
    public int[] financialData_Facilities = [], financialData_Scouting = [];

    // Scouting, by region.
    public int[] scoutingPointsAvailable = [];
    public List<Position>[] scoutingFocusList = [];
    public bool scoutingReportPurchased;

    /// <summary>Indexes of all teams, ordered by conference, and by city.</summary>
    public int[] TeamIndexMasterList = [], TeamIndexMasterListAZ = [];
    Dictionary<int, TeamData> teamsInFranchise = [];
    /// <summary>The user's players as they were before they last developed.</summary>
    TeamData? previousYearTeamData;
    RosterData? draftClass;
    /// <summary>Players and coaches without a team, stored as if they were one.</summary>
    TeamData? freeAgencyClass;

    public RecordHolderGroup TeamSeasonRecords_Franchise = new();
    public RecordHolderGroup IndividualGameRecords_Franchise = new();
    public RecordHolderGroup IndividualSeasonRecords_Franchise = new();
    public RecordHolderGroup IndividualCareerRecords_Franchise = new();
    public RecordHolderGroup TeamSeasonRecords_League = new();
    public RecordHolderGroup TeamGameRecords_League = new();
    public RecordHolderGroup IndividualGameRecords_League = new();
    public RecordHolderGroup IndividualSeasonRecords_League = new();
    public RecordHolderGroup IndividualCareerRecords_League = new();

    public int quarterPref;
    public string difficultyPref = "";
}
