namespace OrvoFootball.Tests;

/// <summary>
/// With the same men and the same luck a play goes south as it goes north, and one side plays it like the other. So every side, sign and
/// direction in what 22 men do is looked at here, without being named.
/// </summary>
public sealed class MirrorTests {
    /// <summary>Until the first bodies meet: from then on the last digits decide.</summary>
    const int moments = 4;
    const float between = 0.4f;

    /// <summary>
    /// Calls for which this holds. Against others the defence does not yet line up going south as it does going north, in zones and man to man:
    /// they belong here, too, once it does.
    /// </summary>
    static readonly Dictionary<string, Func<Plays, (PlayDataOff Offense, PlayData Defense)>> calls = new() {
        ["outside run"] = plays => (plays.GetPlayCategory_OutsideRun(true)[1], plays.GetPlayCategory_Cover3_Medium(true)[0]),
        ["inside run"] = plays => (plays.GetPlayCategory_InsideRun(true)[4], plays.GetPlayCategory_Cover2_Medium(true)[1]),
        ["short pass"] = plays => (plays.GetPlayCategory_ShortPass(true)[3], plays.GetPlayCategory_Cover3_Medium(true)[2]),
        ["deep pass"] = plays => (plays.GetPlayCategory_DeepPass(true)[2], plays.GetPlayCategory_Cover2_Medium(true)[1]),
        ["play action"] = plays => (plays.GetPlayCategory_PlayAction(true)[1], plays.GetPlayCategory_Cover3_Medium(true)[2]),
        ["screen"] = plays => (plays.GetPlayCategory_ScreenPass(true)[1], plays.GetPlayCategory_ManCoverage_Medium(true)[0]),
        ["punt"] = plays => (plays.spc_puntProtect, plays.dspc_puntReturnLeft),
        ["field goal"] = plays => (plays.spc_fieldGoal, plays.dspc_fgBlock),
    };

    public static TheoryData<string> Calls => [.. calls.Keys];

    [Theory, MemberData(nameof(Calls))]
    public void APlayIsTheSameInBothDirectionsAndForBothSides(string call) {
        var first = Play(call, isNorth: true, userAttacks: true);
        foreach (var (isNorth, userAttacks) in ((bool, bool)[])[(false, true), (true, false)]) {
            var other = Play(call, isNorth, userAttacks);
            string[] moved = [.. first.Zip(other).Where(pair => Vector3.Distance(pair.First.Spot, pair.Second.Spot) > 0.4f)
                .Select(pair => $"{pair.First} is {pair.Second.Spot}")];
            Assert.True(moved.Length == 0, $"North {isNorth}, user attacks {userAttacks}: {string.Join("; ", moved.Take(4))}");
        }
    }

    /// <summary>Where the men and the ball are from the snap on, as the offence sees it from the middle of the field.</summary>
    static List<(float Seconds, string Who, Vector3 Spot)> Play(string call, bool isNorth, bool userAttacks) {
        using var scenario = new Scenario(isNorth: isNorth, userAttacks: userAttacks, spot: 40, set: () => Scenario.SetTeams(userAttacks));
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
        for (int i = 0; i < moments; i++) {
            for (int slot = 0; slot < men.Length; slot++) See(slot < 11 ? $"attacker {slot}" : $"defender {slot - 11}", men[slot].trans.Position);
            See("ball", BallManager.instance.GetPosition());
            world.RunFor(between);

            void See(string who, Vector3 at) {
                int ahead = Game.OffensiveFieldDirection;
                seen.Add((i * between, who, new(at.X * ahead, at.Y, (at.Z - FieldManager.MIDFIELD) * ahead)));
            }
        }
        return seen;
    }
}
