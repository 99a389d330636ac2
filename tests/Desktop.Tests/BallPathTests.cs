using OrvoFootball.Desktop;

namespace OrvoFootball.Tests;

/// <summary>Where the ball is drawn.</summary>
public sealed class BallPathTests {
    /// <summary>
    /// Two seconds after the whistle the rules put the ball on its next spot, while the camera still shows the tackled
    /// man with the ball in his hand. On the screen, it gets there only when the camera turns to something else.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void NobodySeesTheBallJumpToItsNextSpot(bool looksAtBallLater) {
        const float unitsSeenAsJump = 0.3f;
        const int plays = 6;
        int jumpsInRules = 0;
        for (int number = 1; number <= plays; number++) {
            using var game = Scenes.Headless(9403);
            new Situation(9403, number, Kind.Run).Begin(game);
            Assert.True(game.RunUntil(() => Game.IsPlayActive, 60) && game.RunUntil(() => !Game.IsPlayActive, 60));
            var camera = CameraMovement.instance;
            var ball = BallManager.instance.Node;
            var path = new BallPath();
            var spot = ball.Position;
            var drawn = path.Follow(ball, game.Clock, camera.Lens.Eye).Position;
            double cleanedUpAt = double.PositiveInfinity;
            for (bool isOver = false; !isOver;) {
                var lastSpot = spot;
                var lastDrawn = drawn;
                var lastEye = camera.Lens.Eye;
                game.Frame();
                if (!Game.IsPlayCleanedUp) cleanedUpAt = game.Clock.GameTime;
                bool isShotOfBall = looksAtBallLater && game.Clock.GameTime > cleanedUpAt + 1;
                if (isShotOfBall) camera.SetAfterPlayCameraPosition(forceAerialView: true);

                spot = ball.Position;
                drawn = path.Follow(ball, game.Clock, camera.Lens.Eye).Position;
                isOver = isShotOfBall || Game.IsPlayCleanedUp && camera.cameraType != CameraMoveType.AfterPlay;
                if (isOver) {
                    Assert.Equal(spot, drawn);
                } else if (camera.Jubilation is null && Vector3.Distance(lastEye, camera.Lens.Eye) < 1) {
                    if (Vector3.Distance(lastSpot, spot) > unitsSeenAsJump) jumpsInRules++;
                    Assert.InRange(Vector3.Distance(lastDrawn, drawn), 0, unitsSeenAsJump);
                }
            }
        }
        Assert.InRange(jumpsInRules, plays / 2, plays);
    }
}
