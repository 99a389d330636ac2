namespace OrvoFootball.Tests;

/// <summary>
/// The game of a user who has changed some options, and made his team his own. With the usual values, no test would
/// notice that something resets them.
/// </summary>
static class OwnGame {
    const int UsersTeam = 7;

    /// <summary>Values that a user chooses himself: their names begin like this.</summary>
    static readonly string[] choices = [
        "options", "lastMatch", "team.teamFile", "team.primaryColor", "team.Custom", "team.custom", "team.PlayCalling",
        "career.practiceStrategy_Index", "career.practiceStrategy_Current", "career.scoutingFocusList",
    ];

    internal static bool IsChosen(string value) => Array.Exists(choices, value.StartsWith);

    /// <summary>The user's team in the open match, in the open career, or else in the main menu.</summary>
    internal static TeamData Team =>
        GUIManager.instance is not null ? PersistentData.GetUserTeam()
        : PersistentData.gameType == GameType.SeasonMode ? FranchiseManager.self.userTeamData
        : TeamDataCache.GetTeam(UsersTeam);

    internal static World OpenMainMenu() {
        var game = Menus.Open();
        ChooseOptions();
        return game;
    }

    internal static World OpenTeamEditors() {
        var game = OpenMainMenu();
        game.OpenSuite();
        game.ChooseTeam(UsersTeam);
        return game;
    }

    internal static World OpenHub() => OpenCareer("week 9");
    internal static World OpenHubInSpring() => OpenCareer("after the draft");

    /// <param name="time">One of <see cref="FranchiseWorld.Times"/>.</param>
    internal static World OpenCareer(string time) {
        byte[] career = FranchiseWorld.RecordOf(time, tiers: true);
        var game = OpenMainMenu();
        var league = Graph.Read<SGD_FranchiseData>(career);
        league.practiceStrategy_Index = Array.IndexOf(PracticeStrategyManager.practiceIntensityWords, "HEAVY");
        league.practiceStrategy_Current = [0, 1, 2, 3, 0, 1, 2, 3, 0, 1, 2, 3];
        league.availableFunds = 300_000_000;
        // The field can be repaired, and that can raise morale.
        league.facilitiesConditions[(int)FacilityItem.FIELD_CONDITION] = (int)FacilityConditions.POOR;
        league.teamMoraleValue = 0.5f;
        HealEverybody(league);
        var team = league.GetTeamData(UsersTeam);
        PrepareRoster(team, isAfterDraft: time == "after the draft");
        MakeItHisOwn(team);
        // The career has no file yet, so the game opens the one in memory.
        SavedGameManager.self.franchiseData = league;
        PersistentData.saveSlot = "0";
        TitleScreenManager.instance.mainMenu.HideWindow();
        FranchiseManager.self.ShowFranchise();
        // For 0.6 s, a new week cannot be simulated.
        game.RunFor(0.7);
        return game;
    }

    /// <param name="view">One of the <see cref="Views"/>.</param>
    internal static World OpenView(string view) {
        // The button for feedback is only there if mail can be sent.
        var game = Scenes.Headless(sendMail: (_, _) => Task.CompletedTask);
        ChooseOptions();
        game.AddScene(view, scene => {
            Views.All[view](scene);
            PersistentData.instance.startFromGameScene_UserTeamIndex = UsersTeam;
            // While the match goes on, men would tire whatever is pressed.
            PersistentData.playerFatigueOn = false;
        });
        game.Load(view);
        game.RunFor(4);
        return game;
    }

    static void ChooseOptions() {
        var saves = SavedGameManager.self;
        saves.gameSettings.ignoreControllers = true;
        saves.gameSettings.ShowSidelinePlayers = true;
        saves.gameSettings.ButtonPassingP1 = false;
        saves.gameSettings.UseInjuries = false;
        saves.gameSettings.GlobalTimeScale = 1.1f;
        // In his last match, the user's team wore the uniform that he has made. It comes after the team's own two.
        saves.exhibitionSettings.Away = new() { Team = UsersTeam, Uniform = 2 };
        saves.exhibitionSettings.Home = new() { Team = 20 };
        var team = TeamDataCache.GetTeam(UsersTeam);
        MakeItHisOwn(team);
        // An exhibition match picks the best starters. If they start already, it changes nothing.
        team.TeamDepthChart.SetBestStartersForAllPositions();
        Assert.True(saves.SaveTeamData(team) && saves.SaveGameSettings() && saves.SaveExhibitionSettings());
    }

    /// <summary>Heals all players, and lets the best of each team start. A trade then moves nobody else.</summary>
    static void HealEverybody(SGD_FranchiseData league) {
        foreach (int index in league.TeamIndexMasterList) {
            var team = league.GetTeamData(index);
            foreach (var man in team.MainRoster.GetPlayers().OfType<PlayerData>()) man.CurrentInjury = null;
            team.TeamDepthChart.ArrangeNewRoster();
        }
    }

    /// <summary>
    /// Gives the roster what tests need, whatever season was simulated: a second quarterback and, after the draft, a
    /// free place and quarterbacks without a contract.
    /// </summary>
    static void PrepareRoster(TeamData team, bool isAfterDraft) {
        var roster = team.MainRoster;
        bool needsQuarterback = roster.FindNumberOfPlayersAtPosition(Position.QB) < 2;
        int places = (isAfterDraft ? 1 : 0) + (needsQuarterback ? 1 : 0);
        foreach (int _ in Tries.Until(() => roster.FindNumberOfOpenRosterSpots() >= places)) {
            int worst = roster.FindWorstPlayerAtPosition(roster.FindLeastNeededBackupPosition(), 0, null);
            team.TeamDepthChart.ReplaceForGood(worst);
            roster.RemovePlayerFromRoster(worst);
        }
        if (needsQuarterback) {
            var second = PlayerCreator.CreatePlayer(Position.QB, RosterType.MainTeamRoster);
            team.AddPlayerToMainRoster(second, roster.FindNextOpenRosterIndex());
        }
        if (!isAfterDraft) return;
        foreach (var man in roster.GetPlayers().OfType<PlayerData>().Where(man => man.PlayerPosition == Position.QB)) {
            man.YearsRemainingOnContract = 0;
            // Longer than any new contract, so that each new one changes it.
            man.ContractLength = 9;
        }
    }

    /// <summary>
    /// Gives the team a gray primary color, a uniform and a logo with some pink, other playbooks, another field, and a
    /// weaker quarterback in place of the best one.
    /// </summary>
    static void MakeItHisOwn(TeamData team) {
        var pink = Color.FromBytes(255, 105, 180);
        team.SetCustomColorScheme(new(0.5f, 0.5f, 0.5f), Color.FromBytes(1, 2, 3), Color.FromBytes(200, 10, 3));
        var uniform = UniformConfig.CreateRandomUniformConfig(team, "PINK");
        uniform.IsCustomBaseUniform = true;
        uniform.SetJerseyColor1(pink);
        team.AddUniform(uniform);
        team.SetCustomLogo(new("mascot_1", "custom_logos/mascots",
            pink, team.GetAlternateColor(), team.GetSecondaryColor(), Color.White));
        team.SetOffensivePlaybook("PISTOL");
        team.SetDefensivePlaybook("THREE FOUR");
        team.SetCustomField("Broad Cut");

        var star = team.TeamDepthChart.GetStartingQB()!;
        star.FirstName = "BENCHED";
        star.LastName = "STAR";
        var chosen = team.MainRoster.GetPlayers().OfType<PlayerData>()
            .Last(man => man.PlayerPosition == Position.QB && man != star);
        chosen.FirstName = "CHOSEN";
        chosen.LastName = "STARTER";
        team.TeamDepthChart.SubstitutePlayers(star.IndexOnTeam, chosen.IndexOnTeam);
    }
}
