using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>Key poses over time, joined by smooth curves that never swing beyond the poses.</summary>
sealed class PoseTrack {
    readonly float[] times;
    readonly Pose[] poses;
    readonly bool loops;
    /// <summary>
    /// How fast each angle changes at each key pose. Calculated on first use, because most tracks are never used.
    /// </summary>
    Pose[]? slopes;

    public PoseTrack(IReadOnlyList<(float At, Pose Pose)> keys, float length, bool loops) {
        // A loop ends with its first pose, so that it repeats without a jump.
        if (loops && keys.Count > 1 && keys[^1].At < length) keys = [.. keys, (length, keys[0].Pose)];
        times = [.. keys.Select(k => k.At)];
        poses = [.. keys.Select(k => k.Pose)];
        this.loops = loops;
    }

    Pose[] FindSlopes() {
        var slopes = new Pose[times.Length];
        int last = times.Length - 1;
        for (int i = 0; i <= last; i++) {
            slopes[i] = new(poses[i].Skeleton);
            int before = i - 1;
            int after = i + 1;
            // The first and the last pose of a loop are the same.
            if (loops && i == 0) before = last - 1;
            if (loops && i == last) after = 1;
            if (before < 0 || after > last) continue;
            float left = i > 0 ? times[i] - times[i - 1] : times[last] - times[last - 1];
            float right = i < last ? times[i + 1] - times[i] : times[1] - times[0];
            Pose from = poses[before];
            Pose here = poses[i];
            Pose to = poses[after];
            for (int j = 0; j < here.Angles.Length; j++) {
                var slopeBefore = (here.Angles[j] - from.Angles[j]) / left;
                var slopeAfter = (to.Angles[j] - here.Angles[j]) / right;
                slopes[i].Changing[j] = Slope(slopeBefore, slopeAfter);
            }
            slopes[i].Root = Slope((here.Root - from.Root) / left, (to.Root - here.Root) / right);
        }
        return slopes;
    }

    public void Sample(float time, Pose into) {
        int next = 1;
        while (next < times.Length && times[next] <= time) next++;
        if (next >= times.Length || time <= times[0]) {
            into.CopyFrom(poses[time <= times[0] ? 0 : ^1]);
            return;
        }

        slopes ??= FindSlopes();
        float length = times[next] - times[next - 1];
        // The weights of both poses and of their slopes, on a cubic curve from one to the other.
        float s = (time - times[next - 1]) / length;
        float s2 = s * s;
        float s3 = s2 * s;
        float a = 2 * s3 - 3 * s2 + 1;
        float b = (s3 - 2 * s2 + s) * length;
        float c = 1 - a;
        float d = (s3 - s2) * length;

        ReadOnlySpan<Vector<float>> from = poses[next - 1].Numbers;
        ReadOnlySpan<Vector<float>> leaving = slopes[next - 1].Numbers;
        ReadOnlySpan<Vector<float>> to = poses[next].Numbers;
        ReadOnlySpan<Vector<float>> coming = slopes[next].Numbers;
        var numbers = into.Numbers;
        for (int i = 0; i < numbers.Length; i++) numbers[i] = a * from[i] + b * leaving[i] + c * to[i] + d * coming[i];
    }

    /// <summary>
    /// The slope at a key pose: 0 where the movement turns back, otherwise between those on both
    /// sides, nearer the smaller.
    /// </summary>
    static Vector3 Slope(Vector3 before, Vector3 after) =>
        new(Slope(before.X, after.X), Slope(before.Y, after.Y), Slope(before.Z, after.Z));
    static float Slope(float before, float after) => before * after <= 0 ? 0 : 2 * before * after / (before + after);
}
