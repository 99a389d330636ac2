namespace OrvoFootball.Tests;

/// <summary>
/// With the same men and the same luck, a play must run south as it runs north, and for either side. This tests every
/// side, sign and direction in what 22 men do at once.
/// </summary>
public sealed class MirroredPlayTests {
    /// <summary>
    /// Number of moments compared. All are before first contact, and before the defense reads a run after almost a
    /// second: then the smallest rounding changes the play.
    /// </summary>
    const int MomentsCompared = 4;
    const float SecondsBetween = 0.25f;

    /// <summary>One call for each kind of play.</summary>
    static readonly Dictionary<string, Func<Plays, (PlayDataOff Offense, PlayData Defense)>> calls = new() {
        ["outside run"] = plays => (plays.GetPlayCategory_OutsideRun(true)[1],
            plays.GetPlayCategory_Cover3_Medium(true)[0]),
        ["inside run"] = plays => (plays.GetPlayCategory_InsideRun(true)[4],
            plays.GetPlayCategory_Cover2_Medium(true)[1]),
        ["short pass"] = plays => (plays.GetPlayCategory_ShortPass(true)[3],
            plays.GetPlayCategory_Cover3_Medium(true)[2]),
        ["deep pass"] = plays => (plays.GetPlayCategory_DeepPass(true)[2],
            plays.GetPlayCategory_Cover2_Medium(true)[1]),
        ["play action"] = plays => (plays.GetPlayCategory_PlayAction(true)[1],
            plays.GetPlayCategory_Cover3_Medium(true)[2]),
        ["screen"] = plays => (plays.GetPlayCategory_ScreenPass(true)[1],
            plays.GetPlayCategory_ManCoverage_Medium(true)[0]),
        ["punt"] = plays => (plays.spc_puntProtect, plays.dspc_puntReturnLeft),
        ["field goal"] = plays => (plays.spc_fieldGoal, plays.dspc_fgBlock),
    };

    public static TheoryData<string> Calls => [.. calls.Keys];

    [Theory, MemberData(nameof(Calls))]
    public void APlayRunsTheSameInBothDirectionsAndForBothTeams(string call) {
        var first = Play(call, isNorth: true, userAttacks: true);
        foreach (var (isNorth, userAttacks) in ((bool, bool)[])[(false, true), (true, false)]) {
            var other = Play(call, isNorth, userAttacks);
            string[] moved = [.. first.Zip(other)
                .Where(pair => Vector3.Distance(pair.First.Spot, pair.Second.Spot) > 0.4f)
                .Select(pair => $"{pair.First} is {pair.Second.Spot}")];
            Assert.True(moved.Length == 0,
                $"North {isNorth}, user attacks {userAttacks}: {string.Join("; ", moved.Take(4))}");
        }
    }

    /// <summary>
    /// Every defensive call against every offensive formation, from both hashes, the middle, and near the goal.
    /// </summary>
    [Theory]
    [InlineData(false, 0, 40)]
    [InlineData(true, 0, 33)]
    [InlineData(false, -1, 58)]
    [InlineData(true, 1, 71)]
    [InlineData(false, 1, 96)]
    public void TheDefenseLinesUpTheSameInBothDirectionsOfPlay(bool isFlipped, int hash, int spot) {
        Compare(hash, spot, (scenario, see) => {
            foreach (var offense in Plays.self.playbook_AllOffPlays) {
                foreach (var defense in Plays.self.playbook_AllDefPlays.SelectMany(list => list.plays)) {
                    LineUp(scenario, offense.plays[0], defense, isFlipped);
                    see(Name(offense.plays[0], defense));
                }
            }
        });
    }

    /// <summary>Each lineman takes the same rusher in both directions, and the same one stays free.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void LinemenPickUpABlitzTheSameInBothDirectionsOfPlay(bool isFlipped) {
        Compare(hash: 0, spot: 40, (scenario, see) => {
            var plays = Plays.self;
            PlayData[] passes = [.. plays.GetPlayCategory_ShortPass(true), .. plays.GetPlayCategory_DeepPass(true)];
            PlayData[] blitzes =
                [.. plays.GetPlayCategory_ManBlitz_Medium(true), .. plays.GetPlayCategory_ZoneBlitz_Medium(true)];
            foreach (var offense in passes) {
                foreach (var defense in blitzes) {
                    LineUp(scenario, offense, defense, isFlipped);
                    foreach (var man in Game.OffensivePlayers.Concat(Game.DefensivePlayers))
                        man.SetPosition(man.playStartPosition);
                    PlayerAI.SetInitialBlockTargets();
                    see(Name(offense, defense));
                }
            }
        });
    }

    /// <summary>Each back and receiver of every formation goes in motion to every spot that he can choose.</summary>
    [Theory]
    [InlineData(false, 0), InlineData(true, 0), InlineData(false, -1), InlineData(true, 1)]
    public void TheDefenseReactsToMotionTheSameInBothDirectionsOfPlay(bool isFlipped, int hash) {
        Compare(hash, spot: 40, (scenario, see) => {
            foreach (var offense in Plays.self.playbook_AllOffPlays) {
                foreach (var defense in (FormationData[])[Plays.self.nickelPlays, Plays.self.fourThreePlays]) {
                    for (int slot = Slots.FirstReceiver; slot < 11; slot++)
                        SendToEachSpot(scenario, see, offense, defense, slot);
                }
            }
        });

        void SendToEachSpot(Scenario scenario, Action<string> see, FormationData offense, FormationData defense,
            int slot) {
            var motion = GUIManager.instance.motionManager;
            int spots = 1;
            for (int spot = 0; spot < spots; spot++) {
                LineUp(scenario, offense.plays[0], defense.plays[(slot + spot) % defense.plays.Count], isFlipped);
                motion.selectedPlayer = Game.OffensivePlayers[slot];
                motion.DetermineAvailableMotionPositions();
                spots = motion.GetTotalMotionPositions();
                motion.SetPlayerMotionPositionIndex(spot);
                motion.SendPlayerInMotion();
                see($"{Name(offense.plays[0], defense.plays[0])}, {slot} to {spot} of {spots}");
            }
        }
    }

    /// <summary>Changes that a user can make once everybody is set.</summary>
    static readonly Dictionary<string, Action<Scenario>> changes = new() {
        ["line spreads"] = _ => DefensiveShiftsManager.self.DLs_Scatter(),
        ["line goes left"] = _ => DefensiveShiftsManager.self.DLs_ShiftLeft(),
        ["linebackers pinch"] = _ => DefensiveShiftsManager.self.LBs_Pinch(),
        ["linebackers go right"] = _ => DefensiveShiftsManager.self.LBs_ShiftRight(),
        ["safeties go left"] = _ => DefensiveShiftsManager.self.DBs_ShiftLeft(),
        ["backs drop"] = _ => DefensiveShiftsManager.self.DBs_Drop(),
        ["backs press"] = _ => DefensiveShiftsManager.self.DBs_Press(),
        ["audible"] = _ => Scenario.Play.SetupPlay(Scenario.Play.savedOffPlay,
            (PlayDataDef)Plays.self.nickelPlays.plays[7], Scenario.Play.savedFlip,
            isAudible: true, playerCallingAudible: 2),
        ["blitzes"] = _ => GiveAll(3),
        ["deep zones"] = _ => GiveAll(0),
        ["flat zones"] = _ => GiveAll(2),
    };

    static void GiveAll(int route) {
        var routes = GUIManager.instance.defensiveHotRoutes;
        foreach (var man in Game.DefensivePlayers) {
            routes.validPlayers.Clear();
            routes.validPlayers.Add(man);
            routes.activePlayer = 0;
            routes.SelectHotRoute(route);
        }
    }

    public static TheoryData<string> Changes => [.. changes.Keys];

    [Theory, MemberData(nameof(Changes))]
    public void ChangesBeforeTheSnapWorkTheSameInBothDirectionsOfPlay(string change) {
        foreach (bool isFlipped in Cases.Of([false, true])) {
            Compare(hash: 1, spot: 40, (scenario, see) => {
                LineUp(scenario, Plays.self.singleBackPlays_Trio.plays[0], Plays.self.nickelPlays.plays[2], isFlipped);
                Assert.True(scenario.World.RunUntil(() => Game.OffensivePlayers.Concat(Game.DefensivePlayers)
                    .All(man => man.reachedGoal), 20));
                scenario.World.RunFor(1);
                foreach (var man in Game.DefensivePlayers) man.SetPosition(man.playStartPosition);
                Scenario.SetLuck(scenario.World);
                changes[change](scenario);
                see("at once");
                scenario.World.RunFor(1.5);
                see("then");
            });
        }
    }

    static void Compare(int hash, int spot, Action<Scenario, Action<string>> play) {
        var north = See(isNorth: true);
        var south = See(isNorth: false);
        Assert.Equal(north.Count, south.Count);
        foreach (var (one, other) in north.Zip(south)) {
            Assert.Equal(one.Name, other.Name);
            string[] differ = [.. one.Men.Zip(other.Men).Index()
                .Where(man => !AreAlike(man.Item.First, man.Item.Second))
                .Select(man => $"{man.Index}: {Text(man.Item.First)} | {Text(man.Item.Second)}")];
            Assert.True(differ.Length == 0, $"{one.Name}: {string.Join("; ", differ)}");
        }

        static string Text(float[] orders) => string.Join(" ", orders);
        static bool AreAlike(float[] one, float[] other) =>
            one.Length == other.Length && one.Zip(other).All(pair => MathF.Abs(pair.First - pair.Second) < 0.01f);

        List<(string Name, float[][] Men)> See(bool isNorth) {
            using var scenario = new Scenario(isNorth: isNorth, spot: spot);
            Scenario.Match.ballHashPosition = hash * FieldManager.POSITIVE_HASH_XPOS * Game.OffensiveFieldDirection;
            var seen = new List<(string, float[][])>();
            play(scenario,
                name => seen.Add((name, [.. Game.OffensivePlayers.Concat(Game.DefensivePlayers).Select(Orders)])));
            return seen;
        }
    }

    static void LineUp(Scenario scenario, PlayData offense, PlayData defense, bool isFlipped) {
        Scenario.SetLuck(scenario.World);
        scenario.Call((PlayDataOff)offense, (PlayDataDef)defense, isFlipped);
        Scenario.Men.StopAISnapBallCoroutine();
    }

    static string Name(PlayData offense, PlayData defense) =>
        $"{offense.formation.GetBaseFormationString()} {offense.formation.GetSubFormationString()} "
        + $"against {defense.formation.GetBaseFormationString()} {defense.playName}";

    /// <summary>A man's spot, stance, opponent, zone and route at the snap, as the offense sees them.</summary>
    static float[] Orders(PlayerAI man) {
        int ahead = Game.OffensiveFieldDirection;
        float ball = Scenario.Match.ballOn;
        List<float> orders = [
            (float)man.savedStance,
            (float)man.defensiveAssignment,
            man.coverageOn?.indexInFormation ?? -1,
            man.initialBlockTarget?.indexInFormation ?? -1,
        ];
        Add(man.playStartPosition);
        bool isInZone = !man.onOffense && man.defensiveAssignment == DefensiveAssignment.ZoneCoverage;
        bool isInManCoverage = !man.onOffense && man.defensiveAssignment == DefensiveAssignment.ManCoverage;
        if (isInZone) {
            foreach (var point in (Vector3[])[man.topLeft, man.botRight, man.homePos]) Add(point);
        } else if (!isInManCoverage) {
            for (int i = 1; i + 2 < man.path.Length; i += 3) orders.AddRange([man.path[i] * ahead, man.path[i + 1]]);
        }
        return [.. orders];

        void Add(Vector3 at) => orders.AddRange([at.X * ahead, (at.Z - ball) * ahead]);
    }

    /// <summary>
    /// Places of the men and the ball after the snap, as the offense sees them from the middle of the field.
    /// </summary>
    static List<(float Seconds, string Who, Vector3 Spot)> Play(string call, bool isNorth, bool userAttacks) {
        using var scenario = new Scenario(isNorth: isNorth, userAttacks: userAttacks, spot: 40,
            set: () => Scenario.SetTeams(userAttacks));
        var world = scenario.World;
        var (offense, defense) = calls[call](Plays.self);
        Scenario.SetLuck(world);
        scenario.Call(offense, (PlayDataDef)defense);
        Scenario.Men.StopAISnapBallCoroutine();
        PlayerAI[] men = [.. Game.OffensivePlayers, .. Game.DefensivePlayers];
        Assert.True(world.RunUntil(() => men.All(man => man.reachedGoal), 20));
        world.RunFor(1);
        foreach (var man in men) man.SetPosition(man.playStartPosition);
        Scenario.SetLuck(world);
        Scenario.Match.SnapBall(default);
        var seen = new List<(float, string, Vector3)>();
        for (int i = 0; i < MomentsCompared; i++) {
            for (int slot = 0; slot < men.Length; slot++)
                See(slot < 11 ? $"attacker {slot}" : $"defender {slot - 11}", men[slot].trans.Position);
            See("ball", BallManager.instance.GetPosition());
            world.RunFor(SecondsBetween);

            void See(string who, Vector3 at) {
                int ahead = Game.OffensiveFieldDirection;
                seen.Add((i * SecondsBetween, who, new(at.X * ahead, at.Y, (at.Z - FieldManager.MIDFIELD) * ahead)));
            }
        }
        return seen;
    }
}
