namespace OrvoFootball.Tests;

/// <summary>Looks at whole plays 60 times a second, as they are drawn, for movements that no real body makes.</summary>
public class HeadTurnTests {
    /// <summary>
    /// No man may turn his head too far. The passer is the hardest case: he drops back sideways, and looks from one
    /// receiver to the next.
    /// </summary>
    [Fact]
    public void NobodyTurnsHisHeadFartherThanAPersonCan() {
        const float mostDegrees = 95, secondsPerPlay = 12;
        const int plays = 8;
        var worst = ManyGames.Run(Enumerable.Range(0, plays), number => {
            using var game = Scenes.Headless((ulong)number);
            new Situation(1, number, Kind.Pass).Begin(game);
            Assert.True(game.RunUntil(() => PlayManager.instance.playActive, 40));

            var skeleton = game.Motions.Skeleton;
            var found = (Degrees: 0f, Man: "");
            int head = skeleton.Find("Head");
            int chest = skeleton.Find("Chest");
            double end = game.Clock.GameTime + secondsPerPlay;
            foreach (int _ in Tries.Until(() => game.Clock.GameTime >= end, most: 3600)) {
                game.Frame();
                foreach (var man in Game.OffensivePlayers.Concat(Game.DefensivePlayers)) {
                    var bones = man.anim.Figure().Bones;
                    Vector3 face = Vector3.Transform(Vector3.UnitZ, bones[head].Turn);
                    Vector3 ahead = Vector3.Transform(Vector3.UnitZ, bones[chest].Turn);
                    float degrees = float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(face, ahead), -1, 1)));
                    if (degrees > found.Degrees)
                        found = (degrees, $"{man.formationPosition} in play {number}, {man.anim.State}");
                }
            }
            return found;
        }).MaxBy(found => found.Degrees);
        Assert.True(worst.Degrees < mostDegrees, $"{worst.Degrees:0} degrees: {worst.Man}");
    }
}
