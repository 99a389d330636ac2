using Bexa;

namespace OrvoFootball.Tests;

public class ParallelMatchesTests {
    sealed class Referee : SceneSingletonBehaviour<Referee, Component> {
        protected override void Created() => InstanceInit();
    }

    [Fact]
    public void MatchesPlayedSideBySideGiveTheSameResultsAsAlone() {
        int[] seeds = [.. Enumerable.Range(1, 8)];
        var together = ManyGames.Run(seeds, Play);
        Assert.Equal(seeds.Select(Play), together);
        Assert.Equal(8, together.Distinct().Count());
    }

    /// <summary>Plays the first seconds of a match, partly in slow motion, and returns a summary to compare.</summary>
    static string Play(int seed) {
        using var game = Scenes.Headless((ulong)seed);
        PersistentData.SetGameMode(GameMode.Spectate);
        game.Load(Scenes.MatchScene);
        game.Frame();
        game.ActiveScene.Add(new Referee());
        var notes = new List<string>();
        var ball = new StateMachine();
        ball.OnStateChange += change => notes.Add($"{game.Clock.Steps} {change.previousState}>{change.currentState}");
        int steps = 0;
        UpdatePumpManager.Register(() => {
            steps++;
            if (!ball.IsInState(BallManager.instance.ballState)) ball.SetState(BallManager.instance.ballState);
        }, UpdateType.FixedUpdate);
        SlowMotionController.instance._Enable();
        for (int i = 0; i < 5; i++) {
            SlowMotionController.SetupSlowMotion(0.1f * seed, duration: 1, changeSpeed: seed);
            game.RunFor(5);
        }
        Assert.Single(game.FindAll<UpdatePumpManager>());
        Assert.Single(game.FindAll<SlowMotionController>());
        Assert.Single(Referee.instances);
        int nextDraw = game.Dice.Int(0, int.MaxValue);
        var ballPlace = BallManager.instance.Node.Position;
        return $"{steps} {game.Clock.GameTime} {ballPlace} {nextDraw} {string.Join(", ", notes)}";
    }
}
