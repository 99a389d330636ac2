using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>How a body is held: the angles of every joint in degrees (bend, twist, side) and where its hips' root stands.</summary>
public sealed class Pose {
    readonly Vector3[] angles;

    internal Pose(Skeleton skeleton) {
        Skeleton = skeleton;
        angles = new Vector3[skeleton.Joints.Count];
    }

    public Skeleton Skeleton { get; }
    public string Name { get; internal init; } = "";
    /// <summary>Where the hips are from above the spot he stands on (right and ahead), and how high his lowest point is above the grass.</summary>
    public Vector3 Root { get; internal set; }
    /// <summary>How much he lies: at 1 his trunk is on the ground, and no arm or leg holds it up.</summary>
    public float Lies { get; internal set; }
    public ReadOnlySpan<Vector3> Angles => angles;
    internal Span<Vector3> Changing => angles;

    internal void Take(Pose other) {
        other.angles.CopyTo(angles, 0);
        (Root, Lies) = (other.Root, other.Lies);
    }

    /// <summary>After a full turn he stands as before it: nothing turns him back.</summary>
    internal void Unwind() => angles[0].Y = MathF.IEEERemainder(angles[0].Y, 360);

    /// <summary>Goes a share of the way to another pose.</summary>
    internal void Near(Pose other, float share) {
        for (int i = 0; i < angles.Length; i++) angles[i] = Vector3.Lerp(angles[i], other.angles[i], share);
        Root = Vector3.Lerp(Root, other.Root, share);
        Lies += (other.Lies - Lies) * share;
    }

    /// <summary>The same with some joints only.</summary>
    internal void Near(Pose other, int[] joints, float share) {
        foreach (int i in joints) angles[i] = Vector3.Lerp(angles[i], other.angles[i], share);
    }

    /// <summary>The same pose with left and right changed.</summary>
    public Pose Mirrored() {
        var mirrored = new Pose(Skeleton) { Name = Name + "~", Root = Root * new Vector3(-1, 1, 1), Lies = Lies };
        for (int i = 0; i < angles.Length; i++) {
            var joint = Skeleton.Joints[i];
            mirrored.angles[joint.Twin] = joint.Side == 0 ? angles[i] * new Vector3(1, -1, -1) : angles[i];
        }
        return mirrored;
    }

    /// <summary>Reads members such as <c>Hips 10/4  ThighR 27  Forearm 12</c>; a limb without R or L means both.</summary>
    internal static Pose Read(MotionBlock block, Skeleton skeleton, string name, Pose? from) {
        var pose = new Pose(skeleton) { Name = name };
        if (from is not null) pose.Take(from);
        foreach (var line in block.Members) {
            if (line.Words.Length % 2 != 0) throw line.Wrong("a joint without its angles");
            for (int i = 0; i < line.Words.Length; i += 2) pose.Set(line, line.Words[i], line.Triple(line.Words[i + 1]));
        }
        return pose;
    }

    void Set(MotionLine line, string joint, Vector3 value) {
        if (joint == "Root") {
            // The root is written as lift / ahead / right: the lift is what most poses need.
            Root = new(value.Z, value.X, value.Y);
            return;
        }
        if (joint == "Lies") {
            Lies = value.X;
            return;
        }
        int at = Skeleton.Find(joint), right = Skeleton.Find(joint + "R");
        if (at < 0 && right < 0) throw line.Wrong($"there is no joint '{joint}'");
        var limits = Skeleton.Joints[at >= 0 ? at : right];
        if (value.X < limits.LeastBend || value.X > limits.MostBend)
            throw line.Wrong($"{joint} bends from {limits.LeastBend:0} to {limits.MostBend:0} degrees, not {value.X:0}");
        if (at >= 0) angles[at] = value;
        else angles[right] = angles[limits.Twin] = value;
    }
}
