using static OrvoFootball.Tests.FieldSetup;

namespace OrvoFootball.Tests;

/// <summary>Where a man with the ball runs.</summary>
public sealed class RunnerTests {
    /// <summary>
    /// A runner heads for the gap that the call names. If it names none, he looks for an open one nearby.
    /// </summary>
    [Theory, InlineData(true), InlineData(false)]
    public void ARunnerHeadsForTheGapNamedInThePlayOrForAnOpenGap(bool isNorth) {
        using var scenario = Begin(isNorth, PlayType.Run);
        var runner = Put(Back, 0, -4);
        Men.ballHolderScript = runner;
        foreach (int side in Cases.Of([1, -1])) {
            Scenario.Play.runnerHoleOffset = 0;
            for (int i = 0; i < 8; i++) Put(Game.DefensivePlayers[i], side * (0.7f * i - 0.3f), 1);
            Assert.InRange(-side * RightOf(runner.FindHoleInLineOfScrimmage()), 0.5f, 6);
            for (int i = 0; i < 8; i++) Put(Game.DefensivePlayers[i], i, -36);
            Scenario.Play.runnerHoleOffset = 12 * side;
            var gap = runner.FindHoleInLineOfScrimmage();
            Assert.InRange(side * RightOf(gap), 4, 12);
            Assert.InRange(AheadOf(gap), -1.5f, 4);
        }
    }

    /// <summary>
    /// With nobody near, a runner goes straight ahead or toward the nearer sideline. Just before the goal line he no
    /// longer swerves.
    /// </summary>
    [Theory, InlineData(true, false), InlineData(false, false), InlineData(true, true), InlineData(false, true)]
    public void ARunnerWithNobodyNearRunsForTheGoalLine(bool isNorth, bool isTurnover) {
        using var scenario = Begin(isNorth, PlayType.Run);
        var runner = isTurnover ? LeftCorner : TightEnd;
        var opponent = isTurnover ? TightEnd : LeftCorner;
        int direction = isTurnover ? -1 : 1;
        foreach (var man in Game.OffensivePlayers.Concat(Game.DefensivePlayers))
            Put(man, 2 * man.indexInFormation - 10, isTurnover ? 48 : -36);
        Scenario.Match.turnover = isTurnover;
        foreach (int right in (int[])[8, -8, 0]) {
            Men.ballHolderScript = Put(runner, right, 0, isTurnover ? 180 : 0);
            runner.RunOpenFieldBallHolderAvoidance();
            float aside = RightOf(runner.target) - right;
            Assert.True(AheadOf(runner.target) * direction > 3 && aside * right >= 0,
                $"{aside} {AheadOf(runner.target)}");
        }
        int goal = isTurnover ? -45 : 55;
        Put(runner, 0, goal - 3 * direction, isTurnover ? 180 : 0);
        Put(opponent, 1, goal + 4 * direction, isTurnover ? 0 : 180);
        Scenario.Match.playTimer += 20;
        runner.RunOpenFieldBallHolderAvoidance();
        Assert.InRange(RightOf(runner.target), -0.5f, 0.5f);
        Scenario.Match.turnover = false;
    }

    /// <summary>
    /// The runner gets around the only man ahead, toward the goal line that his side attacks, also after a turnover.
    /// </summary>
    [Theory, InlineData(true, false), InlineData(false, false), InlineData(true, true), InlineData(false, true)]
    public void ARunnerRunsAroundTheLastDefenderTowardTheGoalLine(bool isNorth, bool isTurnover) {
        using var scenario = Begin(isNorth, PlayType.Run);
        var runner = isTurnover ? LeftCorner : TightEnd;
        var opponent = isTurnover ? TightEnd : LeftCorner;
        int direction = isTurnover ? -1 : 1;
        foreach (int side in (int[])[1, -1]) {
            Put(runner, 0, 12, isTurnover ? 180 : 0);
            Men.ballHolderScript = runner;
            Scenario.Match.turnover = isTurnover;
            Put(opponent, 1.2f * side, 12 + 5 * direction, isTurnover ? 0 : 180);
            Scenario.Match.playTimer += 20;
            runner.RunOpenFieldBallHolderAvoidance();
            var target = runner.target - runner.trans.Position;
            Assert.True(target.X * Ahead * side < -0.2f && target.Z * Ahead * direction > 0.2f,
                $"{target} with a man on the side {side}");
        }
        Scenario.Match.turnover = false;
    }

    /// <summary>A runner steps around opponents, but not around a teammate who runs ahead of him.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void ARunnerStepsAroundOpponentsButNotAroundTeammates(bool isNorth) {
        using var scenario = Begin(isNorth, PlayType.Run);
        var runner = Men.ballHolderScript = Put(Back, 0, 10);
        foreach (var (man, isAvoided) in ((PlayerAI, bool)[])[(StrongSafety, true), (LeftReceiver, false)]) {
            foreach (int side in Cases.Of([1, -1])) {
                Put(man, 0.2f * side, 11.5f, isAvoided ? 180 : 0);
                var way = new Vector3(0, 0, Ahead);
                Assert.Equal(isAvoided, runner.LocalAvoidance(ref way));
                if (isAvoided) Assert.True(way.X * Ahead * side < 0, $"{way} with a man on the side {side}");
            }
            Put(man, 9, -30);
        }
        // The runner steps aside for one man close to his path, but between two he runs through the gap.
        var past = new Vector3(0, 0, Ahead);
        Put(StrongSafety, 0.95f, 11, 180);
        Assert.True(runner.LocalAvoidance(ref past));
        Put(FreeSafety, -0.95f, 11, 180);
        past = new(0, 0, Ahead);
        Assert.False(runner.LocalAvoidance(ref past));
    }

    /// <summary>
    /// A runner goes out of bounds to stop the clock only in the second quarter, and in the fourth if his team trails.
    /// </summary>
    [Theory, InlineData(1, -7, false), InlineData(2, 7, true), InlineData(3, -7, false), InlineData(4, -7, true),
     InlineData(4, 7, false)]
    public void ARunnerGoesOutOfBoundsOnlyIfAStoppedClockHelpsHisTeam(int quarter, int lead, bool goesOut) {
        using var scenario = new Scenario(quarter: quarter, home: 14 + lead, away: 14);
        Assert.Equal((goesOut, false),
            (Back.ShouldRunnerGoOutOfBounds(), RightLinebacker.ShouldRunnerGoOutOfBounds()));
    }

    /// <summary>In the pistol, the back runs straight at the passer, who has to turn to him.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void ThePasserPutsTheBallIntoTheArmsOfABackWhoComesFromBehind(bool isFlipped) {
        const float mostUnitsFromHandToArm = 0.6f;
        foreach (var variant in Cases.Of([SubFormation.Ace, SubFormation.Slot, SubFormation.Trio])) {
            using var scenario = new Scenario(seed: 3, spot: 40);
            scenario.Call(Plays.self.playbook_AllOffPlays.SelectMany(formation => formation.plays).OfType<PlayDataOff>()
                .First(play => play.formation.baseFormation == BaseFormation.Pistol
                    && play.formation.subFormation == variant
                    && play.GetPlayName() == "HB DIVE"), isFlipped: isFlipped);
            scenario.RunToSnap();
            Vector3 before = default, now = default;
            Assert.True(scenario.World.RunUntil(() => {
                before = now;
                now = BallManager.instance.Node.Position;
                return Scenario.Men.ballHolderScript == Game.HandoffTarget;
            }, 3));
            Assert.InRange(Vector3.Distance(before, now), 0, mostUnitsFromHandToArm);
        }
    }
}
