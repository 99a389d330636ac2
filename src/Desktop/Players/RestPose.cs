using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>
/// The pose in which the body is built, with arms and legs a little spread. Its lengths are in thousandths of a unit.
/// After the joints come helper bones. They take half of a joint's turn, so that the body keeps its volume there.
/// </summary>
sealed class RestPose {
    /// <summary>Helper bones of the right side. Each is followed by its twin on the left.</summary>
    static readonly (string Name, string At)[] Helpers = [
        ("ShoulderHalfR", "UpperArmR"),
        ("ElbowHalfR", "ForearmR"),
        ("HipHalfR", "ThighR"),
        ("KneeHalfR", "ShinR"),
        ("FingerTipsR", "FingersR")
    ];

    readonly Bone[] bones;
    readonly Dictionary<string, int> boneNumbers = [];

    internal RestPose(Skeleton skeleton) {
        int joints = skeleton.Joints.Count;
        bones = new Bone[joints + 2 * Helpers.Length];
        Turns = new Quaternion[joints];
        for (int i = 0; i < joints; i++) {
            var joint = skeleton.Joints[i];
            Turns[i] = joint.Turn(joint.Name[..^1] switch {
                "UpperArm" => new(0, 0, 45),
                "Thigh" => new(0, 0, 4),
                _ => default
            });
            var place = joint.Place * 1000;
            bones[i] = joint.Parent < 0
                ? new(place, Turns[i])
                : new(bones[joint.Parent].At(place), bones[joint.Parent].Turn * Turns[i]);
            boneNumbers[joint.Name] = i;
        }
        foreach (var (name, at) in Helpers) {
            AddHelper(name, at);
            AddHelper(LeftTwinOf(name), LeftTwinOf(at));
        }
        Twins = new int[bones.Length];
        foreach (var (name, number) in boneNumbers) Twins[number] = boneNumbers[TwinOf(name)];
    }

    void AddHelper(string name, string joint) {
        var bone = this[joint];
        if (name.StartsWith("FingerTips", StringComparison.Ordinal)) bone.Position = bone.At(new(0, -24, 0));
        bones[boneNumbers.Count] = bone;
        boneNumbers[name] = boneNumbers.Count;
    }

    internal int Count => bones.Length;
    /// <summary>Rotation of each joint relative to its parent.</summary>
    internal Quaternion[] Turns { get; }
    /// <summary>For each bone, the number of the same bone on the other side.</summary>
    internal int[] Twins { get; }
    internal Bone this[string name] => bones[Number(name)];
    internal Bone this[int number] => bones[number];
    internal int Number(string name) => boneNumbers[name];

    static string LeftTwinOf(string right) => right[..^1] + "L";

    /// <summary>Name of the same bone on the other side: its own, if it is in the middle.</summary>
    static string TwinOf(string name) => name[^1] switch {
        'R' => LeftTwinOf(name),
        'L' => name[..^1] + "R",
        _ => name,
    };
}
