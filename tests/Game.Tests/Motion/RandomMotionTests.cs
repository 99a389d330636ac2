/*
 * Feeds random values to a body's animator and checks that its pose stays valid, that it can
 * recover, and that drawing it has no influence on it. SetRandomParameters is the shared source of
 * disorder: it picks from the Inputs and Families tables with the dice of the man's own world, so
 * a seed repeats the same sequence. One test compares the hands of two such runs, and the other
 * alternates bursts of random values with a return to standing and running.
 */
namespace OrvoFootball.Tests;

/// <summary>Whatever the code asks of a body, it must stay intact and get back on its feet.</summary>
public class RandomMotionTests {
    /// <summary>
    /// From is included and Below is not, so a range of 0 to 2 is a switch that is off or on.
    /// </summary>
    static readonly (string Name, int From, int Below)[] Inputs = [
        ("Stance", -1, 14),
        ("PlayType", 1, 6),
        ("PlayTypeSpecific", 1, 9),
        ("Shift", 0, 7),
        ("RunnerAction", 0, 13),
        ("BlockType", 0, 6),
        ("Audible", 0, 10),
        ("HandoffDirection", -4, 5),
        ("DropbackType", 0, 8),
        ("CelebrationType", 0, 46),
        ("MotionAnimation", 0, 11),
        ("PlayActive", 0, 2),
        ("HasBall", 0, 2),
        ("HandBall", 0, 2),
        ("IsBlocking", 0, 2),
        ("PlayOver", 0, 2),
        ("TakeHandoff", 0, 2),
        ("IsStrafing", 0, 2),
        ("PivotRequested", 0, 2),
        ("IsSprinting", 0, 2),
        ("OnOffense", 0, 2),
        ("LeftSideOfBall", 0, 2),
        ("ControlledByUser", 0, 2),
        ("ForceIdle", 0, 2),
        ("AtHuddlePosition", 0, 2),
        ("AtPlayPosition", 0, 2),
        ("KickReturnTurnToBlock", 0, 2),
    ];

    /// <summary>
    /// The values of these parameters come from the rows of a motion table. Tackles are listed
    /// twice because they are also used with a negative sign.
    /// </summary>
    static readonly (string Name, string Table, int Sign)[] Families = [
        ("CatchAnimation", "catches", 1),
        ("ThrowAnimation", "throws", 1),
        ("TackleAnimation", "tackles", -1),
        ("TackleAnimation", "tackles", 1),
    ];

    static void SetRandomParameters(Man man) {
        var dice = man.World.Dice;
        var (name, from, below) = Inputs[dice.Int(0, Inputs.Length)];
        man.Body.SetInteger(Animator.Id(name), dice.Int(from, below));
        man.Body.SetFloat(Animator.Id("Speed"), dice.Float(0, 1));
        man.Body.SetFloat(Animator.Id("Angle"), dice.Float(-180, 180));
        man.Body.SetFloat(Animator.Id("Right"), dice.Float(-1, 1));
        // Only one call in four goes on to start a catch, throw or tackle, so the other inputs
        // also get time to act between them.
        if (dice.Int(0, 4) > 0) return;
        var (family, table, sign) = Families[dice.Int(0, Families.Length)];
        var rows = man.World.Motions.Table(table)!.Rows;
        man.Body.SetInteger(Animator.Id(family), rows.ElementAt(dice.Int(0, rows.Count)).Value * sign);
    }

    /// <summary>The ball follows the hands, also in matches that nobody watches.</summary>
    [Fact]
    public void APlayersHandsMoveTheSameWayWhetherOrNotHeIsShownOnTheScreen() {
        // The lists must be exactly equal. Asking for the figure is the only difference between
        // the runs, so it may neither change the body's state nor use the dice.
        Assert.Equal(Run(isDrawn: false), Run(isDrawn: true));

        static List<Vector3> Run(bool isDrawn) {
            using var man = new Man();
            var other = new Man(man.World, 180);
            other.Node.Position = new(0, 0, 0.5f);
            man.Body.Partner = other.Body;
            var places = new List<Vector3>();
            for (int i = 0; i < 3000; i++) {
                if (i % 5 == 0) {
                    SetRandomParameters(man);
                    // Gives him a new point to reach for only when he has none, so a reach that is
                    // under way keeps its goal.
                    man.Body.Reach ??= man.Node.Position + new Vector3(0, 0.9f, 0.4f);
                }
                man.World.Frame();
                if (isDrawn) man.Body.Figure();
                // Takes the right hand in even frames and the left hand in odd ones.
                places.Add(man.Body.Attachment(i % 2 == 0 ? "rightHandFinger" : "leftHandFinger").Position);
            }
            return places;
        }
    }

    [Theory]
    [InlineData(1), InlineData(2), InlineData(3), InlineData(4)]
    public void AfterRandomMovesAPlayerCanStandAndRunAgain(int seed) {
        using var man = new Man(Scenes.Headless((ulong)seed));
        for (int round = 0; round < 60; round++) {
            for (int i = 0; i < 40; i++) {
                SetRandomParameters(man);
                man.Step(man.World.Dice.Int(1, 12));
                foreach (var bone in man.Body.Figure().Bones) {
                    // One value that is infinite or not a number spoils the whole sum, so a single
                    // test covers the three coordinates and W.
                    bool isFinite = float.IsFinite(bone.Position.LengthSquared() + bone.Turn.W);
                    Assert.True(isFinite && bone.Position.Y is > -0.06f and < 1.6f, man.Body.State);
                }
            }

            // Everything is cleared first, because PlayOver and Stance then get values other than
            // 0 that this loop would overwrite.
            foreach (var (name, _, _) in Inputs) Set(name, 0);
            foreach (var (family, _, _) in Families) Set(family, 0);
            Set("PlayOver", 1);
            Set("Stance", -1);
            man.Body.SetFloat(Animator.Id("Speed"), 0);
            man.Until(() => man.IsIn("Idle"));

            Set("PlayOver", 0);
            Set("PlayActive", 1);
            // The angle is still the last random one, so it is set straight ahead before he gets
            // speed. The same man goes through all rounds, so a state he can't leave would show
            // here or in the wait for Idle.
            man.Body.SetFloat(Animator.Id("Angle"), 0);
            man.Body.SetFloat(Animator.Id("Speed"), 1);
            man.Until(() => man.IsIn("Locomotion"));
        }

        void Set(string name, int value) => man.Body.SetInteger(Animator.Id(name), value);
    }
}
