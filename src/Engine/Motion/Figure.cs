using System.Numerics;
using System.Runtime.InteropServices;

namespace OrvoFootball.Engine;

/// <summary>Position and turn of a joint, relative to the body.</summary>
public record struct Bone(Vector3 Position, Quaternion Turn) {
    public readonly Vector3 At(Vector3 place) => Position + Vector3.Transform(place, Turn);
}

/// <summary>
/// A body in a pose, with the position of each joint: x to the right, y up, z forward, from the spot on the
/// ground on which he stands.
/// </summary>
public sealed class Figure(Skeleton skeleton) {
    readonly Bone[] bones = new Bone[skeleton.Joints.Count];
    readonly float[] sines = new float[skeleton.Factors.Length], cosines = new float[skeleton.Factors.Length];

    public Skeleton Skeleton { get; } = skeleton;
    /// <summary>All joints, in the skeleton's order.</summary>
    public ReadOnlySpan<Bone> Bones => bones;

    public void SetPose(Pose pose) {
        Sines.Find(pose.Numbers, Skeleton.Factors, sines, cosines);
        PlaceAll(pose);
    }

    /// <summary>
    /// Places only the joints that are needed to place one of them, with the same result as if all were placed. The
    /// others must not be read afterwards.
    /// </summary>
    internal void SetPose(Pose pose, int joint) {
        Sines.Find(pose.Numbers, Skeleton.Factors, sines, cosines);
        var chain = Skeleton.ChainTo(joint);
        foreach (int i in chain.Joints) Place(i, pose);
        float lowest = float.MaxValue;
        foreach (ref readonly var touch in chain.Touches.AsSpan()) lowest = MathF.Min(lowest, BottomOf(touch));
        bool mayTouch = pose.Lies > 0 || lowest == float.MaxValue;
        foreach (ref readonly var limb in chain.Others.AsSpan())
            mayTouch |= bones[limb.Parent].At(limb.Place).Y - limb.Length < lowest;
        if (mayTouch) PlaceAll(pose);
        else bones[joint].Position += new Vector3(0, pose.Root.Y - lowest, 0);
    }

    void PlaceAll(Pose pose) {
        for (int i = 0; i < bones.Length; i++) Place(i, pose);
        // Sets the height of the hips: whatever the angles are, the lowest point that carries him is as high above the
        // grass as the pose says.
        if (Skeleton.Touches.Count == 0) return;
        float lowest = float.MaxValue;
        float trunk = float.MaxValue;
        foreach (ref readonly var touch in CollectionsMarshal.AsSpan(Skeleton.Touches)) {
            float bottom = BottomOf(touch);
            lowest = MathF.Min(lowest, bottom);
            if (touch.IsTrunk) trunk = MathF.Min(trunk, bottom);
        }
        if (pose.Lies > 0 && trunk < float.MaxValue) lowest += (trunk - lowest) * pose.Lies;
        Lift(pose.Root.Y - lowest);
        if (pose.Lies > 0) LayLimbs();
    }

    void Place(int i, Pose pose) {
        var joint = Skeleton.At(i);
        var turn = Joint.Turn(new Vector3(sines.AsSpan(3 * i)), new Vector3(cosines.AsSpan(3 * i)));
        if (joint.Parent < 0) {
            bones[i] = new(joint.Place + pose.Root, turn);
            return;
        }
        ref readonly var parent = ref bones[joint.Parent];
        bones[i] = new(parent.At(joint.Place), parent.Turn * turn);
    }

    /// <summary>How high the lowest point of a sphere on a joint is above the ground.</summary>
    float BottomOf(in Touch touch) {
        ref readonly var bone = ref bones[touch.Joint];
        var turn = bone.Turn;
        var place = touch.Place;
        return bone.Position.Y - touch.Radius
            + 2 * ((turn.X * turn.Y + turn.W * turn.Z) * place.X + (turn.Y * turn.Z - turn.W * turn.X) * place.Z)
            + (1 - 2 * (turn.X * turn.X + turn.Z * turn.Z)) * place.Y;
    }

    /// <summary>Keeps the arms and legs of a lying man on the grass, not below it.</summary>
    internal void LayLimbs() {
        foreach (var touch in Skeleton.Touches) {
            float deep = -BottomOf(touch);
            if (touch.IsTrunk || deep <= 0) continue;
            int limb = Skeleton.Joints[touch.Joint].Parent;
            var now = bones[touch.Joint].At(touch.Place) - bones[limb].Position;
            float length = now.Length();
            float up = MathF.Min(now.Y + deep, length);
            // The limb falls to the side that it leans to; one that points straight down falls forward.
            var flat = now with { Y = 0 };
            if (flat.Length() < 0.02f) flat += Vector3.Transform(new(0, 0, 0.02f), bones[limb].Turn) with { Y = 0 };
            if (flat.LengthSquared() < 1e-8f) flat = Vector3.UnitZ;
            var lying = Vector3.Normalize(flat) * MathF.Sqrt(length * length - up * up) + new Vector3(0, up, 0);
            Rotate(limb, RotationBetween(now, lying));
        }
    }

    /// <summary>Position and turn of a point that hangs on a joint.</summary>
    public Bone At(Attachment attachment) =>
        bones[attachment.Joint] with { Position = bones[attachment.Joint].At(attachment.Place) };

    public void Lift(float height) => Move(new(0, height, 0));

    public void Move(Vector3 way) {
        foreach (ref var bone in bones.AsSpan()) bone.Position += way;
    }

    /// <summary>Turns the whole body around the spot where it stands.</summary>
    public void Turn(Quaternion turn) {
        foreach (ref var bone in bones.AsSpan()) bone = new(Vector3.Transform(bone.Position, turn), turn * bone.Turn);
    }

    /// <summary>Turns a joint, and all that hangs on it. The axis is relative to the body, not to the joint.</summary>
    public void Rotate(int joint, Quaternion turn) {
        var at = bones[joint].Position;
        foreach (int i in Skeleton.Below(joint))
            bones[i] = new(at + Vector3.Transform(bones[i].Position - at, turn), turn * bones[i].Turn);
    }

    /// <summary>
    /// Brings a point that hangs on a hand or a foot as near to a place as the two joints above it allow.
    /// </summary>
    public void Reach(int end, Vector3 point, Vector3 place, float share = 1) {
        int middle = Skeleton.Joints[end].Parent;
        int upper = Skeleton.Joints[middle].Parent;
        Vector3 now = bones[end].At(point);
        Vector3 shoulder = bones[upper].Position;
        Vector3 elbow = bones[middle].Position;
        place = Vector3.Lerp(now, place, share);
        float first = Vector3.Distance(shoulder, elbow);
        float second = Vector3.Distance(elbow, now);
        float nearest = MathF.Abs(first - second) + 0.005f;
        float farthest = first + second - 0.002f;
        float far = Math.Clamp(Vector3.Distance(shoulder, place), nearest, farthest);

        // Opens or closes the elbow until the hand is as far from the shoulder as the place is.
        var axis = Vector3.Cross(elbow - shoulder, now - elbow);
        if (axis.LengthSquared() < 1e-9f) axis = Vector3.Transform(Vector3.UnitX, bones[middle].Turn);
        float wantedCosine = (first * first + second * second - far * far) / (2 * first * second);
        float cosine = Vector3.Dot(Vector3.Normalize(shoulder - elbow), Vector3.Normalize(now - elbow));
        float wanted = MathF.Acos(Math.Clamp(wantedCosine, -1, 1));
        float present = MathF.Acos(Math.Clamp(cosine, -1, 1));
        Rotate(middle, Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), present - wanted));
        Rotate(upper, RotationBetween(bones[end].At(point) - shoulder, place - shoulder));
    }

    /// <summary>The shortest turn from one direction to another.</summary>
    public static Quaternion RotationBetween(Vector3 from, Vector3 to) {
        var axis = Vector3.Cross(from, to);
        float length = axis.Length();
        float along = Vector3.Dot(from, to);
        return length < 1e-7f
            ? Quaternion.Identity
            : Quaternion.CreateFromAxisAngle(axis / length, MathF.Atan2(length, along));
    }
}
