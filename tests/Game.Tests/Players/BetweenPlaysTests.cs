namespace OrvoFootball.Tests;

/// <summary>How the men move between whistle and snap, where everyone can watch them.</summary>
public sealed class BetweenPlaysTests {
    /// <summary>Only some plays end in a pile that men must climb out of, so it takes many plays to tell.</summary>
    [Fact]
    public void MenWalkBackRoundEachOtherAndNobodyPopsUp() {
        var plays = ManyGames.Run(Enumerable.Range(1, 12), seed => Watch((ulong)seed));
        Assert.True(plays.Max(play => play.Farthest) < 0.3f && plays.Average(play => play.InEachOther) < 50,
            string.Join(", ",
                plays.Select(play =>
                    $"{play.Farthest:0.00} units in a picture, {play.InEachOther} pictures of men in each other")));
    }

    static (float Farthest, int InEachOther) Watch(ulong seed) {
        using var scenario = new Scenario(seed);
        scenario.RunToSnap();
        scenario.RunToWhistle();
        PlayerAI[] men = [.. Scenario.Men.curUserScriptRef, .. Scenario.Men.curCompScriptRef];
        var before = men.Select(man => man.trans.Position).ToArray();
        int steps = 0, inEachOther = 0;
        float farthest = 0;
        for (; !Scenario.Play.playActive && steps < 60 * 60; steps++) {
            scenario.World.Frame();
            for (int i = 0; i < men.Length; i++) {
                // Only a man who is a long way off, out of view, may be moved at once.
                if (Vector3.Distance(before[i], men[i].trans.Position) is var way and < 4)
                    farthest = MathF.Max(farthest, way);
                before[i] = men[i].trans.Position;
                for (int j = i + 1; j < men.Length; j++)
                    if (IsOnHisWay(men[i])
                        && IsOnHisWay(men[j])
                        && Vector3.Distance(men[i].trans.Position, men[j].trans.Position) < 0.2f) {
                        inEachOther++;
                    }
            }
        }
        Assert.True(Scenario.Play.playActive, scenario.Audit.WhyNoSnap());
        return (farthest, inEachOther);
    }

    static bool IsOnHisWay(PlayerAI man) => man.IsInInactivePlayLocomotion();
}
