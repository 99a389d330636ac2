namespace OrvoFootball.Tests;

/// <summary>The lines on the grass show what each man does at the snap.</summary>
public sealed class PlayArtTests {
    /// <summary>
    /// The lines appear early. Until the snap men go in motion, which changes routes, coverages and zones.
    /// </summary>
    [Fact]
    public void TheDrawingShowsTheRoutesCoveragesAndZonesThatArePlayed() {
        int motions = 0;
        for (int number = 0; number < 24; number++) {
            var situation = new Situation(seed: 5, number, Kind.Pass);
            using var game = Scenes.Headless(situation.Seed);
            situation.Begin(game);
            // After a foul before the snap, another play would be called.
            MatchManager.gameSettings.PenaltyFrequency = -100;
            var art = PlayArtManager.instance;
            art.DrawOffense();
            art.EnableDefensiveLines();
            bool hasMotion = false;
            Assert.True(game.RunUntil(() => {
                hasMotion |= PlayersManager.instance.IsThereAPlayerInMotion();
                return Game.IsPlayActive;
            }, 60));
            if (hasMotion) motions++;

            foreach (var man in Game.DefensivePlayers) {
                var circle = art.defCircles[man.indexInFormation].points;
                if (man.defensiveAssignment == DefensiveAssignment.ManCoverage)
                    AssertNear(man.coverageOn!.playStartPosition, MiddleOf(circle));
                else if (man.defensiveAssignment == DefensiveAssignment.ZoneCoverage)
                    AssertNear(man.homePos, MiddleOf(circle));
            }
            foreach (var man in Game.OffensivePlayers[Slots.FirstReceiver..]) {
                var line = art.offLines[man.indexInFormation].points;
                // The last leg may be drawn shorter than it is run, so only turns are compared.
                if (line.Count > 2) AssertNear(man.GetNextPointInPath(), line[1]);
            }
        }
        Assert.NotEqual(0, motions);
    }

    /// <summary>Whoever follows the arrow of an inside run finds the gap that computers choose.</summary>
    [Fact]
    public void InsideRunsAreDrawnThroughTheMiddle() {
        var yardsWider = new List<float>();
        for (int number = 0; yardsWider.Count < 24; number++) {
            var situation = new Situation(seed: 6, number, Kind.Run);
            using var game = Scenes.Headless(situation.Seed);
            situation.Begin(game);
            if (PlayManager.instance.savedOffPlay is not { runnerHoleOffset: 0 } run) continue;
            PlayArtManager.instance.DrawOffense();
            var runner = Game.OffensivePlayers[run.GetHandoffTarget()];
            var tip = PlayArtManager.instance.offLines[runner.indexInFormation].points[^1];
            bool IsPastLine() =>
                (runner.trans.Position.Z - MatchManager.instance.savedLineOfScrim) * Game.OffensiveFieldDirection > 0;
            Assert.True(game.RunUntil(() => IsPastLine() || !Game.PlayIsNotOver, 60));
            if (!IsPastLine()) continue;
            float side = MathF.Sign(tip.X - runner.playStartPosition.X);
            yardsWider.Add(side * (runner.trans.Position.X - tip.X) / FieldManager.ONE_YARD);
        }
        yardsWider.Sort();
        Assert.InRange(yardsWider[yardsWider.Count / 2], -2, 2);
    }

    /// <summary>The sign on the grass hides while the routes are shown, and comes back after them.</summary>
    [Fact]
    public void ATryNeverShowsTheDownAndDistanceOfTheTouchdown() {
        using var scenario = new Scenario(down: 2, toGo: 7, spot: 80);
        scenario.End(PlayEndType.Touchdown);
        scenario.RunToCleanUp();
        scenario.Call((PlayDataOff)Plays.self.GetPlayCategory_InsideRun(true)[3]);
        Assert.True(Game.IsRunningPAT);
        PlayArtManager.instance.EnableOffensiveLines();
        PlayArtManager.instance.DisableOffensiveLines();
        scenario.World.RunFor(0.5);
        Assert.Equal("", DownAndDistanceMarker.instance.text);
    }

    static Vector3 MiddleOf(List<Vector3> circle) =>
        new(
            (circle.Min(point => point.X) + circle.Max(point => point.X)) / 2,
            0,
            (circle.Min(point => point.Z) + circle.Max(point => point.Z)) / 2);

    static void AssertNear(Vector3 expected, Vector3 drawn) {
        float distance = Vector3.Distance(expected with { Y = 0 }, drawn with { Y = 0 });
        Assert.InRange(distance, 0, 0.5f * FieldManager.ONE_YARD);
    }
}
