namespace OrvoFootball.Tests;

/// <summary>Shifts of the defense go where their names say, as the offense sees it.</summary>
public sealed class DefensiveShiftTests {
    [Theory, InlineData(true, false), InlineData(true, true), InlineData(false, false), InlineData(false, true)]
    public void TheDefensiveLineSpreadsOnAScatterShiftAndClosesUpOnAPinchShift(bool isNorth, bool isFlipped) {
        foreach (bool scatters in Cases.Of([true, false])) {
            using var scenario = new Scenario(isNorth: isNorth);
            scenario.Call((PlayDataOff)Plays.self.GetPlayCategory_InsideRun(true)[2],
                (PlayDataDef)Plays.self.fourThreePlays.plays[0], isFlipped);
            Assert.True(scenario.World.RunUntil(() => Scenario.Match.IsSnapAllowed, 30));
            Scenario.Men.StopAISnapBallCoroutine();
            scenario.World.RunFor(1);
            var shifts = DefensiveShiftsManager.self;
            if (scatters) shifts.DLs_Scatter();
            else shifts.DLs_Pinch();
            // The four linemen from left to right. The two outer ones must shift.
            var line = Game.DefensivePlayers.Take(4)
                .OrderBy(man => man.trans.Position.X * Game.OffensiveFieldDirection).ToArray();
            int left = (int)DefensiveShiftType.DLShiftLeft;
            int right = (int)DefensiveShiftType.DLShiftRight;
            Assert.Equal(scatters ? (left, right) : (right, left), (ShiftOf(line[0]), ShiftOf(line[3])));
        }

        static int ShiftOf(PlayerAI man) => man.anim.GetInteger(PlayerAI.hash.shiftInt);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void MenWhoAreShiftedAgainAndAgainStayOnTheField(bool isNorth) {
        var cases = new (string Name, Action<DefensiveShiftsManager> Shift)[] {
            ("line goes left", shifts => shifts.DLs_ShiftLeft()),
            ("line goes right", shifts => shifts.DLs_ShiftRight()),
            ("line scatters", shifts => shifts.DLs_Scatter()),
            ("backs drop", shifts => shifts.DBs_Drop()),
        };
        foreach (var (_, shift) in Cases.Of(cases)) {
            using var scenario = new Scenario(isNorth: isNorth, spot: 60);
            Assert.True(scenario.World.RunUntil(() => Scenario.Match.IsSnapAllowed, 30));
            Scenario.Men.StopAISnapBallCoroutine();
            TimeManager.SetRunPlayClock(false);
            for (int i = 0; i < 30; i++) {
                scenario.World.RunFor(1);
                shift(DefensiveShiftsManager.self);
            }
            scenario.World.RunFor(1);
            foreach (var man in Game.DefensivePlayers) Assert.True(FieldManager.IsObjectInBounds(man.trans.Position));
        }
    }

    /// <summary>The labels of the others are dimmed.</summary>
    [Fact]
    public void EachShiftThatIsOfferedMovesSomebodyInEachFormation() {
        using var scenario = new Scenario();
        var plays = Plays.self;
        var shifts = DefensiveShiftsManager.self;
        var offered = new Dictionary<string, Action> {
            ["line scatters"] = shifts.DLs_Scatter,
            ["line pinches"] = shifts.DLs_Pinch,
            ["linebackers scatter"] = shifts.LBs_Scatter,
            ["linebackers pinch"] = shifts.LBs_Pinch,
            ["safeties go left"] = shifts.DBs_ShiftLeft,
            ["safeties go right"] = shifts.DBs_ShiftRight
        };
        foreach (var defense in plays.playbook_AllDefPlays.SelectMany(listed => listed.plays).Cast<PlayDataDef>()
            .DistinctBy(play => play.formation)) {
            var offense = (PlayDataOff)plays.GetPlayCategory_ShortPass(true)[2];
            if (defense == plays.dspc_fgBlock) offense = plays.spc_fieldGoal;
            else if (defense == plays.dspc_puntBlock) offense = plays.spc_puntProtect;
            scenario.Call(offense, defense);
            Scenario.Men.StopAISnapBallCoroutine();
            Assert.True(scenario.World.RunUntil(() => Game.DefensivePlayers.TrueForAll(IsSet), 30));
            foreach (var (name, shift) in offered) {
                shifts.allowShifts = true;
                shift();
                bool hasMoved = Game.DefensivePlayers.Exists(man => man.anim.GetInteger(PlayerAI.hash.shiftInt) != 0);
                Assert.True(shifts.HasMenFor(shift) == hasMoved, $"{defense.formation}, {name}: {hasMoved}");
                foreach (var man in Game.DefensivePlayers) man.EndShift();
            }
        }

        static bool IsSet(PlayerAI man) => man.anim.GetInteger(PlayerAI.hash.atPlayPositionBool) != 0;
    }

    [Fact]
    public void ABackWhoStillHasToTurnDropsStraightBack() {
        using var scenario = new Scenario();
        Assert.True(scenario.World.RunUntil(() => Scenario.Match.IsSnapAllowed, 30));
        Scenario.Men.StopAISnapBallCoroutine();
        scenario.World.RunFor(1);
        var back = Game.DefensivePlayers.First(man => man.playerPosition == Position.DB);
        var before = back.trans.Position;
        back.SetRotation(new Vector3(0, 90, 0));
        DefensiveShiftsManager.self.DBs_Drop();
        scenario.World.RunFor(1);
        var way = back.trans.Position - before;
        Assert.Equal((0, 3), (FieldManager.ConvertDistanceToYards(way.X), FieldManager.ConvertDistanceToYards(way.Z)));
    }
}
