using System.Numerics;

namespace OrvoFootball.Engine;

// Root motion: how the clips move the body over the field.
public sealed partial class Animator {
    /// <summary>
    /// The speed that code asks for, in units a second. A man who leaves his stance has not reached it yet.
    /// </summary>
    float wantedSpeed;

    void Move(float from, float seconds) {
        var turn = Root.Rotation;
        if (clip.TurnParameter >= 0 && MovesNode) turn = TurnTowardGoal(turn);
        var right = Vector3.Transform(Vector3.UnitX, turn);
        var ahead = Vector3.Transform(Vector3.UnitZ, turn);
        var way = Vector3.Zero;
        wantedSpeed = 0;
        float stride = StrideLength * (clip.Tempo is { } tempo && Speed > 0.1f ? tempo[Speed] / Speed : 1);
        foreach (ref readonly var root in clip.Roots.AsSpan()) {
            if (root.If.Length > 0 && !AreMet(root.If)) continue;
            way += root.Kind switch {
                RootKind.Speed => ahead * RampedDistance(SetWantedSpeed(root, stride), seconds),
                RootKind.Course => Vector3.Transform(ahead, Yaw(parameterValues[root.Parameter2]))
                    * RampedDistance(SetWantedSpeed(root, stride), seconds),
                RootKind.Stick => StickDirection(root, right, ahead) * RampedDistance(root.Factor * stride, seconds),
                RootKind.Keep => ahead * (root.Curve[from] * stateStart.Speed * seconds),
                RootKind.Drift => stateStart.Velocity * (root.Curve[from] * seconds),
                RootKind.Ahead => ahead * (root.Curve[stateTime] - root.Curve[from]),
                RootKind.Aside => right * ((root.Curve[stateTime] - root.Curve[from]) * root.Factor),
                RootKind.Follow => Partner is null ? default : Partner.Velocity * (root.Curve[from] * seconds),
                RootKind.Beside => WayBeside(root.Factor, root.Curve[from] * seconds),
                _ => WayNear(root.Factor, root.Curve[from] * seconds),
            };
        }
        Velocity = way / World.StepSeconds;
        if (MovesNode && way != default) Root.Position += way;
    }

    /// <summary>Stores the wanted speed, and returns it without the factor <see cref="Speed"/>.</summary>
    float SetWantedSpeed(in RootMotion root, float stride) {
        float speed = root.Curve[parameterValues[root.Parameter]] * stride;
        wantedSpeed = speed * Speed;
        return speed;
    }

    /// <summary>
    /// Speeds up a man who has left his stance. Returns the share of the wanted speed that he has reached, 0 to 1.
    /// </summary>
    float AdvanceRamp(float seconds) {
        if (rampSeconds <= 0) return 1;
        sinceRampBegan += seconds;
        float share = (sinceRampBegan - rampDelay) / rampSeconds;
        if (share >= 1) rampSeconds = 0;
        return Math.Clamp(share, 0, 1);
    }

    /// <summary>How far he gets in that time, at a speed that he may still be working up to.</summary>
    float RampedDistance(float speed, float seconds) => speed * AdvanceRamp(seconds) * seconds;

    Vector3 StickDirection(in RootMotion root, Vector3 right, Vector3 ahead) {
        float x = parameterValues[root.Parameter];
        float z = parameterValues[root.Parameter2];
        float length = MathF.Sqrt(x * x + z * z);
        return (right * x + ahead * z) / MathF.Max(length, 1);
    }

    Vector3 WayBeside(float distance, float mostDistance) {
        if (Partner is null || mostDistance <= 0) return default;
        var right = Partner.Root.Right;
        float now = Vector3.Dot(Root.Position - Partner.Root.Position, right);
        return right * MathF.CopySign(Math.Clamp(distance - MathF.Abs(now), 0, mostDistance), now);
    }

    Vector3 WayNear(float distance, float mostDistance) {
        if (Partner is null) return default;
        var way = Partner.Root.Position - Root.Position;
        way.Y = 0;
        float length = way.Length();
        return length <= distance ? default : way * (MathF.Min(length - distance, mostDistance) / length);
    }

    /// <summary>
    /// Turns him toward a fixed goal: his heading when the state began, plus the parameter's value at that time. So he
    /// can't overshoot, even if code turns him, too.
    /// </summary>
    Quaternion TurnTowardGoal(Quaternion now) {
        float goal = stateStart.Turn * clip.Turn[stateTime];
        float done = MathF.IEEERemainder(Heading(now) - stateStart.Heading, 360);
        // Once he has turned more than half a circle, the angle must be counted the long way around.
        if (done * stateStart.Turn < 0 && MathF.Abs(done) > 90) done += MathF.CopySign(360, stateStart.Turn);
        if (MathF.Abs(done) >= MathF.Abs(goal) && done * goal >= 0) return now;
        return Root.Rotation = Yaw(stateStart.Heading + goal);
    }

    static Quaternion Yaw(float degrees) {
        var (sin, cos) = MathF.SinCos(degrees * (MathF.PI / 360));
        return new(0, sin, 0, cos);
    }

    static float Heading(Quaternion turn) {
        var ahead = Vector3.Transform(Vector3.UnitZ, turn);
        return MathF.Atan2(ahead.X, ahead.Z) * (180 / MathF.PI);
    }
}
