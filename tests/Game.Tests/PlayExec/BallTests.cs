/*
 * Plays single moments of a down, such as a throw, snap, pitch, fumble, catch or kick, in a loaded
 * match scene. The constructor brings play, ball and men into a known state, and a test then
 * places the few men it needs, calls the managers directly and runs the world until the ball
 * arrives. Other tests call the choice of a catch animation many times without letting time pass,
 * to cover many positions quickly. The managers are static instances that belong to the loaded
 * scene, so the tests share the same play state with the code they call.
 */
namespace OrvoFootball.Tests;

/// <summary>The ball and men who only stand there. The rules of a match are off, as in a practice lab.</summary>
public sealed class BallTests : IDisposable {
    readonly World game = Scenes.Headless(seed: 3);

    public BallTests() {
        PersistentData.SetGameMode(GameMode.Spectate);
        // The game mode is set before the scene loads, and one frame runs before anything is
        // changed, so that the scene's own start-up doesn't overwrite the values below.
        game.Load(Scenes.MatchScene);
        game.Frame();
        PersistentData.inLabScene = true;
        Play.savedOffPlay = Plays.self.playbook_AllOffPlays.SelectMany(formation => formation.plays)
            .Cast<PlayDataOff>().First();
        Play.playActive = true;
        Play.playOver = false;
        Play.playIsCleanedUp = false;
        // Lines the men up away from the places where the tests throw and kick: index 7 stands at
        // x = -5, the offense at z = -4 and the defense at z = -3.
        foreach (var man in Game.OffensivePlayers.Concat(Game.DefensivePlayers))
            man.SetPosition(new(-12 + man.indexInFormation, 0, man.onOffense ? -4 : -3));
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Read anew at each use, because every test loads its own scene with its own managers.
    /// </summary>
    static BallManager Ball => BallManager.instance;
    static PlayManager Play => PlayManager.instance;
    static PlayersManager Men => PlayersManager.instance;

    [Theory]
    [InlineData(50, 20, false, 19.4f)]
    [InlineData(90, 20, false, 17.8f)]
    [InlineData(50, 45, false, 27.4f)]
    [InlineData(90, 5, true, 15)]
    [InlineData(50, 0, false, 15)]
    public void APassReachesThePointAtWhichItIsAimed(int power, int yards, bool isBullet, float angle) {
        Play.StopAIPickPlayCoroutine();
        Play.playType = PlayType.Pass;
        // The headings are in radians and point to different sides. The angle of the throw must be
        // the same for all of them, as it depends on power, distance and kind of pass only.
        foreach (float heading in Cases.Of<float>([0, 1, 2.5f, 4])) {
            Ball.SetParent(null);
            Ball.SetPosition(new(0, 0.9f, 20));
            // A pass of 0 yards still gets a tiny distance, so that it has a direction.
            float distance = MathF.Max(yards * FieldManager.ONE_YARD, 0.05f);
            var target = new Vector3(distance * MathF.Sin(heading), Ball.GetPassHeight(),
                20 + distance * MathF.Cos(heading));
            Ball.Throw(target, distance, isBullet, power);
            Ball.SetBallState(BallState.InAirPass);
            Assert.Equal(angle, Ball.passAngle, 0.01f);
            // Starts above any distance in this test. The ball is followed until it is nearly on
            // the ground, and its closest approach to the target counts.
            float nearest = 100;
            game.RunUntil(() => {
                var place = Ball.GetPosition();
                Assert.True(float.IsFinite(place.X + place.Y + place.Z));
                nearest = MathF.Min(nearest, Vector3.Distance(place, target));
                return place.Y < 0.1f;
            }, 5);
            Assert.InRange(nearest, 0, 0.25f);
        }
    }

    [Theory]
    [InlineData(6)]
    [InlineData(25)]
    public void APassThrownHardArrivesSoonerThanANormalPass(int yards) {
        Play.StopAIPickPlayCoroutine();
        Play.playType = PlayType.Pass;
        // Both flights start from the same place with the same power, so their ratio depends only
        // on how the ball is thrown. A hard pass must save between 5% and 30% of the time.
        double Flight(bool isHard) {
            Ball.SetParent(null);
            Ball.SetPosition(new(0, 0.9f, 20));
            var target = new Vector3(0, Ball.GetPassHeight(), 20 + yards * FieldManager.ONE_YARD);
            Ball.Throw(target, yards * FieldManager.ONE_YARD, isHard, throwPower: 80);
            Ball.SetBallState(BallState.InAirPass);
            double from = game.Clock.GameTime;
            Assert.True(game.RunUntil(() => Ball.GetPosition().Z >= target.Z, 5));
            return game.Clock.GameTime - from;
        }
        Assert.InRange(Flight(isHard: true) / Flight(isHard: false), 0.7, 0.95);
    }

    [Theory]
    [InlineData(PlayType.Run, 5)]
    [InlineData(PlayType.FG, 5)]
    [InlineData(PlayType.Punt, 6)]
    public void ASnapGoesToThePasserHolderOrPunterDependingOnThePlay(PlayType type, int slot) {
        Play.playType = type;
        var man = Game.OffensivePlayers[slot];
        if (type == PlayType.Punt) man.SetPlayStance(Stance.Punter);
        man.SetPosition(new(0, 0, 15));
        Ball.SetPosition(new(0, 0.1f, 20));
        Ball.Snap();
        Assert.True(game.RunUntil(() => Men.ballHolderScript == man, 0.6));
        // Gives the ball time to settle in his hands before its distance from him is measured.
        game.RunFor(0.1);
        Assert.Equal(BallState.PlayersHands, Ball.ballState);
        Assert.InRange(Vector3.Distance(Ball.GetPosition(), man.trans.Position), 0.2f, 0.9f);
        // After a snap he is the ball holder, but HasBall is still false. After the pitch in the
        // next test it is true.
        Assert.False(man.HasBall());
    }

    [Fact]
    public void APitchIsCaughtOnlyByTheManItIsMeantFor() {
        Play.playType = PlayType.Run;
        var passer = Game.OffensiveQB;
        var back = Game.OffensivePlayers[6];
        Play.handOffTarget = back;
        Play.handOffTargetIndex = 6;
        passer.SetPosition(new(0, 0, 18));
        back.SetPosition(new(4, 0, 17));
        Men.SetBallHolder(passer);
        game.RunFor(0.1);
        // The argument 1 tosses the ball, so nobody holds it while it is in the air.
        passer.ExecuteHandoff(1);
        game.RunFor(0.1);
        Assert.Equal((BallState.InAirToss, null), (Ball.ballState, Men.ballHolderScript));
        // The defender asks for the ball during the toss and must not get it, or the play would
        // become a turnover.
        Men.SetBallHolder(Game.DefensivePlayers[3]);
        Assert.False(Game.IsTurnover);
        Assert.True(game.RunUntil(() => Men.ballHolderScript == back, 1));
        Assert.True(back.HasBall() && Game.IsCoverageOnBall);
        // A second handoff comes too late, since the back already has the ball. It must neither
        // move the ball nor count another rushing attempt.
        passer.ExecuteHandoff(0);
        Assert.Equal((back, 1), (Men.ballHolderScript, Play.StatsOf(back).RushAttempts));
    }

    /// <summary>The fumble came before the called handoff. The defender who recovers it is free of his block.</summary>
    [Fact]
    public void AQuarterbackCannotHandOffABallThatADefenderHasAlreadyTaken() {
        Play.playType = PlayType.Run;
        Play.handOffTarget = Game.OffensivePlayers[6];
        Play.handOffTargetIndex = 6;
        var thief = Game.DefensivePlayers[3];
        var blocker = Game.OffensivePlayers[1];
        // The block is recorded on both men, so taking the ball has to clear it on both.
        thief.isEngagedInBlock = true;
        thief.inBlockWith = blocker;
        blocker.isEngagedInBlock = true;
        blocker.inBlockWith = thief;
        Men.SetBallHolder(thief);
        Assert.False(thief.isEngagedInBlock || blocker.isEngagedInBlock);
        Game.OffensiveQB.ExecuteHandoff(0);
        Assert.Equal((thief, false), (Men.ballHolderScript, Game.BallIsThrownOrKicked));
    }

    [Fact]
    public void ADefenderWhoGetsTheBallDuringAPlayCausesATurnover() {
        Play.playType = PlayType.Pass;
        var defender = Game.DefensivePlayers[8];
        Play.playActive = false;
        Men.SetBallHolder(defender);
        // While no play is active the request is ignored, so there is neither a holder nor a
        // turnover.
        Assert.Equal((false, null), (Game.IsTurnover, Men.ballHolderScript));
        Play.playActive = true;
        Men.SetBallHolder(defender);
        Assert.Equal((true, defender), (Game.IsTurnover, Men.ballHolderScript));
        // The other ten or so defenders start to look for blockers, but the man with the ball does
        // not.
        Assert.True(Game.DefensivePlayers.All(man => man.lookForBlockers == (man != defender)));
    }

    /// <summary>
    /// A man runs to the sideline, and the pass comes from his right, his left, behind or steeply above. Unless he is
    /// early, he reaches to the ball's side, at its height, with both feet inbounds.
    /// </summary>
    [Theory]
    [InlineData(12.5f, 15, 15, "BallOnRight", "Ball", 4), InlineData(12.5f, 45, 15, "BallOnLeft", "Ball", 4)]
    [InlineData(-2, 30, 15, "AwayFromBall", "BallBehind", 6), InlineData(-2, 30, 40, "DeepBall", "DeepBall", 6)]
    public void SidelineCatchesKeepBothFeetInbounds(float fromX, float fromZ, float thrown,
        string approach, string family, int catches) {
        Play.StopAIPickPlayCoroutine();
        Play.playType = PlayType.Pass;
        var man = Game.OffensivePlayers[7];
        var seen = new HashSet<string>();
        var landing = new Vector3(12.5f, Ball.GetPassHeight(), 30);
        Ball.SetParent(null);
        Ball.SetPosition(new(fromX, 0.9f, fromZ));
        Ball.Throw(landing, thrown, bulletPass: false, throwPower: 50);
        Ball.SetBallState(BallState.InAirPass);
        Ball.SetPassDestination(landing);
        game.Frame();
        // Tries 24 offsets along the sideline and 48 distances from it. No time passes in these
        // loops, so the ball stays where it was after the single frame above.
        for (float aside = -3; aside < 3; aside += 0.25f) {
            for (float run = 2; run < 14; run += 0.25f) {
                man.SetPosition(new(landing.X - run, 0, landing.Z + aside));
                man.SetTarget(new Vector3(landing.X, 0, landing.Z + aside));
                man.RunCatchApproachSequence();
                string chosenApproach = $"{man.catchApproachType}";
                string chosen = $"{man.intendedCatchAnimation}";
                // Positions that lead to another approach, or to a clip for different timing,
                // aren't judged here.
                if (!chosenApproach.StartsWith(approach)) continue;
                if (chosen.Contains("Trail") || chosen.Contains("Too")) continue;
                string side = chosenApproach.EndsWith("Right") ? "Right" : "Left";
                // For a ball on his right this allows BallRight, then his catch height, then
                // Sideline with or without Lead before it.
                Assert.Matches($"^{family}{side}_{man.catchHeightType}_(Lead_)?Sideline$", chosen);
                seen.Add(chosen);
            }
        }
        // The exact number of clips also shows that the filters above didn't skip everything.
        Assert.Equal(catches, seen.Count);
    }

    /// <summary>
    /// He wants to stand and wait for the ball, but is late. He raises his hands on the way, before the ball hits him,
    /// but runs on while he is too far away and still has time.
    /// </summary>
    [Fact]
    public void AReceiverWhoIsLateForThePassRaisesHisHandsOnTheWay() {
        Play.playType = PlayType.Pass;
        var man = Game.OffensivePlayers[7];
        Ball.SetParent(null);
        Ball.SetVelocity(new(0, 0, 10));
        // Yards to his waiting place, steps until the ball arrives, and whether he should reach
        // now. With 20 steps left he reaches from 2 yards away but runs on from 4, and with 10
        // steps left he reaches even from there.
        foreach (var (yards, steps, catches) in ((int, int, bool)[])[
            (2, 40, false), (2, 20, true), (4, 20, false), (4, 10, true)]) {
            man.currentCatchAnimation = CatchAnimation.None;
            man.catchApproachType = CatchApproachType.WaitForBall;
            man.SetIntendedCatchAnimation(CatchAnimation.StandingStill_High_Center_RAC);
            man.SetTarget(man.trans.Position + new Vector3(yards * FieldManager.ONE_YARD, 0, 0));
            // Puts the catch point on the ball's path: 20 steps of 0.02 s at a speed of 10 are 4
            // units ahead.
            man.ballCatchPosition = Ball.GetPosition() + steps * World.StepSeconds * Ball.GetVelocity();
            man.CheckForCatchAnimation();
            // Yards and steps are on both sides only so that a failure names its case.
            Assert.Equal((yards, steps, catches),
                (yards, steps, man.currentCatchAnimation == man.intendedCatchAnimation));
        }
    }

    /// <summary>A man runs north, and the ball comes from every direction.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void MenReachForAPassOnTheSideWhereTheBallIs(bool attacks) {
        Play.StopAIPickPlayCoroutine();
        Play.playType = PlayType.Pass;
        var man = (attacks ? Game.OffensivePlayers : Game.DefensivePlayers)[7];
        var seen = new HashSet<string>();
        var landing = new Vector3(0, Ball.GetPassHeight(), 30);
        man.awareness = 100;
        // The headings run from 10 to 350 in steps of 20, so they miss 0 and 180, where the ball
        // would be on neither side. He faces +Z, so below 180 the ball is on his right.
        for (int heading = 10; heading < 360; heading += 20) {
            bool isRight = heading < 180;
            var (across, along) = MathF.SinCos(float.DegreesToRadians(heading));
            Ball.SetParent(null);
            Ball.SetPosition(landing + new Vector3(18 * across, 0, 18 * along));
            // Alternates between a flat throw at 10, 50, 90 and so on and a steep one at 30, 70,
            // 110 and so on.
            Ball.Throw(landing, heading % 40 == 10 ? 15 : 40, bulletPass: false, throwPower: 50);
            Ball.SetBallState(BallState.InAirPass);
            Ball.SetPassDestination(landing);
            game.Frame();
            for (float run = 2; run < 14; run += 0.5f) {
                man.SetPosition(new(0, 0, landing.Z - run));
                man.SetRotation(default(Vector3));
                man.RunCatchApproachSequence();
                string chosen = $"{man.intendedCatchAnimation}";
                // Clips that name no side, such as those for the middle of the body, can't be
                // checked for it.
                if (!chosen.Contains("Right") && !chosen.Contains("Left")) continue;
                Assert.Matches($"^(Deep)?Ball(Front|Behind)?{(isRight ? "Right" : "Left")}_", chosen);
                // A receiver never intercepts or swats, and a man running toward the ball catches it in front of him.
                Assert.False(attacks && (chosen.EndsWith("_INT") || chosen.EndsWith("_SWAT")), chosen);
                // Holds both ways: a front catch needs an approach toward the ball, and such an
                // approach with a side needs a front catch.
                Assert.Equal($"{man.catchApproachType}".StartsWith("Towards"), chosen.StartsWith("BallFront"));
                seen.Add(chosen);
            }
        }
        Assert.True(seen.Count > 20, $"{seen.Count}");
    }

    [Theory]
    [InlineData(PlayType.Punt)]
    [InlineData(PlayType.Kickoff)]
    [InlineData(PlayType.FG)]
    public void AKickComesDownAtItsTarget(PlayType type) {
        Play.playType = type;
        MatchManager.instance.ballOn = 20;
        Game.Kicker.SetPosition(new(0, 0, 20));
        Game.Kicker.kickingPower = 85;
        Ball.SetParent(Game.Kicker.leftHandFinger);
        Men.ExecuteKick();
        // The kick has begun once the ball has no parent. Only then are its start, target and time
        // read.
        Assert.True(game.RunUntil(() => Ball.Node.Parent is null, 0.1));
        Vector3 from = Ball.GetPosition();
        Vector3 target = Ball.passDestination;
        Vector3 place = default;
        double since = game.Clock.GameTime;
        Assert.True(game.RunUntil(() => (place = Ball.GetPosition()).Y < 0.1f, 8));
        // Seconds in the air if the ball flies 25 units: the farther the kick, the longer it hangs. A punt hangs
        // longest, so that its men get there.
        double hangTime = (game.Clock.GameTime - since) * Math.Sqrt(25 / DistanceFromTarget(from));
        double expected = type switch { PlayType.Punt => 4.06, PlayType.FG => 3.52, _ => 2.91 };
        Assert.InRange(hangTime, expected - 0.05, expected + 0.05);
        Assert.InRange(DistanceFromTarget(place), 0, 0.8f);
        // Multiplying by the field direction makes a kick downfield positive, whichever way the
        // offense plays.
        Assert.InRange((target.Z - 20) * Game.OffensiveFieldDirection, 12, 40);

        // Leaves out the height, so it measures along the ground.
        float DistanceFromTarget(Vector3 spot) => Vector2.Distance(new(spot.X, spot.Z), new(target.X, target.Z));
    }

    [Fact]
    public void EveryAnimationOfAnInterceptionOrACatchOnTheRunIsUsed() {
        var found = new HashSet<CatchAnimation>();
        foreach (var family in Enum.GetValues<CatchFamily>()) {
            foreach (var kind in Enum.GetValues<CatchKind>()) {
                // Splits one number into a first index from 0 to 4 and a second from 0 to 2, so 7
                // becomes 2 and 1, and all 15 pairs are tried.
                for (int place = 0; place < 15; place++)
                    found.Add(CatchTable.Find(family, kind, place / 3, place % 3));
            }
        }
        // Lists the interception and run-after-catch clips that no lookup returned, so that a
        // failure shows their names.
        var unused = Enum.GetValues<CatchAnimation>().Except(found)
            .Where(clip => $"{clip}".EndsWith("_INT") || $"{clip}".EndsWith("_RAC"));
        Assert.Equal("", string.Join(' ', unused));
    }
}
