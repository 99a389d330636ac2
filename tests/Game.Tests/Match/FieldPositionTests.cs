namespace OrvoFootball.Tests;

/// <summary>Where the next play starts, along and across the field, going north and south.</summary>
public sealed class FieldPositionTests {
    static MatchManager Match => Scenario.Match;
    static PlayManager Play => Scenario.Play;

    [Theory, InlineData(true, 1), InlineData(true, -1), InlineData(false, 1), InlineData(false, -1)]
    public void ABallCarrierIsOutOfBoundsAtEitherSideline(bool isNorth, int side) {
        using var scenario = new Scenario(isNorth: isNorth);
        scenario.Call((PlayDataOff)Plays.self.GetPlayCategory_InsideRun(true)[3]);
        bool HasRunner() => Scenario.Men.ballHolderScript is { indexInFormation: not Slots.Passer };
        Assert.True(scenario.RunToSnap() && scenario.World.RunUntil(HasRunner, 5));
        scenario.Audit.Node.IsActive = false;
        var runner = Scenario.Men.ballHolderScript!;
        runner.SetPosition(new(side * (FieldManager.OUT_OF_BOUNDS + 0.1f), 0,
            Scenario.Match.ballOn + 5 * FieldManager.ONE_YARD_FORWARD));
        scenario.World.RunFor(0.05);
        Assert.Equal((false, PlayEndType.OOB), (Scenario.Play.playActive, Scenario.Play.playEndType));
    }

    /// <summary>From the 5-yard line on, the passer drops as deep as the play says.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void ThePasserDropsBackOnlyThreeStepsNearHisOwnGoalLine(bool isNorth) {
        foreach (var (spot, drop) in ((int, DropbackType)[])[
            (2, DropbackType.ThreeStep),
            (4, DropbackType.ThreeStep),
            (5, DropbackType.FiveStep),
            (97, DropbackType.FiveStep),
        ]) {
            using var scenario = new Scenario(isNorth: isNorth, spot: spot);
            var deep = Plays.self.playbook_AllOffPlays.SelectMany(formation => formation.plays).OfType<PlayDataOff>()
                .First(play =>
                    play is { dropbackType: DropbackType.FiveStep, playTypeSpecific: PlayTypeSpecific.NormalPass });
            scenario.Call(deep);
            Assert.Equal((int)drop, Game.OffensiveQB.anim.GetInteger(PlayerAI.hash.dropbackTypeInt));
            scenario.Call(Plays.self.spc_qbSpike);
            Assert.Equal((int)DropbackType.Spike, Game.OffensiveQB.anim.GetInteger(PlayerAI.hash.dropbackTypeInt));
        }
    }

    /// <summary>Near the offense's own goal line the camera is behind the posts.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void TheGoalPostsAreHiddenWhereTheyWouldBlockTheCamera(bool isNorth) {
        foreach (var (spot, isShown) in ((int, bool)[])[(5, false), (30, true), (95, true)]) {
            using var scenario = new Scenario(isNorth: isNorth, spot: spot);
            Match.cameraScript.userPrefersCoachView = false;
            // The last play is still shown when the next one is called.
            Match.cameraScript.cameraType = CameraMoveType.AfterPlay;
            scenario.Call((PlayDataOff)Plays.self.GetPlayCategory_InsideRun(true)[3]);
            Assert.Equal(isShown, FieldManager.instance.fgUprights.IsActive);
        }
    }

    /// <summary>The front blockers of a return gather in front of the returner without crossing paths.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void AKickoffLandsOnTheSideThatTheKickingTeamChose(bool isNorth) {
        var sides = new List<float>();
        for (int i = 0; i < 2; i++) {
            using var scenario = new Scenario(isNorth: isNorth, isKickoff: true);
            var plays = Plays.self;
            scenario.Call(i == 0 ? plays.spc_kickoffLeft : plays.spc_kickoffRight, (PlayDataDef)plays.dspc_kickRetMid);
            scenario.RunToKickoff();
            float landing = BallManager.instance.passDestination.X;
            sides.Add(landing * Game.OffensiveFieldDirection);
            scenario.World.RunFor(0.1);
            var front = new[] { 6, 7, 8, 10 }.Select(slot => Game.DefensivePlayers[slot]).ToArray();
            Assert.Equal(front.OrderBy(man => man.playStartPosition.X), front.OrderBy(man => man.target.X));
            Assert.All(front,
                man => Assert.InRange(MathF.Abs(man.target.X - landing) / FieldManager.ONE_YARD, 0, 10.1f));
        }
        Assert.True(sides[0] < 0 && sides[1] > 0, $"{sides[0]} and {sides[1]}");
    }

    /// <summary>Far from the goal line the computer aims anywhere, and near it at the closer sideline.</summary>
    [Theory, InlineData(true, 30), InlineData(false, 30), InlineData(true, 50), InlineData(false, 50)]
    public void ACoachsPuntLandsOnTheSideThatHeCalled(bool isNorth, int spot) {
        for (int i = 0; i < 6; i++) {
            bool isLeft = i % 2 == 0;
            using var scenario = new Scenario(seed: (ulong)i, isNorth: isNorth, down: 4, spot: spot);
            scenario.Call(isLeft ? Plays.self.spc_puntLeft : Plays.self.spc_puntRight);
            Assert.True(scenario.RunToSnap() && scenario.World.RunUntil(() => Game.BS_IsKick, 8), "Nobody punts");
            float landing = BallManager.instance.passDestination.X * Game.OffensiveFieldDirection;
            Assert.True(isLeft == landing < 0, $"Seed {i}: left {isLeft}, but it lands at {landing}");
        }
    }

    /// <summary>The returner's left is the kicker's right.</summary>
    [Theory, InlineData(true, true), InlineData(false, true), InlineData(true, false), InlineData(false, false)]
    public void BlockersGatherOnTheSideOfTheCalledReturn(bool isNorth, bool isKickoff) {
        Assert.InRange(AverageX(isLeft: true) - AverageX(isLeft: false), 5, 15);

        float AverageX(bool isLeft) {
            using var scenario = new Scenario(isNorth: isNorth, userAttacks: false, isKickoff: isKickoff, down: 4);
            var plays = Plays.self;
            // Against the computer's returners, each call is replaced by another.
            PersistentData.SetGameMode(GameMode.Coach);
            var (left, right) = isKickoff
                ? (plays.dspc_kickRetLeft, plays.dspc_kickRetRight)
                : (plays.dspc_puntReturnLeft, plays.dspc_puntReturnRight);
            scenario.Call(isKickoff ? plays.spc_kickoffMid : plays.spc_puntProtect, isLeft ? left : right);
            PersistentData.SetGameMode(GameMode.Spectate);
            bool IsCaught() => Scenario.Men.ballHolderScript is { onOffense: false };
            Assert.True(scenario.RunToSnap() && scenario.World.RunUntil(IsCaught, 15), "Nobody catches the kick");
            float ball = BallManager.instance.GetPosition().X;
            float units = Game.DefensivePlayers.Average(man => man.trans.Position.X - ball);
            return units / FieldManager.ONE_YARD * Game.OffensiveFieldDirection;
        }
    }

    /// <summary>
    /// After an incomplete pass, the next play starts as far from the sidelines as the last one. After a tackle, it
    /// starts on the side where the man went down.
    /// </summary>
    [Theory, InlineData(true), InlineData(false)]
    public void AnIncompletePassDoesNotMoveTheBallToAnotherHashMark(bool isNorth) {
        foreach (var end in Cases.Of([PlayEndType.Incomplete, PlayEndType.Tackle])) {
            using var scenario = new Scenario(isNorth: isNorth);
            Match.ballHashPosition = -0.5f;
            scenario.Call((PlayDataOff)Plays.self.GetPlayCategory_ShortPass(true)[2]);
            scenario.RunToSnap();
            BallManager.instance.SetParent(null);
            BallManager.instance.SetPosition(new(9, 0.1f, Match.ballOn));
            Scenario.Men.ballHolderScript = end == PlayEndType.Tackle ? Game.OffensivePlayers[6] : null;
            FieldManager.SetTempBallPosition(Match.ballOn);
            Match.EndPlay(end);
            scenario.RunToCleanUp();
            float expected = end == PlayEndType.Incomplete ? -0.5f : FieldManager.POSITIVE_HASH_XPOS;
            Assert.Equal(expected, Match.ballHashPosition);
        }
    }

    /// <summary>
    /// Wherever the ball is, the punter must not stand behind the end line, nor the returner short of the ball.
    /// </summary>
    [Theory, InlineData(true), InlineData(false)]
    public void PunterAndReturnerAlwaysStandInsideTheField(bool isNorth) {
        foreach (int spot in (int[])[2, 30, 60, 88, 97]) {
            using var scenario = new Scenario(isNorth: isNorth, down: 4, spot: spot);
            scenario.Call(Plays.self.spc_puntProtect);
            float FromGoal(PlayerAI man) => FieldManager.FromOwnGoal(man.playStartPosition.Z) / FieldManager.ONE_YARD;
            Assert.InRange(FromGoal(Game.Punter), -9.5f, spot - 8);
            Assert.InRange(FromGoal(Game.DefensivePlayers[9]), spot + 1, 109);
        }
    }

    [Theory, InlineData(true), InlineData(false)]
    public void ALeadingTeamSnapsAsLateAsItCanInTheLastMinutes(bool leads) {
        using var scenario = new Scenario(quarter: 4, seconds: 118, home: leads ? 20 : 10, away: 17);
        TimeoutManager.instance.userTimeouts = TimeoutManager.instance.compTimeouts = 0;
        scenario.End(PlayEndType.Tackle, yards: 3);
        scenario.RunToCleanUp();
        int left = 40;
        Assert.True(scenario.World.RunUntil(() => {
            if (!Play.playActive) left = TimeManager.GetPlayClockTime();
            return Play.playActive;
        }, 60));
        Assert.True(leads ? left <= 11 : left > 20, $"{left} seconds were left");
    }

    [Theory, InlineData(true), InlineData(false)]
    public void TheArrowForAimingAKickStartsBehindTheBall(bool isNorth) {
        foreach (bool isKickoff in (bool[])[false, true]) {
            using var scenario = new Scenario(isNorth: isNorth, isKickoff: isKickoff, down: 4, spot: 60,
                set: () => PersistentData.SetGameMode(GameMode.PlayerVsAI));
            foreach (var kick in (PlayDataOff[])(isKickoff
                ? [Plays.self.spc_kickoffMid]
                : [Plays.self.spc_fieldGoal, Plays.self.spc_puntProtect])) {
                scenario.Call(kick);
                float behind = (Match.ballOn - GUIManager.instance.kickMeter.kickArrow_Trans.Position.Z)
                    * Game.OffensiveFieldDirection;
                Assert.InRange(behind, 2, 6);
            }
        }
    }

    /// <summary>The punting team can only down the punt, and the receivers get the ball there.</summary>
    [Theory, InlineData(true, true), InlineData(false, true), InlineData(true, false), InlineData(false, false)]
    public void OnlyTheReceivingTeamCanCatchAPuntAndRun(bool isNorth, bool isOwn) {
        using var scenario = new Scenario(isNorth: isNorth, down: 4, spot: 30);
        scenario.RunToPunt();
        scenario.World.RunFor(0.3);
        scenario.Audit.Node.IsActive = false;
        var man = (isOwn ? Game.OffensivePlayers : Game.DefensivePlayers)[9];
        var place = new Vector3(5, 0, Match.ballOn + 30 * FieldManager.ONE_YARD_FORWARD);
        man.SetPosition(place);
        man.capCollider.IsOn = true;
        var ball = BallManager.instance;
        // The ball flies toward the man.
        var flight = new Vector3(0, 0, isNorth == isOwn ? -5 : 5);
        ball.SetPosition(place - flight * 0.12f + new Vector3(0, 0.6f, 0));
        ball.SetVelocity(flight);
        ball.EnableCollider();
        Assert.True(scenario.World.RunUntil(() => Game.IsPlayOver || Scenario.Men.ballHolderScript is not null, 1));
        Assert.Equal((isOwn, isOwn ? null : man), (Game.IsPlayOver, Scenario.Men.ballHolderScript));
        if (!isOwn) return;
        Assert.True(Match.turnover);
        Assert.Equal(place.Z, FieldManager.tempBallPos, FieldManager.ONE_YARD);
    }
}
