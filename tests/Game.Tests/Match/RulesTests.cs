namespace OrvoFootball.Tests;

/// <summary>What a play brings, rule by rule: for a user at home and on the road where sides matter, going north and south where places do.</summary>
public sealed class RulesTests {
    static MatchManager Match => Scenario.Match;
    static PlayManager Play => Scenario.Play;
    static (TeamGameStats User, TeamGameStats Other) Figures => (MatchStatsManager.instance.userTeamStats, MatchStatsManager.instance.compTeamStats);
    static PlayerStats StatsOf(PlayerAI man) =>
        (man.onUserTeam ? Scenario.Men.userTeamData : Scenario.Men.compTeamData).GetPlayer(man.indexOnTeam)!.CurrentGameStats!;

    /// <summary>From the toss to the first play of the second half. Then both sides have all their time-outs again.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void WhoKicksOffReceivesAfterHalftime(bool userIsHome) {
        foreach (var (choose, homeKicks) in ((Action<CoinTossManager>, bool)[])[
            (toss => toss.SelectKickoff_HomeTeam(), true), (toss => toss.SelectKickReturn_AwayTeam(), true),
            (toss => toss.SelectKickoff_AwayTeam(), false), (toss => toss.SelectKickReturn_HomeTeam(), false)]) {
            using var scenario = new Scenario(quarter: 2, isKickoff: true, userIsHome: userIsHome);
            var (windows, timeouts) = (GUIManager.instance, TimeoutManager.instance);
            choose(windows.coinTossManager);
            scenario.RunToKickoff();
            Assert.Equal(homeKicks == userIsHome, Game.IsPlayerOneOnOffense);
            (timeouts.userTimeouts, timeouts.compTimeouts) = (1, 0);
            TimeManager.SetGameClockToZero();
            Assert.True(scenario.World.RunUntil(() => windows.pauseWindow.IsOpen, 60));
            Assert.Equal((3, 3), (timeouts.userTimeouts, timeouts.compTimeouts));
            windows.pauseWindow.ResumeGame();
            scenario.RunToKickoff();
            Assert.Equal((homeKicks != userIsHome, 3), (Game.IsPlayerOneOnOffense, TimeManager.GetQuarter()));
        }
    }

    [Theory, InlineData(true), InlineData(false)]
    public void AnAcceptedPenaltyMovesTheBallAndCountsTheDown(bool isNorth) {
        const PenaltyDownResult again = PenaltyDownResult.Repeat, lost = PenaltyDownResult.LossOfDown, first = PenaltyDownResult.FirstDown;
        foreach (var (down, toGo, spot, yards, result, after) in ((int, int, int, int, PenaltyDownResult, (int Down, int ToGo, int Spot))[])[
            (2, 8, 30, 5, again, (2, 3, 35)), (2, 8, 30, -10, again, (2, 18, 20)),
            // Past the line to gain a new series begins, and with some fouls wherever the ball is.
            (3, 4, 30, 5, again, (1, 10, 35)), (3, 20, 30, 5, first, (1, 10, 35)), (1, 10, 40, -10, lost, (2, 20, 30)),
            // Half the distance, where it would reach a goal line.
            (1, 10, 8, -10, again, (1, 14, 4)), (2, 4, 96, 5, again, (2, 2, 98)),
        ]) {
            using var scenario = new Scenario(isNorth: isNorth, down: down, toGo: toGo, spot: spot);
            scenario.RunToSnap();
            var sinner = Scenario.Foul(PenaltyType.Offsides, yards, result);
            scenario.End(PlayEndType.Incomplete);
            scenario.Answer(accepts: true);
            Assert.True(scenario.RunToSnap());
            Assert.Equal((after, true), ((Match.down, Scenario.ToGo, Scenario.Spot), Game.IsPlayerOneOnOffense));
            Assert.Equal(yards < 0 ? (1, -yards, 0) : (0, 0, yards), (Figures.User.penalties, Figures.User.penaltyYards, Figures.Other.penaltyYards));
            Assert.Equal(1, sinner.CurrentGameStats!.Penalties);
        }
    }

    /// <summary>Nobody ran it out, or who tried was stopped behind his goal line.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void AKickoffIntoTheEndZoneComesOutToTheTwentyFive(bool isNorth) {
        foreach (var end in (PlayEndType[])[PlayEndType.OOB_In_Endzone, PlayEndType.Tackle]) {
            using var scenario = new Scenario(isNorth: isNorth, isKickoff: true);
            scenario.RunToKickoff();
            scenario.End(end, yards: 68, isTurnover: true);
            Assert.True(scenario.RunToSnap());
            Assert.Equal((25, 1, 10, true), (Scenario.Spot, Match.down, Scenario.ToGo, Game.IsPlayerOneOnDefense));
        }
    }

    [Theory, InlineData(true), InlineData(false)]
    public void YardsAfterTheCatchAndOfAReturnCountFromWhereItWasCaught(bool isNorth) {
        using (var scenario = new Scenario(isNorth: isNorth)) {
            scenario.Call((PlayDataOff)Plays.self.GetPlayCategory_ShortPass(true)[2]);
            Assert.True(scenario.RunToSnap());
            Play.ballWasThrownOrKicked = true;
            Match.caughtPassOrKickAtPos = Match.ballOn + 8 * FieldManager.ONE_YARD_FORWARD;
            scenario.End(PlayEndType.Tackle, yards: 13);
            var his = StatsOf(Scenario.Men.ballHolderScript!);
            scenario.RunToCleanUp();
            Assert.Equal((13, 5, 13), (his.ReceivingYards, his.YardsAfterCatch, Figures.User.passYards));
        }
        using (var scenario = new Scenario(isNorth: isNorth, isKickoff: true)) {
            scenario.RunToKickoff();
            Match.caughtPassOrKickAtPos = FieldManager.OFFENSIVE_GOAL_LINE - 4 * FieldManager.ONE_YARD_FORWARD;
            scenario.EndKickoff(at: 27);
            var his = StatsOf(Scenario.Men.ballHolderScript!);
            scenario.RunToCleanUp();
            Assert.Equal((1, 23), (his.KickReturns, his.KickReturnYards));
        }
    }
}
