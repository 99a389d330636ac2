using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>Where a joint stands and how it is turned, in the body's frame.</summary>
public record struct Bone(Vector3 Position, Quaternion Turn) {
    public readonly Vector3 At(Vector3 place) => Position + Vector3.Transform(place, Turn);
}

/// <summary>A body whose joints are all placed: x right, y up, z ahead from the spot on the ground that he stands on.</summary>
public sealed class Figure(Skeleton skeleton) {
    readonly Bone[] bones = new Bone[skeleton.Joints.Count];

    public Skeleton Skeleton { get; } = skeleton;
    /// <summary>In the order of the skeleton's joints.</summary>
    public ReadOnlySpan<Bone> Bones => bones;

    public void Take(Pose pose) {
        for (int i = 0; i < bones.Length; i++) {
            var joint = Skeleton.Joints[i];
            var turn = joint.Turn(pose.Angles[i]);
            bones[i] = joint.Parent < 0 ? new(joint.Place + pose.Root, turn)
                : new(bones[joint.Parent].At(joint.Place), bones[joint.Parent].Turn * turn);
        }
    }

    /// <summary>Where an attached point is.</summary>
    public Vector3 At(Attachment attachment) => bones[attachment.Joint].At(attachment.Place);
}
