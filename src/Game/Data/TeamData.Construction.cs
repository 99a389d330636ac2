namespace OrvoFootball;

// Creates teams: built-in ones, those of mods, and new ones for users.
public sealed partial class TeamData {
    const int MenInLineUp = 11;

    /// <summary>A built-in team or one from a mod, with its original content.</summary>
    public TeamData(int teamIndex) {
        TeamIndex = teamIndex;
        teamFile = TeamAssetManager.LoadTeamFile(teamIndex);
        PlayCalling = TeamAssetManager.LoadTeamPlayCalling(teamIndex);
        MainRoster = LoadMainRoster();
        PracticeSquad = new RosterData(TeamAssetManager.NUMBER_OF_PLAYERS_ON_PRACTICE_SQUAD);
        CoachingStaff = TeamAssetManager.LoadCoachingStaff(teamIndex);
        TeamDepthChart = new DepthChart(MainRoster, teamFile.GetDefensivePlaybook());
        TeamDepthChart.ArrangeMisfits();
        CurrentSeasonStats = new TeamSeasonStats();
        AllSeasonStats = [];
        CustomUniforms = [];
    }

    /// <summary>The original players, or random ones if their table is lost, so that the team can still play.</summary>
    RosterData LoadMainRoster() {
        var roster = TeamAssetManager.LoadTeamRoster(TeamIndex);
        bool canLineUp = roster.FindNumberOfFilledRosterSpots() >= MenInLineUp;
        return canLineUp ? roster : TeamResourcesManager.GenerateTeamRoster();
    }

    /// <summary>
    /// Turns an empty team into a new one for a user. He chooses its names; players, coaches and looks are random.
    /// </summary>
    public void CreateNewTeam(int teamIndex) {
        TeamIndex = teamIndex;
        IsUserCreatedTeam = true;
        teamFile = NewTeamFile();
        customEndzone = $"Diagonal Lines {World.Current.Dice.Int(1, 12)}";
        PlayCalling = TeamResourcesManager.LoadTeamPlayCalling(0);
        MainRoster = TeamResourcesManager.GenerateTeamRoster();
        PracticeSquad = new RosterData(TeamAssetManager.NUMBER_OF_PLAYERS_ON_PRACTICE_SQUAD);
        MakeNumbersUnique();
        CoachingStaff = TeamResourcesManager.GenerateCoachClass(TeamAssetManager.SINGLE_COACHING_STAFF);
        TeamDepthChart = new DepthChart(MainRoster, teamFile.GetDefensivePlaybook());
        TeamDepthChart.ArrangeNewRoster();
        CurrentSeasonStats = new TeamSeasonStats();
        AllSeasonStats = [];
        CustomLogo = CreateRandomLogo();
        CustomUniforms = [];
        AddFirstUniforms();
    }

    static TeamFile NewTeamFile() {
        var file = new TeamFile();
        file.AddNameValuePair("TeamCity", "CITY");
        file.AddNameValuePair("TeamName", "TEAM");
        file.AddNameValuePair("TeamAbbrev", "XYZ");
        file.AddNameValuePair("OffPlaybook", "SINGLEBACK");
        file.AddNameValuePair("DefPlaybook", "FOUR THREE");
        file.AddNameValuePair("PrimaryColor", "10, 124, 186");
        file.AddNameValuePair("SecondaryColor", "142, 142, 142");
        file.AddNameValuePair("AlternateColor", "255, 255, 255");
        return file;
    }

    CustomLogoData CreateRandomLogo() => new($"mascot_{World.Current.Dice.Int(1, 50)}", "custom_logos/mascots",
        GetPrimaryColor(), GetAlternateColor(), GetSecondaryColor(), Color.Black);

    void AddFirstUniforms() {
        CustomUniforms.Add(UniformConfig.CreateRandomUniformConfig(this, "HOME"));
        CustomUniforms.Add(UniformConfig.CreateRandomUniformConfig(this, "AWAY"));
    }

    /// <summary>Replaces all players with random new ones.</summary>
    public void CreateNewRoster() {
        MainRoster = TeamResourcesManager.GenerateTeamRoster();
        MakeNumbersUnique();
        TeamDepthChart.SetDepthChartMainRoster(MainRoster);
        TeamDepthChart.ArrangeNewRoster();
    }

    public void RestoreRosterToDefault() {
        MainRoster = LoadMainRoster();
        TeamDepthChart.SetDepthChartMainRoster(MainRoster);
        TeamDepthChart.ArrangeMisfits();
    }
}
