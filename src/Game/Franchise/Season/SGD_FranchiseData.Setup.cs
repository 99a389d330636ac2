using System.Runtime.InteropServices;

namespace OrvoFootball;

// Setting up a league, and what is reset each year.
public sealed partial class SGD_FranchiseData {
    const int WeeksInSeason = 16, DraftRounds = 7, YearsInBooks = 3;
    const float MoraleAtStart = 0.6f;

    /// <summary>The conferences of the built-in teams, by division. Four teams have no place in this league.</summary>
    static readonly int[][] BuiltInConferences = [
        [2, 7, 8, 28, 13, 14, 26, 32, 3, 4, 20, 31, 10, 15, 16, 23],
        [6, 11, 12, 21, 1, 5, 18, 25, 9, 24, 27, 34, 0, 29, 30, 17],
    ];

    /// <summary>Sets the size and format of a new league, and what the user's team starts with.</summary>
    public void SetupLeague(int userTeamIndex, bool usesTierSystem, bool unlimitedFunds) {
        UserTeamIndex = userTeamIndex;
        UsesTierSystem = usesTierSystem;
        UnlimitedFunds = unlimitedFunds;
        NumberOfTeamsInFranchise = usesTierSystem ? 36 : 32;
        NumberOfConferences = usesTierSystem ? 3 : 2;
        NumberOfDivisions = usesTierSystem ? 1 : 4;
        NumberOfWeeksInPlayoffs = usesTierSystem ? 3 : 4;
        NumberOfTeamsPerConference = NumberOfTeamsInFranchise / NumberOfConferences;
        NumberOfTeamsPerDivision = NumberOfTeamsPerConference / NumberOfDivisions;
        NumberOfWeeksInSeason = WeeksInSeason;
        numberOfDraftRounds = DraftRounds;
        difficultyPref = "PRO";
        quarterPref = 1;
        // These lows start above anything possible, so that the first game sets them.
        lowestPassYards = lowestRushYards = lowestTotalYards = 999;
        teamMoraleValue = previousWeekTeamMoraleValue = MoraleAtStart;
        tradedDraftPicksYear1 = EmptyPickGrid();
        tradedDraftPicksYear2 = EmptyPickGrid();
        tradedDraftPicksYear3 = EmptyPickGrid();

        facilitiesConditions = new int[Enum.GetValues<FacilityItem>().Length];
        foreach (var item in Enum.GetValues<FacilityItem>()) {
            bool isInstalled = item is not
                (FacilityItem.POOL_ROOM or FacilityItem.SPA or FacilityItem.MASSAGE_ROOM or FacilityItem.SAUNA);
            if (!isInstalled) continue;
            facilitiesConditions[(int)item] =
                World.Current.Dice.Int((int)FacilityConditions.POOR, (int)FacilityConditions.EXCELLENT + 1);
        }

        practiceStrategy_Index = 2;
        practiceStrategy_Current = [2, 1, 1, 2, 2, 1, 1, 1, 1, 1, 2, 1];
        practiceStrategy_Total = new int[practiceStrategy_Current.Length];
        ChangeEachBook((ref int[] book) => book = new int[YearsInBooks]);
        previousWeekTeamRanks = new int[6];
        scoutingPointsAvailable = [1, 1, 1, 1];
        scoutingFocusList = [
            [Position.QB, Position.DL, Position.WR],
            [Position.RB, Position.LB, Position.QB],
            [Position.WR, Position.DB, Position.K],
            [Position.OL, Position.TE, Position.P],
        ];
    }

    /// <summary>Adds facilities, drills and names that are newer than the saved franchise.</summary>
    internal override void Mend() {
        foreach (var team in teamsInFranchise.Values)
            if (team.RenewAbbreviation()) RenameTeamInSeason(team.GetCity(), TeamData.OldWinnipeg, team);
        Array.Resize(ref facilitiesConditions, Enum.GetValues<FacilityItem>().Length);
        Array.Resize(ref practiceStrategy_Current, Enum.GetValues<PracticeDrills>().Length);
        Array.Resize(ref practiceStrategy_Total, practiceStrategy_Current.Length);
    }

    /// <summary>
    /// An empty grid for draft picks. Every entry is -1: the pick has not been made, or not been traded.
    /// </summary>
    int[,] EmptyPickGrid() {
        var picks = new int[NumberOfTeamsInFranchise, numberOfDraftRounds];
        for (int team = 0; team < NumberOfTeamsInFranchise; team++)
            for (int round = 0; round < numberOfDraftRounds; round++) picks[team, round] = -1;
        return picks;
    }

    /// <summary>
    /// Assigns the teams at random, or else to tiers by strength, and to conferences by a fixed list. With tiers, the
    /// user's team starts in the lowest.
    /// </summary>
    public void AssignTeamsToConferences(bool randomize) {
        TeamsInConferences = [[],
            .. Enumerable.Range(0, NumberOfConferences).Select(_ => new int[NumberOfTeamsPerConference])];
        var pool = Enumerable.Range(0, NumberOfTeamsInFranchise).ToList();
        int lowest = NumberOfConferences;
        if (UsesTierSystem) {
            pool.Remove(UserTeamIndex);
            TeamsInConferences[lowest][0] = UserTeamIndex;
            // Slot 0 of the lowest tier belongs to the user's team.
            if (randomize) {
                FillAtRandom(lowest, firstSlot: 1);
                FillAtRandom(2);
                FillInOrder(1);
            } else {
                SortByStrength(pool);
                FillInOrder(1);
                FillInOrder(2);
                FillInOrder(lowest, firstSlot: 1);
            }
        } else if (randomize) {
            FillAtRandom(1);
            FillAtRandom(2);
        } else {
            for (int c = 0; c < BuiltInConferences.Length; c++)
                BuiltInConferences[c].CopyTo(TeamsInConferences[c + 1], 0);
        }
        // If the league has no place for the user's team, it takes that of another.
        if (!TeamsInConferences.Any(teams => teams.Contains(UserTeamIndex)))
            TeamsInConferences[UsesTierSystem ? lowest : 1][0] = UserTeamIndex;
        TeamIndexMasterList = new int[NumberOfTeamsInFranchise];

        void FillAtRandom(int conference, int firstSlot = 0) =>
            Fill(conference, firstSlot, () => World.Current.Dice.Int(0, pool.Count));
        void FillInOrder(int conference, int firstSlot = 0) => Fill(conference, firstSlot, () => 0);
        void Fill(int conference, int firstSlot, Func<int> choose) {
            for (int slot = firstSlot; slot < NumberOfTeamsPerConference; slot++) {
                int chosen = choose();
                TeamsInConferences[conference][slot] = pool[chosen];
                pool.RemoveAt(chosen);
            }
        }
    }

    /// <summary>Puts the strongest team first. The sorting method decides ties.</summary>
    static void SortByStrength(List<int> teams) =>
        TeamRanking.Sort(CollectionsMarshal.AsSpan(teams), team => TeamDataCache.GetTeam(team).GetTeamRating_OVR());

    /// <summary>Resets the draft: no one is picked yet, and traded picks move a year closer.</summary>
    public void ClearDraftData() {
        draftPicks = EmptyPickGrid();
        userDraftPicks = [];
        draftStarted = false;
        draftCompleted = false;
        draftOrder = new int[NumberOfTeamsInFranchise, numberOfDraftRounds];
        for (int pick = 0; pick < NumberOfTeamsInFranchise; pick++)
            for (int round = 0; round < numberOfDraftRounds; round++) draftOrder[pick, round] = pick;
        tradedDraftPicksYear1 = tradedDraftPicksYear2;
        tradedDraftPicksYear2 = tradedDraftPicksYear3;
        tradedDraftPicksYear3 = EmptyPickGrid();
    }

    /// <summary>Starts a new year in the books, and drops the oldest one.</summary>
    public void CycleFinancialReportsYear() => ChangeEachBook((ref int[] book) => book = [0, .. book[..^1]]);

    delegate void BookChange(ref int[] book);

    void ChangeEachBook(BookChange change) {
        change(ref financialData_TicketSales);
        change(ref financialData_Merchansie);
        change(ref financialData_FoodAndBeverage);
        change(ref financialData_PlayoffBonus);
        change(ref financialData_LeagueShare);
        change(ref financialData_PlayerSalaries);
        change(ref financialData_CoachSalaries);
        change(ref financialData_Facilities);
        change(ref financialData_Scouting);
    }
}
