using static OrvoFootball.Tests.FieldSetup;

namespace OrvoFootball.Tests;

/// <summary>What defenders do to a pass in the air.</summary>
public sealed class PassDefenseTests {
    /// <summary>
    /// An open receiver catches everything. With each defender near him he catches less, and a defender catches less
    /// than a receiver with the same hands.
    /// </summary>
    [Theory, InlineData(true), InlineData(false)]
    public void DefendersNearAReceiverMakeHimDropPasses(bool isNorth) {
        using var scenario = Begin(isNorth, PlayType.Pass);
        var receiver = Put(LeftReceiver, 0, 12);
        var defender = Put(StrongSafety, 0, 30);
        defender.currentCatchAnimation = CatchAnimation.StandingStill_Mid_Center_INT;
        foreach (var man in (PlayerAI[])[receiver, defender]) {
            man.catching = 75;
            man.awareness = 75;
        }
        BallManager.instance.SetParent(null);
        BallManager.instance.SetPosition(At(0, 12));
        int alone = Caught(receiver);
        int intercepted = Caught(defender);
        Put(LeftLinebacker, 1, 12);
        int covered = Caught(receiver);
        Put(MiddleLinebacker, -1, 12);
        int surrounded = Caught(receiver);
        Assert.True(alone == 1000 && intercepted < 900 && covered < 950 && surrounded < covered - 50,
            $"{alone}, {intercepted}, {covered}, {surrounded}");

        static int Caught(PlayerAI man) =>
            Enumerable.Range(0, 1000).Count(_ => BallManager.instance.DetermineSuccessfulCatch(man));
    }

    /// <summary>
    /// In the open field a defender leaves a ball that the receiver reaches higher than he does. In the end zone he
    /// goes for every one.
    /// </summary>
    [Theory, InlineData(true), InlineData(false)]
    public void InTheEndZoneADefenderGoesForEveryPass(bool isNorth) {
        using var scenario = Begin(isNorth, PlayType.Pass);
        var receiver = LeftReceiver;
        var defender = StrongSafety;
        Men.intendedReceiver = receiver;
        receiver.catchHeightType = CatchHeightType.High;
        defender.catchHeightType = CatchHeightType.Low;
        defender.coverageOn = null;
        foreach (var (ahead, goes) in ((int, bool)[])[(10, false), (57, true)]) {
            BallManager.instance.SetPassDestination(At(5, ahead));
            Assert.Equal(goes, defender.ShouldDefenderMakeAPlayOnTheBall());
        }
    }

    /// <summary>
    /// A defender too late for the ball runs to a spot deeper than the catch, where he can stop the receiver.
    /// </summary>
    [Theory, InlineData(true), InlineData(false)]
    public void ADefenderTooLateForThePassRunsDeeperToStopTheReceiver(bool isNorth) {
        using var scenario = Begin(isNorth, PlayType.Pass);
        Men.intendedReceiver = LeftReceiver;
        Men.intendedReceiver.SetTarget(At(5, 12));
        foreach (int steps in Cases.Of([-10, 20])) {
            StrongSafety.SetDefenderToPursueToIntendedReceiver(steps);
            Assert.InRange(AheadOf(StrongSafety.target), 12.5f, 16);
        }
    }
}
