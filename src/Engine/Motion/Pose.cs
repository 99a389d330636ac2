using System.Numerics;
using System.Runtime.InteropServices;

namespace OrvoFootball.Engine;

/// <summary>A pose: the angles of every joint in degrees (bend, twist, side), and where the hips are.</summary>
public sealed class Pose {
    /// <summary>
    /// The angles, <see cref="Root"/> and <see cref="Lies"/> in one array: most of the work is blending poses, and many
    /// numbers of an array can be blended at once.
    /// </summary>
    readonly float[] numbers;
    readonly int jointCount;

    public Pose(Skeleton skeleton) {
        Skeleton = skeleton;
        jointCount = skeleton.Joints.Count;
        numbers = new float[Sines.PaddedLength(3 * jointCount + 4)];
    }

    public Skeleton Skeleton { get; }
    public string Name { get; internal init; } = "";
    public ReadOnlySpan<Vector3> Angles => Changing;
    internal Span<Vector3> Changing => MemoryMarshal.Cast<float, Vector3>(numbers.AsSpan(0, 3 * jointCount));
    /// <summary>
    /// Position of the hips: x to the right of the spot he stands on, z in front of it. y is the height of his
    /// lowest point above the grass.
    /// </summary>
    public Vector3 Root {
        get => new(numbers.AsSpan(3 * jointCount));
        internal set => value.CopyTo(numbers.AsSpan(3 * jointCount));
    }
    /// <summary>At 1 his trunk lies on the ground, and no arm or leg holds it up; at 0 he is up.</summary>
    public float Lies { get => numbers[3 * jointCount + 3]; internal set => numbers[3 * jointCount + 3] = value; }
    internal Span<Vector<float>> Numbers => MemoryMarshal.Cast<float, Vector<float>>(numbers.AsSpan());

    public void CopyFrom(Pose other) => other.numbers.CopyTo(numbers, 0);

    /// <summary>Drops full turns, or he would spin back when the next pose fades in.</summary>
    internal void Unwind() => numbers[1] = MathF.IEEERemainder(numbers[1], 360);

    /// <summary>Blends another pose into this one. With a share of 1 it becomes the other.</summary>
    public void BlendToward(Pose other, float share) {
        Span<Vector<float>> now = Numbers;
        Span<Vector<float>> to = other.Numbers;
        for (int i = 0; i < now.Length; i++) now[i] += (to[i] - now[i]) * share;
    }

    /// <summary>Blends only some joints of another pose into this one.</summary>
    internal void BlendToward(Pose other, int[] joints, float share) {
        Span<Vector3> now = Changing;
        Span<Vector3> to = other.Changing;
        foreach (int i in joints) now[i] += (to[i] - now[i]) * share;
    }

    /// <summary>The same pose with left and right swapped.</summary>
    public Pose Mirrored() {
        var mirrored = new Pose(Skeleton) { Name = Name + "~", Root = Root * new Vector3(-1, 1, 1), Lies = Lies };
        for (int i = 0; i < jointCount; i++) {
            var joint = Skeleton.Joints[i];
            mirrored.Changing[joint.Twin] = joint.Side == 0 ? Angles[i] * new Vector3(1, -1, -1) : Angles[i];
        }
        return mirrored;
    }

    /// <summary>
    /// Reads members such as <c>Hips 10/4  ThighR 27  Forearm 12</c>; a limb without R or L means both.
    /// </summary>
    internal static Pose Read(MotionBlock block, Skeleton skeleton, string name, Pose? from) {
        var pose = new Pose(skeleton) { Name = name };
        if (from is not null) pose.CopyFrom(from);
        foreach (var line in block.Members) {
            if (line.Words.Length % 2 != 0) throw line.Wrong("a joint without its angles");
            for (int i = 0; i < line.Words.Length; i += 2)
                pose.SetJoint(line, line.Words[i], line.Triple(line.Words[i + 1]));
        }
        return pose;
    }

    void SetJoint(MotionLine line, string joint, Vector3 value) {
        if (joint == "Root") {
            // The root is written as lift / forward / right: the lift is what most poses need.
            Root = new(value.Z, value.X, value.Y);
            return;
        }
        if (joint == "Lies") {
            Lies = value.X;
            return;
        }
        int at = Skeleton.Find(joint);
        int right = Skeleton.Find(joint + "R");
        if (at < 0 && right < 0) throw line.Wrong($"there is no joint '{joint}'");
        var limits = Skeleton.Joints[at >= 0 ? at : right];
        if (value.X < limits.LeastBend || value.X > limits.MostBend) {
            string range = $"{limits.LeastBend:0} to {limits.MostBend:0} degrees";
            throw line.Wrong($"{joint} bends from {range}, not {value.X:0}");
        }
        if (at >= 0) Changing[at] = value;
        else Changing[right] = Changing[limits.Twin] = value;
    }
}
