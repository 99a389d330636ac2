using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>Key poses over time, joined by smooth curves that never swing beyond the poses.</summary>
sealed class PoseTrack {
    readonly float[] times;
    readonly Pose[] poses;
    readonly bool loops;
    /// <summary>How fast each angle changes at each key, the root last. Found when the track is first seen: most never are.</summary>
    Vector3[][]? slopes;

    public PoseTrack(IReadOnlyList<(float At, Pose Pose)> keys, float length, bool loops) {
        // A loop closes on its first pose.
        if (loops && keys.Count > 1 && keys[^1].At < length) keys = [.. keys, (length, keys[0].Pose)];
        times = [.. keys.Select(k => k.At)];
        poses = [.. keys.Select(k => k.Pose)];
        this.loops = loops;
    }

    Vector3[][] FindSlopes() {
        var slopes = new Vector3[times.Length][];
        int last = times.Length - 1;
        for (int i = 0; i <= last; i++) {
            int before = i > 0 ? i - 1 : loops ? last - 1 : -1, after = i < last ? i + 1 : loops ? 1 : -1;
            slopes[i] = new Vector3[poses[i].Angles.Length + 1];
            if (before < 0 || after < 0 || last == 0) continue;
            float left = i > 0 ? times[i] - times[i - 1] : times[last] - times[last - 1], right = i < last ? times[i + 1] - times[i] : times[1] - times[0];
            for (int j = 0; j < slopes[i].Length; j++) slopes[i][j] = Slope((Part(i, j) - Part(before, j)) / left, (Part(after, j) - Part(i, j)) / right);
        }
        return slopes;
    }

    public void Sample(float time, Pose into) {
        int next = 1;
        while (next < times.Length && times[next] <= time) next++;
        if (next >= times.Length || time <= times[0]) {
            into.Take(poses[time <= times[0] ? 0 : ^1]);
            return;
        }
        slopes ??= FindSlopes();
        float length = times[next] - times[next - 1], s = (time - times[next - 1]) / length, s2 = s * s, s3 = s2 * s;
        float a = 2 * s3 - 3 * s2 + 1, b = (s3 - 2 * s2 + s) * length, c = 1 - a, d = (s3 - s2) * length;
        ReadOnlySpan<Vector3> from = poses[next - 1].Angles, to = poses[next].Angles, leaving = slopes[next - 1], coming = slopes[next];
        var angles = into.Changing;
        for (int j = 0; j < angles.Length; j++) angles[j] = a * from[j] + b * leaving[j] + c * to[j] + d * coming[j];
        into.Lies = a * poses[next - 1].Lies + c * poses[next].Lies;
        into.Root = a * poses[next - 1].Root + b * leaving[^1] + c * poses[next].Root + d * coming[^1];
    }

    Vector3 Part(int key, int joint) => joint < poses[key].Angles.Length ? poses[key].Angles[joint] : poses[key].Root;

    /// <summary>The slope at a key: level where the way turns, else between both sides, nearer the slower.</summary>
    static Vector3 Slope(Vector3 before, Vector3 after) => new(Slope(before.X, after.X), Slope(before.Y, after.Y), Slope(before.Z, after.Z));
    static float Slope(float before, float after) => before * after <= 0 ? 0 : 2 * before * after / (before + after);
}
