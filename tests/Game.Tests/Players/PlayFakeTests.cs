using static OrvoFootball.Tests.FieldSetup;

namespace OrvoFootball.Tests;

/// <summary>What a faked handoff does to the defense.</summary>
public sealed class PlayFakeTests {
    /// <summary>A linebacker near the line steps up to meet the fake run, but a deep defender doesn't.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void APlayFakeDrawsLinebackersToTheLineButNotDeepDefenders(bool isNorth) {
        using var scenario = Begin(isNorth, PlayType.Pass);
        var near = Put(MiddleLinebacker, 3, 5, 180);
        var deep = Put(FreeSafety, 3, 18, 180);
        var back = Put(Back, 0, -4);
        foreach (var (man, from) in ((PlayerAI, int)[])[(near, 2), (deep, 14)]) {
            man.defensiveAssignment = DefensiveAssignment.ZoneCoverage;
            man.botLeft = At(-10, from);
            man.target = default;
            man.awareness = 50;
        }
        Scenario.Play.savedOffPlay = (PlayDataOff)Plays.self.GetPlayCategory_PlayAction(true)[1];
        Put(Game.PlayActionTarget, 0, -4);
        Game.OffensiveQB.BeginPlayActionSequence();
        Assert.Equal((0, default), (MathF.Round(AheadOf(near.target)), deep.target));
        // After nine passes in a row nobody believes in a run.
        near.target = default;
        Sides.Offense.Stats.consecutivePassPlays = 9;
        Game.OffensiveQB.BeginPlayActionSequence();
        Assert.Equal(default, near.target);
    }

    /// <summary>
    /// A defender fooled by the fake turns back as soon as a receiver runs past him, but not for one far to the side.
    /// </summary>
    [Theory, InlineData(true, 3, true), InlineData(false, 3, true), InlineData(true, 12, false)]
    public void AFooledDefenderTurnsBackWhenAReceiverRunsPastHim(bool isNorth, int apart, bool turns) {
        using var scenario = Begin(isNorth, PlayType.Pass);
        var near = Put(MiddleLinebacker, 3, 5, 180);
        var receiver = Put(LeftReceiver, 3 + apart, 3);
        near.defensiveAssignment = DefensiveAssignment.ZoneCoverage;
        near.awareness = 50;
        receiver.offensiveAssignment = OffensiveAssignment.PassRoute;
        near.homePos = At(0, 9);
        SetZone(near, left: -10, right: 10, from: 2, to: 14);
        Scenario.Play.savedOffPlay = (PlayDataOff)Plays.self.GetPlayCategory_PlayAction(true)[1];
        Put(Game.PlayActionTarget, 0, -4);
        Game.OffensiveQB.BeginPlayActionSequence();
        var line = near.target;
        near.RunDefense();
        Assert.Equal(line, near.target);
        Put(receiver, 3 + apart, 6);
        near.RunDefense();
        Assert.Equal(turns, near.target != line);
    }
}
