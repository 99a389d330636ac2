namespace OrvoFootball.Tests;

/// <summary>What a foul does to clock, half and try, for the side that steers as for the other, going north and south.</summary>
public sealed class FoulTests {
    static MatchManager Match => Scenario.Match;
    static PlayManager Play => Scenario.Play;
    static GUI_Penalties Window => GUIManager.instance.penaltyGUI;

    /// <summary>The men line up, and one of them moves.</summary>
    static void FoulBeforeTheSnap(Scenario scenario, int yards) {
        Assert.True(scenario.World.RunUntil(() => PlayerAI.numberOfPlayersSet > 5, 60));
        Scenario.Foul(PenaltyType.FalseStart, yards, time: PenaltyTime.PrePlay);
        Window.ShowPenalty(0.2f);
    }

    /// <summary>Nobody has played yet: a clock that stood stands, and one that ran goes on, however the foul is answered.</summary>
    [Theory, InlineData(PlayEndType.Incomplete, true, false), InlineData(PlayEndType.Incomplete, false, false), InlineData(PlayEndType.Tackle, true, true),
        InlineData(PlayEndType.Tackle, false, true)]
    public void AFoulBeforeTheSnapStartsNoClock(PlayEndType before, bool accepts, bool runs) {
        using var scenario = new Scenario();
        scenario.End(before, yards: 3);
        scenario.RunToCleanUp();
        FoulBeforeTheSnap(scenario, -5);
        var (passes, hash) = (MatchStatsManager.instance.drivePassPlays, Match.ballHashPosition);
        scenario.Answer(accepts);
        Assert.True(scenario.World.RunUntil(() => Play.playIsCleanedUp, 10));
        Assert.Equal((runs, passes, hash), (TimeManager.IsGameClockRunning(), MatchStatsManager.instance.drivePassPlays, Match.ballHashPosition));
    }

    /// <summary>Who takes a time-out while the other side thinks about a penalty has the clock stand for it.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void ATimeOutCountsWhileAFoulIsAsked(bool isBefore) {
        using var scenario = new Scenario();
        if (isBefore) FoulBeforeTheSnap(scenario, -5);
        else {
            scenario.RunToSnap();
            Scenario.Foul(PenaltyType.Holding, -10);
            scenario.End(PlayEndType.Tackle, yards: 3);
        }
        Assert.True(scenario.World.RunUntil(Window.IsVisible, 5));
        TimeoutManager.CallTimeOut(Team.Player1);
        scenario.Answer(accepts: true);
        Assert.True(scenario.World.RunUntil(() => Play.playIsCleanedUp, 10));
        Assert.Equal((2, false), (TimeoutManager.instance.userTimeouts, TimeManager.IsGameClockRunning()));
    }
}
