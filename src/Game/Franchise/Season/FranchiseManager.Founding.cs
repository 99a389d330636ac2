namespace OrvoFootball;

// Creating a franchise.
public partial class FranchiseManager {
    const int LowestStartingFunds = 42_000_000, StartingFundsBelow = 60_000_000;

    /// <summary>Creates a league. The user may still swap its teams before it starts.</summary>
    public void CreateFranchise(int userTeamIndex, bool usesTierSystem, bool unlimitedFunds, bool randomTierPlacement) {
        SavedGameManager.self.CreateNewFranchiseData();
        franchiseData = SavedGameManager.self.GetFranchiseData();
        franchiseData.SetupLeague(userTeamIndex, usesTierSystem, unlimitedFunds);
        franchiseData.AssignTeamsToConferences(randomTierPlacement);
    }

    /// <summary>
    /// Prepares all teams and begins the first season. False when the user's team has no place in the league.
    /// </summary>
    public bool StartFranchise(bool randomRosters) {
        var league = franchiseData;
        league.UsersConference = league.TeamsInConferences.FindIndex(teams => teams.Contains(league.UserTeamIndex));
        if (league.UsersConference < 0) return false;
        league.UsersDivision = GetTeamDivision(GetTeamIndexInConference(league.UserTeamIndex, league.UsersConference));
        league.PopuplateMasterList();
        var teams = new Dictionary<int, TeamData>();
        foreach (int index in league.TeamIndexMasterList) {
            var team = TeamDataCache.GetTeam(index);
            if (randomRosters) team.CreateNewRoster();
            SetYearsProAndContracts(team);
            team.CreateNewSeasonStatsForAllPlayers(baseYear);
            team.SetInitialCoachInformation();
            team.TeamDepthChart.SetBestStartersForAllPositions();
            teams[index] = team;
        }
        league.SaveAllTeamData(teams);
        league.CreateAlphabetizedMasterList();
        userTeamData = teams[league.UserTeamIndex];

        // The first year's costs are paid for the user, but they appear in his books.
        int players = userTeamData.GetTotalPlayerSalariesForTeam();
        int coaches = userTeamData.GetTotalCoachSalariesForTeam();
        int facilities = FacilitiesManager.GetTotalOperatingCosts();
        league.ChangeFunds(players + coaches + facilities);
        ChangeFunds(-players, FinancialCategory.PlayerSalaries, autoSave: false);
        ChangeFunds(-coaches, FinancialCategory.CoachSalaries, autoSave: false);
        ChangeFunds(-facilities, FinancialCategory.Facilities, autoSave: false);
        league.ChangeFunds(World.Current.Dice.Int(LowestStartingFunds, StartingFundsBelow));
        CreateNewSeason();
        SetFranchiseNeedsToSave();
        return true;
    }

    /// <summary>Gives players who are new to the league their years of experience, and their first contracts.</summary>
    static void SetYearsProAndContracts(TeamData team) {
        team.SetYearsProFromAge();
        team.SetInitialContracts();
    }

    /// <summary>Replaces a team's players with random ones. Its practice squad and its history stay.</summary>
    public void ReplaceRoster(TeamData team) {
        team.CreateNewRoster();
        SetYearsProAndContracts(team);
        foreach (var player in team.MainRoster.GetPlayers())
            player?.CreateNewPlayerStatsForSeason(baseYear + franchiseData.seasonNumber, team.GetAbbreviation());
    }
}
