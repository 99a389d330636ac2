/*
 * Checks how a player's animator, hands and drawn body follow the values that his code sets. xUnit
 * creates a new object for each test case, so every case gets its own headless world with one
 * player, and Dispose ends that world. A test sets animator parameters or moves the player's node,
 * lets the world run so that the change takes effect, and then reads the result. Drawn gives the
 * place for the world's clock as the screen shows it, while Position gives the place in the
 * simulation.
 */
namespace OrvoFootball.Tests;

/// <summary>Events and values that a man's code gets from his animator.</summary>
public sealed class PlayerMotionTests : IDisposable {
    readonly World world = Scenes.Headless();
    readonly PlayerAI player;

    public PlayerMotionTests() {
        PersistentData.inLabScene = true;
        player = world.Always.Add(new PlayerAI());
    }

    public void Dispose() => world.Dispose();

    void Set(int parameter, int value) => player.anim.SetInteger(parameter, value);

    [Fact]
    public void AQuarterbackWhoIsCallingAnAudibleIsNotReadyForTheSnap() {
        player.SetPlayStance(Stance.QB_Gun);
        Set(HashIDs.self.atPlayPositionBool, 1);
        world.RunFor(0.1);
        Assert.True(player.IsInQBShotgunIdle() && player.IsQBReadyForSnap());
        // No frame passes before the two checks, so both must react to the parameter itself and
        // not wait until the animator leaves the shotgun idle.
        Set(HashIDs.self.audibleInt, 8);
        Assert.False(player.IsQBReadyForSnap());
        Assert.False(player.IsInIdle());
    }

    /// <summary>
    /// The curve gets steeper: going from 50 to 60 adds 12, but going from 90 to 100 adds 39.
    /// </summary>
    [Theory]
    [InlineData(0, 0), InlineData(50, 31), InlineData(60, 43), InlineData(70, 59), InlineData(75, 69)]
    [InlineData(80, 81), InlineData(90, 111), InlineData(99, 146), InlineData(100, 150)]
    public void OneRatingPointAddsMorePowerForAStrongKickerThanForAWeakOne(int rating, int power) =>
        Assert.Equal(power, PlayerAI.GetExaggeratedValue(rating));

    [Theory]
    [InlineData(68)]
    [InlineData(79)]
    public void TheBallStaysInTheHandsOfBothShortAndTallPlayers(int inches) {
        player.anim.Height = PlayerData.BodyHeight(inches);
        // The ball is given no offset of its own, so it must be drawn exactly where the finger is.
        var ball = new Node { Parent = player.rightHandFinger };
        Set(HashIDs.self.playActiveBool, 1);
        player.anim.SetFloat(HashIDs.self.speedFloat, 1);
        for (int i = 0; i < 40; i++) {
            world.Frame();
            var figure = player.anim.Figure();
            var (place, turn) = player.trans.Drawn(world.Clock);
            // The figure is that of a man of 75 inches, so the finger's place is scaled by 68 / 75
            // (about 0.91) or 79 / 75 (about 1.05). The vector is multiplied first, because inches
            // / 75 alone is an integer division and gives 0 for 68.
            var finger = figure.At(world.Motions.Skeleton.Attachments[1]).Position * inches / 75;
            var hand = place + Vector3.Transform(finger, turn);
            Assert.True(Vector3.Distance(hand, ball.Drawn(world.Clock).Position) < 1e-4f);
        }
        Assert.True(Vector3.Distance(ball.Position, player.trans.Position) is > 0.3f and < 1);
    }

    /// <summary>Men move in steps of 0.02 s or once a frame, and neither may be seen.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AtConstantSpeedAPlayerMovesEquallyFarInEveryFrameOnTheScreen(bool onceAFrame) {
        world.Always.Add(new Mover(player.trans, onceAFrame));
        world.RunFor(0.5);
        var before = player.trans.Drawn(world.Clock).Position;
        for (int i = 0; i < 30; i++) {
            world.Frame();
            var now = player.trans.Drawn(world.Clock).Position;
            // At a clock scale of 1 this is 0.05 units a frame. A step of 0.02 s moves him 0.06,
            // so showing the raw steps would give frames of 0.06 and frames of nothing.
            Assert.Equal(3 * world.Clock.Scale / 60, now.Z - before.Z, 1e-4f);
            before = now;
        }
    }

    /// <summary>
    /// The rules may turn a man at once, but his body is drawn turning at a natural speed. A slow turn has no delay.
    /// </summary>
    [Theory]
    [InlineData(170, 1, 0.15, 0.45)]
    [InlineData(90, 40, 0, 0.8)]
    public void APlayerWhoTurnsSuddenlyIsDrawnTurningAtANaturalSpeed(float angle, int steps, double least,
        double most) {
        double Heading() {
            // The hips are turned within the body and the body within the world, so both turns are
            // needed to see where he seems to face. The result is in degrees from -180 to 180, so
            // a turn that passed 180 would look like a jump back.
            var hips = player.trans.Drawn(world.Clock).Rotation * player.anim.Figure().Bones[0].Turn;
            var ahead = Vector3.Transform(Vector3.UnitZ, hips);
            return MathF.Atan2(ahead.X, ahead.Z) * 180 / MathF.PI;
        }
        world.RunFor(0.5);
        double from = Heading();
        double before = from;
        double began = world.Clock.GameTime;
        double arrived = 0;
        for (int i = 0; i < 60; i++) {
            // Spreads the turn over the given number of frames: 170 degrees at once, or 90 / 40 =
            // 2.25 degrees a frame.
            if (i < steps)
                player.trans.Rotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, angle / steps * MathF.PI / 180);
            world.Frame();
            double now = Heading();
            Assert.InRange(now - before, -1, 12);
            // Keeps only the first time at which he is within 3 degrees of the goal, such as past
            // 167 of 170.
            if (arrived == 0 && now - from > angle - 3) arrived = world.Clock.GameTime - began;
            before = now;
        }
        Assert.InRange(arrived, least, most);
    }

    /// <summary>Moves a man at three units a second.</summary>
    sealed class Mover(Node man, bool onceAFrame) : Component {
        protected override void FixedStep() => Move(!onceAFrame);
        protected override void Frame() => Move(onceAFrame);
        /// <summary>
        /// Just one of the two callbacks moves him, as the other adds zero. Both rely on Delta
        /// being the length of the step or frame that is running.
        /// </summary>
        void Move(bool isOn) => man.Position += new Vector3(0, 0, isOn ? 3 * World.Current.Clock.Delta : 0);
    }

    /// <summary>A celebration can be stopped, and a fast simulation shows none.</summary>
    [Fact]
    public void PlayersShowNineDifferentReactionsToAMissedFieldGoal() {
        var seen = new HashSet<int>();
        // With nine values, 200 draws make it very unlikely that one is missed by chance.
        for (int i = 0; i < 200; i++) {
            player.celebrations.SetCelebrationFromCategory(CelebrationCategory.MissedFG, "MISSED FG");
            seen.Add(player.celebrations.celebrationValue);
        }
        Assert.Equal(Enumerable.Range(13, 9), seen.Order());
        world.RunFor(0.2);
        Assert.True(player.anim.IsIn(Animator.Id("Base Layer.Celebration")));
        // An unknown category is logged, but the event text is still replaced. The next check
        // needs this text to show that the touchdown changes nothing while the fast simulation
        // runs.
        player.celebrations.SetCelebrationFromCategory(CelebrationCategory.None, "NOTHING");
        Assert.Equal("NOTHING", player.celebrations.GetCelebrationEvent());
        Assert.Contains(world.Log.Lines, l => l.Contains("Unknown celebration category specified"));
        world.Always.Add(new SpeedSimulationManager { IsRunning = true });
        player.celebrations.SetCelebrationFromCategory(CelebrationCategory.Touchdown, "TOUCHDOWN");
        Assert.Equal("NOTHING", player.celebrations.GetCelebrationEvent());
        player.celebrations.ResetCelebration();
        world.RunFor(0.1);
        Assert.True(player.IsInIdle());
    }
}
