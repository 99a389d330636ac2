/*
 * Puts the game into one invented late-game situation and gives it statistics to match. Prepare
 * writes the scenario into PersistentData, where the match scene finds it when it loads.
 * FillInStats needs the running match, because it writes into the managers and players of that
 * match, and RunPlayClock comes last, after a window has been opened. The numbers are made to
 * agree with each other, between a team and its players and between the two teams, so changing one
 * usually means changing others.
 */
namespace OrvoFootball;

/// <summary>
/// One moment of an invented match, for looking at everything that a match shows: two minutes before the end, Houston
/// trails by three points, and has second and seven on Miami's 41.
/// </summary>
public static class SampleMatch {
    const int Houston = 13, Miami = 20;

    /// <summary>Sets up the match. Must be called before its scene is loaded.</summary>
    public static void Prepare(GameMode mode) {
        // The user plays at home, so the home score below is Houston's and the away score is
        // Miami's.
        PersistentData.startedFromGameScene = PersistentData.userIsHome = true;
        PersistentData.SetGameMode(mode);
        StadiumSetDatabase.SetStadiumForHomeCity("Houston");
        PersistentData.stadiumSet = StadiumSetDatabase.GetStadiumData();
        var data = PersistentData.instance;
        data.startFromGameScene_UserTeamIndex = Houston;
        data.startFromGameScene_CompTeamIndex = Miami;
        data.scenarioQuarter = 4;
        // 127 seconds are 2:07 on the clock.
        data.scenarioSecondsRemaining = 127;
        // Both scores must equal the sums of scoreByQuarter below: 7 + 0 + 7 + 0 is 14, and 3 + 7
        // + 0 + 7 is 17.
        data.scenarioHomeScore = 14;
        data.scenarioAwayScore = 17;
        data.scenarioDown = 2;
        data.scenarioOwnSideOfField = false;
        // On the opponent's side the yard lines count down to the goal, so the first down lies at
        // the smaller number: 41 - 34 leaves seven yards to go.
        data.scenarioLineOfScrimmageYardline = 41;
        data.scenarioFirstDownYardline = 34;
    }

    /// <summary>Fills in the stats that led to the sample moment. Call it after the match has started.</summary>
    public static void FillInStats() {
        var stats = MatchStatsManager.instance;
        var timeouts = TimeoutManager.instance;
        FillInHouston(stats.userTeamStats, PersistentData.GetUserTeam());
        FillInMiami(stats.compTeamStats, PersistentData.GetCompTeam());
        // The drive adds up: 2 runs and 4 passes make 6 plays, and 8 + 26 yards make 34. From the
        // team's own 25, that leads to the opponent's 41, where the ball lies.
        stats.currentDrivePlays = 6;
        stats.driveRunPlays = 2;
        stats.drivePassPlays = 4;
        stats.driveFirstDowns = 2;
        stats.driveTimeInSeconds = 94;
        stats.driveTotalYards = 34;
        stats.driveRunYards = 8;
        stats.drivePassYards = 26;
        timeouts.userTimeouts = 3;
        timeouts.compTimeouts = 2;
        // The clock is handed the timeouts separately, after they have been stored, so that both
        // show the same numbers.
        var clock = GUIManager.instance.scoreClock;
        clock.SetUserTimeouts(timeouts.userTimeouts);
        clock.SetCompTimeouts(timeouts.compTimeouts);
    }

    /// <summary>Sets the play clock again, because opening a window has reset it.</summary>
    public static void RunPlayClock() {
        // The reset comes first, so that a repeated call starts from the same value instead of
        // adding to what was left.
        TimeManager.ResetPlayClock();
        TimeManager.AddToPlayClock(26);
        GUIManager.instance.scoreClock.DisplayPlayClock();
    }

    /// <summary>
    /// The team totals follow from the players. Runs are 2 + 17 = 19 for 9 + 74 = 83 yards, and
    /// pass plays are 33 attempts plus 2 sacks = 35. Team passing yards are 11 below the
    /// quarterback's 228, for the ground lost in sacks. The four receivers share his 21
    /// completions, 228 yards and 2 touchdowns.
    /// </summary>
    static void FillInHouston(TeamGameStats team, TeamData men) {
        team.scoreByQuarter = [7, 0, 7, 0, 0];
        team.totalRunPlays = 19;
        team.rushYards = 83;
        team.totalPassPlays = 35;
        team.passYards = 217;
        team.sacks = 1;
        team.turnovers = 1;
        team.penalties = 4;
        team.penaltyYards = 35;
        team.thirdDownAtt = 12;
        team.thirdDownSuc = 5;
        team.longestDrive = 11;
        var chart = men.TeamDepthChart;
        Pass(men, chart.GetStartingQBIndex(), completions: 21, attempts: 33, yards: 228, touchdowns: 2,
            interceptions: 1, sacked: 2);
        Run(men, chart.GetStartingQBIndex(), 2, 9, 0);
        Run(men, chart.GetStartingRBIndex(), 17, 74, 0);
        Catch(men, chart.GetStartingWRXIndex(), 8, 102, 1);
        Catch(men, chart.GetStartingWRZIndex(), 6, 61, 0);
        Catch(men, chart.GetStartingTEIndex(), 4, 38, 1);
        Catch(men, chart.GetStartingRBIndex(), 3, 27, 0);
        Defend(men, chart.GetStartingMLBIndex(), 9, 1, 0);
    }

    /// <summary>
    /// Adds up in the same way as Houston's numbers and also mirrors them: Miami's 2 sacks and 1
    /// interception are the ones that Houston's quarterback suffers, and Houston's 1 sack is the
    /// one taken here.
    /// </summary>
    static void FillInMiami(TeamGameStats team, TeamData men) {
        team.scoreByQuarter = [3, 7, 0, 7, 0];
        team.totalRunPlays = 22;
        team.rushYards = 103;
        team.totalPassPlays = 28;
        team.passYards = 189;
        team.sacks = 2;
        team.interceptions = 1;
        team.penalties = 3;
        team.penaltyYards = 20;
        team.thirdDownAtt = 11;
        team.thirdDownSuc = 6;
        team.longestDrive = 9;
        var chart = men.TeamDepthChart;
        Pass(men, chart.GetStartingQBIndex(), completions: 18, attempts: 27, yards: 196, touchdowns: 1,
            interceptions: 0, sacked: 1);
        Run(men, chart.GetStartingRBIndex(), 22, 103, 1);
        Catch(men, chart.GetStartingWRXIndex(), 7, 88, 1);
        Catch(men, chart.GetStartingWRZIndex(), 5, 57, 0);
        Catch(men, chart.GetStartingTEIndex(), 4, 36, 0);
        Catch(men, chart.GetStartingRBIndex(), 2, 15, 0);
        Defend(men, chart.GetStartingMLBIndex(), 8, 2, 0);
        Defend(men, chart.GetStartingLCBIndex(), 4, 0, 1);
    }

    static PlayerStats Of(TeamData team, int slot) {
        var player = team.GetPlayer(slot)!;
        // Stats are created only when there are none, so a man who is filled in twice, such as a
        // quarterback who passes and runs, keeps the first set. The slot must hold a player.
        if (player.CurrentGameStats is null) player.CreateNewPlayerStatsForGame();
        return player.CurrentGameStats!;
    }

    static void Pass(TeamData team, int slot, int completions, int attempts, int yards, int touchdowns,
        int interceptions, int sacked) {
        var man = Of(team, slot);
        man.QBCompletions = completions;
        man.QBAttempts = attempts;
        man.QBPassYards = yards;
        man.QBPassTDs = touchdowns;
        man.QBInts = interceptions;
        man.QBTimesSacked = sacked;
    }

    static void Run(TeamData team, int slot, int attempts, int yards, int touchdowns) {
        var man = Of(team, slot);
        man.RushAttempts = attempts;
        man.RushYards = yards;
        man.RushTDs = touchdowns;
    }

    static void Catch(TeamData team, int slot, int receptions, int yards, int touchdowns) {
        var man = Of(team, slot);
        man.Receptions = receptions;
        // Targets are not given but derived, as two more than the catches: 8 receptions make 10
        // targets.
        man.Targets = receptions + 2;
        man.ReceivingYards = yards;
        man.ReceivingTDs = touchdowns;
    }

    static void Defend(TeamData team, int slot, int tackles, int sacks, int interceptions) {
        var man = Of(team, slot);
        man.Tackles = tackles;
        man.Sacks = sacks;
        man.Interceptions = interceptions;
    }
}
