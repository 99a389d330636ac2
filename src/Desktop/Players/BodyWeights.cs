using System.Runtime.CompilerServices;

namespace OrvoFootball.Desktop;

/// <summary>
/// Bones that a point of the body's right half follows, and how much it follows each. At a joint, this passes from
/// parent to helper bone to child.
/// </summary>
sealed class BodyWeights(RestPose restPose) {
    readonly int hips = restPose.Number("Hips");
    readonly int spine = restPose.Number("Spine");
    readonly int chest = restPose.Number("Chest");
    readonly int neck = restPose.Number("Neck");
    readonly int head = restPose.Number("Head");
    readonly int clavicle = restPose.Number("ClavicleR");
    readonly int shoulderHalf = restPose.Number("ShoulderHalfR");
    readonly int upperArm = restPose.Number("UpperArmR");
    readonly int elbowHalf = restPose.Number("ElbowHalfR");
    readonly int forearm = restPose.Number("ForearmR");
    readonly int hand = restPose.Number("HandR");
    readonly int fingers = restPose.Number("FingersR");
    readonly int tips = restPose.Number("FingerTipsR");
    readonly int hipHalf = restPose.Number("HipHalfR");
    readonly int thigh = restPose.Number("ThighR");
    readonly int kneeHalf = restPose.Number("KneeHalfR");
    readonly int shin = restPose.Number("ShinR");
    readonly int foot = restPose.Number("FootR");

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static float SmoothStep(float from, float to, float x) {
        x = Math.Clamp((x - from) / (to - from), 0, 1);
        return x * x * (3 - 2 * x);
    }

    float[] OnlyBone(int bone) {
        float[] weights = new float[restPose.Count];
        weights[bone] = 1;
        return weights;
    }

    static float[] Mix(float[] a, float[] b, float share) => [.. a.Zip(b, (x, y) => x + (y - x) * share)];

    /// <summary>
    /// Weights of a point at a joint. At 0 it follows the parent alone, at 0.5 the helper bone, and at 1 the child.
    /// </summary>
    float[] WeightsAtJoint(float[] parent, int helper, int child, float beyond) {
        beyond = Math.Clamp(beyond, 0, 1);
        return beyond < 0.5f
            ? Mix(parent, OnlyBone(helper), 2 * beyond)
            : Mix(OnlyBone(helper), OnlyBone(child), 2 * beyond - 1);
    }

    /// <summary>Distance of a point along a bone, in thousandths of a unit.</summary>
    internal float DistanceAlong(int bone, Vector3 p) =>
        -Vector3.Transform(p - restPose[bone].Position, Quaternion.Inverse(restPose[bone].Turn)).Y;
    internal float AlongArm(Vector3 p) => DistanceAlong(upperArm, p);

    internal float[] Trunk(Vector3 p) {
        var belly = Mix(OnlyBone(hips), OnlyBone(spine), SmoothStep(555, 625, p.Y));
        var low = Mix(belly, OnlyBone(chest), SmoothStep(655, 745, p.Y));
        return Mix(low, OnlyBone(clavicle), 0.8f * SmoothStep(50, 100, p.X) * SmoothStep(745, 800, p.Y));
    }

    internal float[] Jersey(Vector3 p) =>
        WeightsAtJoint(Trunk(p), shoulderHalf, upperArm, SmoothStep(95, 210, p.X) * SmoothStep(700, 780, p.Y));

    /// <summary>
    /// The armpit hardly follows the arm, and the cloth below it only slowly more, or a spike would hang under a raised
    /// arm. The hem follows fully. <paramref name="downSleeve"/> is 0 at the armhole and 100 at the hem.
    /// </summary>
    internal float[] Sleeve(Vector3 p, float angle, float downSleeve) {
        float above = 0.24f + 0.0105f * downSleeve;
        float below = 0.05f + 0.95f * MathF.Pow(downSleeve / 100, 1.7f);
        return WeightsAtJoint(Trunk(p), shoulderHalf, upperArm, float.Lerp(above, below, (1 + MathF.Cos(angle)) / 2));
    }

    internal float[] Leg(Vector3 p) {
        float along = DistanceAlong(thigh, p);
        if (along > 150) return Shin(p);
        float behind = SmoothStep(10, -50, p.Z);
        var right = WeightsAtJoint(OnlyBone(hips), hipHalf, thigh, (along + 45 + 20 * behind) / (100 + 55 * behind));
        // Where the legs meet, both thighs pull at the cloth. Farther down, each moves only its own.
        float[] left = new float[right.Length];
        for (int i = 0; i < left.Length; i++) left[restPose.Twins[i]] = right[i];
        if (p.X < 0.01f) return Mix(right, left, 0.5f);
        return Mix(right, left, (0.5f - 0.5f * SmoothStep(0, 30, p.X)) * (1 - SmoothStep(55, 105, along)));
    }

    internal float[] Shin(Vector3 p) =>
        WeightsAtJoint(OnlyBone(thigh), kneeHalf, shin, SmoothStep(-36, 36, DistanceAlong(shin, p)));
    internal float[] Arm(Vector3 p) =>
        WeightsAtJoint(OnlyBone(upperArm), elbowHalf, forearm, SmoothStep(-30, 30, DistanceAlong(forearm, p)));
    internal float[] Palm(Vector3 p) => OnlyBone(hand);
    internal float[] FingerMiddle(Vector3 p) => Mix(OnlyBone(fingers), OnlyBone(tips), 0.5f);
    internal float[] FingerEnd(Vector3 p) => OnlyBone(tips);
    internal float[] Neck(Vector3 p) {
        var low = Mix(OnlyBone(chest), OnlyBone(neck), SmoothStep(815, 845, p.Y));
        return Mix(low, OnlyBone(head), SmoothStep(845, 875, p.Y));
    }
    internal float[] Shoe(Vector3 p) => OnlyBone(foot);
    internal float[] Head(Vector3 p) => OnlyBone(head);
}
