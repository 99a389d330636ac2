using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>Poses the body: one matrix for each joint and each helper bone.</summary>
sealed class Skin {
    readonly RestPose restPose;
    readonly Matrix4x4[] toJointSpace;
    readonly Bone[] posed;
    readonly float[] boneStretch;
    readonly float[] girthShares;
    readonly Side right, left;
    readonly int hips, spine, chest;

    readonly record struct Side(int Clavicle, int UpperArm, int Forearm, int Hand, int Fingers, int Thigh, int Shin,
        int Foot, int ShoulderHalf, int ElbowHalf, int HipHalf, int KneeHalf, int FingerTips, float Sign);

    internal Skin(RestPose restPose) {
        this.restPose = restPose;
        posed = new Bone[restPose.Count];
        boneStretch = new float[restPose.Count];
        girthShares = new float[restPose.Count];
        toJointSpace = new Matrix4x4[restPose.Count];
        for (int i = 0; i < toJointSpace.Length; i++) {
            toJointSpace[i] = Matrix4x4.CreateTranslation(-restPose[i].Position / 1000)
                * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(restPose[i].Turn));
        }
        hips = restPose.Number("Hips");
        spine = restPose.Number("Spine");
        chest = restPose.Number("Chest");
        right = SideOf("R", 1);
        left = SideOf("L", -1);

        // How much each bone widens with a man's girth. Feet, hands and head don't.
        girthShares[hips] = 1.05f;
        girthShares[spine] = 1.05f;
        girthShares[chest] = 0.8f;
        foreach (var side in (ReadOnlySpan<Side>)[right, left]) {
            girthShares[side.Thigh] = 0.9f;
            girthShares[side.HipHalf] = 0.9f;
            girthShares[side.Clavicle] = 0.7f;
            girthShares[side.ShoulderHalf] = 0.7f;
            girthShares[side.UpperArm] = 0.7f;
            girthShares[side.ElbowHalf] = 0.7f;
            girthShares[side.Forearm] = 0.7f;
            girthShares[side.Shin] = 0.6f;
            girthShares[side.KneeHalf] = 0.6f;
        }
    }

    Side SideOf(string side, float sign) {
        int Number(string name) => restPose.Number(name + side);
        return new(Number("Clavicle"), Number("UpperArm"), Number("Forearm"), Number("Hand"), Number("Fingers"),
            Number("Thigh"), Number("Shin"), Number("Foot"), Number("ShoulderHalf"), Number("ElbowHalf"),
            Number("HipHalf"), Number("KneeHalf"), Number("FingerTips"), sign);
    }

    internal int Count => restPose.Count;

    /// <summary>
    /// Writes the matrices that bring the body into its pose on the field: columns first, for the drawing library.
    /// </summary>
    internal void Pose(Figure figure, in Build build, Vector3 position, Quaternion rotation, Span<Matrix4x4> into) {
        figure.Bones.CopyTo(posed);
        boneStretch.AsSpan().Fill(1);
        Widen(build.Girth);
        Bend(right);
        Bend(left);
        var place = Matrix4x4.CreateScale(build.Height) * Matrix4x4.CreateFromQuaternion(rotation)
            * Matrix4x4.CreateTranslation(position);
        for (int i = 0; i < posed.Length; i++) {
            float wide = 1 + girthShares[i] * build.Girth;
            // Bellies grow forward most.
            float deep = i == spine && build.Girth > 0 ? wide + 0.35f * build.Girth : wide;
            into[i] = Matrix4x4.Transpose(toJointSpace[i]
                * Matrix4x4.CreateScale(new Vector3(wide, boneStretch[i], deep))
                * Matrix4x4.CreateFromQuaternion(posed[i].Turn)
                * Matrix4x4.CreateTranslation(posed[i].Position)
                * place);
        }
    }

    /// <summary>Shoulders and hips of heavy men are farther apart.</summary>
    void Widen(float girth) {
        foreach (var side in (ReadOnlySpan<Side>)[right, left]) {
            var shoulder = Vector3.Transform(new(side.Sign * 0.092f * girth, 0, 0), posed[chest].Turn);
            foreach (int i in (ReadOnlySpan<int>)[side.UpperArm, side.Forearm, side.Hand, side.Fingers])
                posed[i].Position += shoulder;
            var hip = Vector3.Transform(new(side.Sign * 0.04f * girth, 0, 0), posed[hips].Turn);
            foreach (int i in (ReadOnlySpan<int>)[side.Thigh, side.Shin, side.Foot]) posed[i].Position += hip;
        }
    }

    void Bend(in Side side) {
        LiftShoulder(side);
        Quaternion chestTurn = posed[chest].Turn;
        Quaternion hipTurn = posed[hips].Turn;
        Quaternion thigh = posed[side.Thigh].Turn;
        Quaternion arm = posed[side.UpperArm].Turn;
        Quaternion forearm = posed[side.Forearm].Turn;
        posed[side.ShoulderHalf] = posed[side.UpperArm] with {
            Turn = chestTurn * Halfway(restPose.Turns[side.UpperArm], Quaternion.Inverse(chestTurn) * arm)
        };

        // Cloth does not bend at a single point: the helper bone at the hip cuts the corner, or pants would fold.
        var corner = Vector3.Transform(Vector3.UnitY, hipTurn) - Vector3.Transform(Vector3.UnitY, thigh);
        posed[side.HipHalf] = new(posed[side.Thigh].Position + 0.020f * corner,
            hipTurn * Halfway(restPose.Turns[side.Thigh], Quaternion.Inverse(hipTurn) * thigh));
        posed[side.KneeHalf] = posed[side.Shin] with {
            Turn = thigh * Halfway(Quaternion.Identity, Quaternion.Inverse(thigh) * posed[side.Shin].Turn)
        };

        // The upper arm's skin takes half of the forearm's twist: that way the elbow is wrung least.
        var elbow = Quaternion.Inverse(arm) * forearm;
        var twist = new Quaternion(0, elbow.Y, 0, elbow.W);
        twist = twist.LengthSquared() < 1e-6f ? Quaternion.Identity : Quaternion.Normalize(twist);
        posed[side.ElbowHalf] = posed[side.Forearm] with {
            Turn = arm * twist * Halfway(Quaternion.Identity, Quaternion.Inverse(twist) * elbow)
        };
        posed[side.UpperArm].Turn = arm * Halfway(Quaternion.Identity, twist);

        var fingers = posed[side.Fingers];
        var curl = Quaternion.Inverse(posed[side.Hand].Turn) * fingers.Turn;
        posed[side.FingerTips] = new(fingers.At(new(0, -0.024f, 0)), fingers.Turn * curl);
    }

    /// <summary>
    /// The collarbone follows the arm, up and forward. Hands stay where the rules have them, so the arm gets shorter.
    /// </summary>
    void LiftShoulder(in Side side) {
        var trunk = posed[chest].Turn;
        var armDirection = Vector3.Transform(-Vector3.UnitY, Quaternion.Inverse(trunk) * posed[side.UpperArm].Turn);
        float rise = Math.Clamp((armDirection.Y + 0.35f) / 1.35f, 0, 1);
        float lift = 32 * rise * rise * (3 - 2 * rise);
        float ahead = 26 * MathF.Max(0, armDirection.Z) * (1 - MathF.Max(0, armDirection.Y));
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, -side.Sign * ahead * MathF.PI / 180)
            * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, side.Sign * lift * MathF.PI / 180);

        Bone clavicle = posed[side.Clavicle];
        Bone shoulder = posed[side.UpperArm];
        Bone elbow = posed[side.Forearm];
        Bone hand = posed[side.Hand];
        posed[side.Clavicle].Turn = trunk * turn * Quaternion.Inverse(trunk) * clavicle.Turn;
        var moved = Vector3.Transform(shoulder.Position - clavicle.Position, trunk * turn * Quaternion.Inverse(trunk))
            + clavicle.Position - shoulder.Position;
        float upperLength = Vector3.Distance(shoulder.Position, elbow.Position);
        float lowerLength = Vector3.Distance(elbow.Position, hand.Position);
        posed[side.UpperArm].Position += moved;
        posed[side.Forearm].Position += moved * lowerLength / (upperLength + lowerLength);
        boneStretch[side.UpperArm] = Aim(ref posed[side.UpperArm], elbow.Position - shoulder.Position,
            posed[side.Forearm].Position);
        boneStretch[side.Forearm] = Aim(ref posed[side.Forearm], hand.Position - elbow.Position, hand.Position);
        boneStretch[side.ElbowHalf] = (boneStretch[side.UpperArm] + boneStretch[side.Forearm]) / 2;
    }

    /// <summary>Points a bone at its new end, and returns how many times longer it has to be.</summary>
    static float Aim(ref Bone bone, Vector3 before, Vector3 end) {
        var after = end - bone.Position;
        bone.Turn = Figure.RotationBetween(before, after) * bone.Turn;
        return after.Length() / before.Length();
    }

    static Quaternion Halfway(Quaternion a, Quaternion b) => Quaternion.Slerp(a, b, 0.5f);
}
