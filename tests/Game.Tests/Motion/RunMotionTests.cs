/*
 * Pins down how fast a man runs, how long he takes to get going, what a cut costs him and how a
 * defender strafes. Each test drives the animator's parameters as a match would, through a Man
 * whose Each action renews the damped values while he steps, and then measures how far his node
 * moved or how many steps passed. Times are counted in steps of 0.02 s and converted with Step.
 */
namespace OrvoFootball.Tests;

/// <summary>Speeds and times that men rely on when they plan their runs.</summary>
public class RunMotionTests {
    const float Yard = 0.48f, Step = 0.02f;
    /// <summary>
    /// A rating of 88 gives 1.144. The limits hold from 65 down, where 0.845 becomes 0.85, and from
    /// 99 up, where 1.287 becomes 1.28.
    /// </summary>
    static float Playback(int speedRating) => Math.Clamp(speedRating * 0.013f, 0.85f, 1.28f);

    /// <summary>
    /// Speed grows much less than playback: 28% faster playback gives only about 2.4% more speed,
    /// 4.839 against 4.724.
    /// </summary>
    [Theory]
    [InlineData(1, 4.724)]
    [InlineData(1.144, 4.783)]
    [InlineData(1.28, 4.839)]
    [InlineData(0.85, 4.615)]
    public void APlayerRunsFasterWhenHisRunningAnimationPlaysFaster(float playback, float speed) {
        using var man = new Man().Running(playback);
        float from = man.Node.Position.Z;
        man.Step(100);
        // 100 steps of 0.02 s are 2 seconds, hence the division by 2.
        Assert.Equal(speed, (man.Node.Position.Z - from) / 2, speed * 0.005f);
        Assert.Equal(speed, man.Body.Velocity.Z, speed * 0.005f);
    }

    /// <summary>His speed eases toward its goal, and has reached 95% of it by then.</summary>
    [Fact]
    public void APlayerIsNearlyAtFullSpeedAfterSixTenthsOfASecond() {
        using var man = new Man().Live();
        man.Each = () => man.Body.SetFloat(Man.Ids.speedFloat, 1, 0.2f);
        // Easing with a time of 0.2 s leaves e^-3, or 5%, of the gap after 0.6 s, which is 30
        // steps.
        Assert.InRange(man.Until(() => man.Body.GetFloat(Man.Ids.speedFloat) >= 0.95f), 29, 31);
    }

    [Theory]
    [InlineData(88, 10, 1.78)]
    [InlineData(88, 20, 2.75)]
    [InlineData(88, 40, 4.79)]
    [InlineData(75, 40, 5.00)]
    [InlineData(95, 40, 4.71)]
    public void AReceiverSprintsAsFastAsHisSpeedRatingSays(int rating, int yards, float seconds) {
        using var man = new Man();
        man.Set(Man.Ids.stanceInt, 2);
        man.Set(Man.Ids.atPlayPositionBool, true);
        man.Step(3);
        Assert.True(man.IsIn("Play Stances.WR Stance"));
        man.Live();
        man.Body.Speed = Playback(rating);
        man.Each = () => man.Body.SetFloat(Man.Ids.speedFloat, 1, 0.2f);
        // The time starts here, so it leaves out the steps he spent in his stance but includes
        // getting out of it and speeding up.
        man.Start = man.World.Clock.Steps;
        Assert.Equal(seconds, man.Until(() => man.Node.Position.Z >= yards * Yard) * Step, 0.05f);
    }

    /// <summary>
    /// Runs a route that turns by this angle, steered as in a match, and counts the steps that the cut costs.
    /// </summary>
    [Theory]
    [InlineData(45, 0, 5)]
    [InlineData(-45, 0, 5)]
    [InlineData(90, 9, 15)]
    [InlineData(-90, 9, 15)]
    [InlineData(135, 21, 27)]
    public void TheSharperTheCutInARouteTheMoreTimeItCosts(float angle, float least, float most) {
        using var man = new Man().Running();
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        var direction = new Vector3(sin, 0, cos);
        bool mayTurn = true;
        man.Body.EventFired = (name, _) => mayTurn |= name == "EnableRotationAfterCut";
        man.Each = () => {
            // The angle to the new direction in degrees, positive when it is to his right.
            // Rounding can push the dot product just past 1, and Acos would then return NaN, so it
            // is clamped.
            float off = MathF.Acos(Math.Clamp(Vector3.Dot(man.Node.Forward, direction), -1, 1)) * 180 / MathF.PI
                * MathF.Sign(Vector3.Dot(man.Node.Right, direction));
            // A cut of more than 30 degrees locks his steering and requests a pivot. The lock
            // stays until the animation fires EnableRotationAfterCut, and after that he turns a
            // fifth of the remaining way in each step.
            if (mayTurn && MathF.Abs(off) > 30 && man.IsIn("Locomotion")) mayTurn = false;
            man.Set(Man.Ids.pivotRequestedBool, !mayTurn);
            if (mayTurn)
                man.Node.Rotation = Quaternion.Lerp(man.Node.Rotation,
                    Quaternion.CreateFromAxisAngle(Vector3.UnitY, angle * MathF.PI / 180), 0.2f);
            man.Body.SetFloat(Man.Ids.angleFloat, off);
            // His goal speed falls with the angle that is left: about 0.71 at 45 degrees and 0 at
            // 90.
            man.Body.SetFloat(Man.Ids.speedFloat, MathF.Abs(Vector3.Dot(man.Node.Forward, direction)), 0.2f);
        };
        var from = man.Node.Position;
        man.Step(100);
        Assert.True(mayTurn && Vector3.Dot(man.Node.Forward, direction) > 0.999f, "he runs in the new direction");
        // At full speed a step covers 4.724 * 0.02 = 0.0945 units. If he got 8.5 units along the
        // new direction, that is worth 90 steps, so the cut cost 10.
        Assert.InRange(100 - Vector3.Dot(man.Node.Position - from, direction) / (4.724f * Step), least, most);
    }

    [Fact]
    public void ADefenderCanMoveBackwardWhileFacingTheLineOfScrimmage() {
        using var man = new Man(heading: 180).Live();
        man.Set(Man.Ids.isStrafingBool, true);
        man.Body.SetFloat(Man.Ids.forwardMovementFloat, 1);
        man.Step(50);
        Assert.True(man.IsIn("Defender Strafe"));
        // He faces the other way, so he moves backward.
        Assert.Equal(2.9f, man.Body.Velocity.Z, 0.01f);
        man.Body.SetFloat(Man.Ids.rightMovementFloat, 1);
        man.Step(1);
        // Moving diagonally must not be faster. The 2.9 is shared by both axes, about 2.05 each,
        // which is why X must be above 2.
        Assert.Equal(2.9f, man.Body.Velocity.Length(), 0.01f);
        Assert.True(man.Body.Velocity.X > 2);
    }
}
