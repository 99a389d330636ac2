namespace OrvoFootball;

// Starts a match without menus, in the situation that the scenario fields of the persistent data describe.
public partial class MatchManager {
    /// <summary>Chooses the teams, their playbooks and their uniforms.</summary>
    public void SetupGameFromGameScene() {
        if (!PersistentData.startedFromGameScene) return;
        PersistentData.SetGameMode(PersistentData.GameMode);
        var data = PersistentData.instance;
        var saved = SavedGameManager.self;
        var plays = Plays.self;
        var user = saved.LoadTeamData(data.startFromGameScene_UserTeamIndex);
        var comp = saved.LoadTeamData(data.startFromGameScene_CompTeamIndex);
        plays.SetOffensivePlaybookP2(comp.GetOffensivePlaybook());
        plays.SetDefensivePlaybookP2(comp.GetDefensivePlaybook());
        plays.SetOffensivePlaybookP1("ALL");
        plays.SetDefensivePlaybookP1("ALL");
        PersistentData.SetUserTeam(user);
        PersistentData.SetCompTeam(comp);
        PortraitManager.self.ClearTeamPlayerPortraits();
        PersistentData.WearOwnUniforms();
        PersistentData.difficulty = PersistentData.offDifficulty;
    }

    /// <summary>Puts the match into the situation of the scenario.</summary>
    public void StartFromGameScene() {
        if (!PersistentData.startedFromGameScene) return;
        var data = PersistentData.instance;
        var field = FieldManager.instance;
        var clock = GUIManager.instance.scoreClock;
        TimeManager.SetRunPlayClock(false);
        SetCameraForMode();
        down = data.scenarioDown;
        clock.ShowWindow();
        if (data.scenarioDoCoinToss) return;

        TimeManager.SetQuarter(data.scenarioQuarter);
        if (data.scenarioSecondsRemaining > 0) gameLength = data.scenarioSecondsRemaining;
        field.offenseGoingNorth = data.scenarioOffenseGoingNorth;
        int direction = Game.OffensiveFieldDirection;
        cameraScript.SetCameraDirection(direction);
        clock.SetQuarter();
        TimeManager.AddToGameClock(0);
        SetCurrentMatchState(data.scenarioUserOnOffense ? MatchState.UserOnOffense : MatchState.UserOnDefense);

        bool isOnOwnSide = data.scenarioOwnSideOfField;
        savedLineOfScrim = FieldManager.GetFieldLocationByYardline(data.scenarioLineOfScrimmageYardline, isOnOwnSide);
        firstDown = FieldManager.GetFieldLocationByYardline(data.scenarioFirstDownYardline, isOnOwnSide);
        // If the scenario's line to gain lies behind the ball, it is put ten yards ahead.
        if ((firstDown - savedLineOfScrim) * direction < 0) {
            float tenYardsAhead = savedLineOfScrim + FieldManager.ONE_YARD * 10 * direction;
            firstDown = Math.Clamp(tenYardsAhead, FieldManager.SOUTH_GOAL_LINE, FieldManager.NORTH_GOAL_LINE);
        }
        cameraScript.SetPosition(new(0, 5, savedLineOfScrim - 10 * direction));
        ballOn = savedLineOfScrim;
        field.SetLineOfScrimmageLine();
        field.SetFirstDownLine();
        SetScore(Sides.Home, data.scenarioHomeScore);
        SetScore(Sides.Away, data.scenarioAwayScore);
        clock.UpdateScores();

        if (data.scenarioRunningPAT) StartWithTry();
        else StartWithPlay(data);
    }

    /// <summary>Sets a side's points. They count as scored in the first quarter.</summary>
    static void SetScore(Side side, int score) => side.Stats.score = side.Stats.scoreByQuarter[0] = score;

    void StartWithTry() {
        BeginTry();
        // Otherwise a computer that has the ball would try a field goal in place of the next kickoff.
        PlayManager.SwitchCallScreens(Sides.Offense);
        var calls = GUIManager.instance.playbookP1;
        if (Sides.Offense.IsUser) calls.ForceOffFormation(FormationType.OffSpecial);
        else calls.ForceDefFormation(FormationType.DefSpecial);
        calls.HideWindow();
        StartRoutine(CallTry());

        // The men and the panels are set up after the match. Before that, a back would line up as the kicker, and
        // without his panel a user can't kick.
        IEnumerator<Wait> CallTry() {
            yield return Wait.Frame;
            playManager.PickPlaysForAI_SpectateMode();
            ballManager.SetPosition(new(0, BallManager.BALL_ON_GROUND_HEIGHT, ballOn));
            GUIManager.instance.ShowPrePlayHomeWindows();
        }
    }

    void StartWithPlay(PersistentData data) {
        playersManager.SetAfterPlayActionsForAllPlayers();
        SetPlaySelection();
        if (data.scenarioDoKickoff) {
            ballOn = FieldManager.KICKOFF_LOCATION;
            if (data.scenarioUserOnOffense) playManager.ShowKickoffPlays();
            else playManager.ShowKickReturnPlays();
            // The computer has already called a play from scrimmage.
            GUIManager.instance.scoreClock.ResetPersonnel();
            // The side that kicks off receives after halftime.
            homeTeamGetsBallAtHalf = Sides.Offense.IsHome;
        }
        ballManager.SetPosition(new(0, BallManager.BALL_ON_GROUND_HEIGHT, ballOn));
        TimeManager.SetRunGameClock(data.scenarioRunGameClock);
        TimeManager.SetRunPlayClock(data.scenarioRunGameClock);
        if (data.scenarioSpeedSimulation) SpeedSimulationManager.instance.Init();
    }

    public void SetPlaySelection() {
        PlayManager.SwitchCallScreens(Sides.Offense);
        if (Sides.Defense.IsUser) playManager.StoreOffensivePlayForAI();
        OpenPlayCalling();
    }
}
