namespace OrvoFootball;

/// <summary>
/// One moment of an invented match, for looking at everything that a match shows: two minutes before the end, Houston trails by three points, and has second
/// and seven on Miami's 41.
/// </summary>
public static class SampleMatch {
    const int Houston = 13, Miami = 20;

    /// <summary>Sets up the match. Must be called before its scene is loaded.</summary>
    public static void Prepare(GameMode mode) {
        PersistentData.startedFromGameScene = PersistentData.userIsHome = true;
        PersistentData.SetGameMode(mode);
        StadiumSetDatabase.SetStadiumForHomeCity("Houston");
        PersistentData.stadiumSet = StadiumSetDatabase.GetStadiumData();
        var data = PersistentData.instance;
        (data.startFromGameScene_UserTeamIndex, data.startFromGameScene_CompTeamIndex) = (Houston, Miami);
        (data.scenarioQuarter, data.scenarioSecondsRemaining) = (4, 127);
        (data.scenarioHomeScore, data.scenarioAwayScore) = (14, 17);
        (data.scenarioDown, data.scenarioOwnSideOfField, data.scenarioLineOfScrimmageYardline, data.scenarioFirstDownYardline) = (2, false, 41, 34);
    }

    /// <summary>Fills in the stats that led to the sample moment. Call it after the match has started.</summary>
    public static void FillInStats() {
        var (stats, timeouts) = (MatchStatsManager.instance, TimeoutManager.instance);
        FillInHouston(stats.userTeamStats, PersistentData.GetUserTeam());
        FillInMiami(stats.compTeamStats, PersistentData.GetCompTeam());
        (stats.currentDrivePlays, stats.driveRunPlays, stats.drivePassPlays, stats.driveFirstDowns, stats.driveTimeInSeconds) = (6, 2, 4, 2, 94);
        (stats.driveTotalYards, stats.driveRunYards, stats.drivePassYards) = (34, 8, 26);
        (timeouts.userTimeouts, timeouts.compTimeouts) = (3, 2);
        var clock = GUIManager.instance.scoreClock;
        clock.SetUserTimeouts(timeouts.userTimeouts);
        clock.SetCompTimeouts(timeouts.compTimeouts);
    }

    /// <summary>Sets the play clock again, because opening a window has reset it.</summary>
    public static void RunPlayClock() {
        TimeManager.ResetPlayClock();
        TimeManager.AddToPlayClock(26);
        GUIManager.instance.scoreClock.DisplayPlayClock();
    }

    static void FillInHouston(TeamGameStats team, TeamData men) {
        team.scoreByQuarter = [7, 0, 7, 0, 0];
        (team.totalRunPlays, team.rushYards, team.totalPassPlays, team.passYards) = (19, 83, 35, 217);
        (team.sacks, team.turnovers, team.penalties, team.penaltyYards) = (1, 1, 4, 35);
        (team.thirdDownAtt, team.thirdDownSuc, team.longestDrive) = (12, 5, 11);
        var chart = men.TeamDepthChart;
        Pass(men, chart.GetStartingQBIndex(), completions: 21, attempts: 33, yards: 228, touchdowns: 2, interceptions: 1, sacked: 2);
        Run(men, chart.GetStartingQBIndex(), 2, 9, 0);
        Run(men, chart.GetStartingRBIndex(), 17, 74, 0);
        Catch(men, chart.GetStartingWRXIndex(), 8, 102, 1);
        Catch(men, chart.GetStartingWRZIndex(), 6, 61, 0);
        Catch(men, chart.GetStartingTEIndex(), 4, 38, 1);
        Catch(men, chart.GetStartingRBIndex(), 3, 27, 0);
        Defend(men, chart.GetStartingMLBIndex(), 9, 1, 0);
    }

    static void FillInMiami(TeamGameStats team, TeamData men) {
        team.scoreByQuarter = [3, 7, 0, 7, 0];
        (team.totalRunPlays, team.rushYards, team.totalPassPlays, team.passYards) = (22, 103, 28, 189);
        (team.sacks, team.interceptions, team.penalties, team.penaltyYards) = (2, 1, 3, 20);
        (team.thirdDownAtt, team.thirdDownSuc, team.longestDrive) = (11, 6, 9);
        var chart = men.TeamDepthChart;
        Pass(men, chart.GetStartingQBIndex(), completions: 18, attempts: 27, yards: 196, touchdowns: 1, interceptions: 0, sacked: 1);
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
        if (player.CurrentGameStats is null) player.CreateNewPlayerStatsForGame();
        return player.CurrentGameStats!;
    }

    static void Pass(TeamData team, int slot, int completions, int attempts, int yards, int touchdowns, int interceptions, int sacked) {
        var man = Of(team, slot);
        (man.QBCompletions, man.QBAttempts, man.QBPassYards) = (completions, attempts, yards);
        (man.QBPassTDs, man.QBInts, man.QBTimesSacked) = (touchdowns, interceptions, sacked);
    }

    static void Run(TeamData team, int slot, int attempts, int yards, int touchdowns) {
        var man = Of(team, slot);
        (man.RushAttempts, man.RushYards, man.RushTDs) = (attempts, yards, touchdowns);
    }

    static void Catch(TeamData team, int slot, int receptions, int yards, int touchdowns) {
        var man = Of(team, slot);
        (man.Receptions, man.Targets, man.ReceivingYards, man.ReceivingTDs) = (receptions, receptions + 2, yards, touchdowns);
    }

    static void Defend(TeamData team, int slot, int tackles, int sacks, int interceptions) {
        var man = Of(team, slot);
        (man.Tackles, man.Sacks, man.Interceptions) = (tackles, sacks, interceptions);
    }
}
