using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>What hands and eyes go to beside what the clip says: a ball, another man.</summary>
public sealed partial class Animator {
    static readonly Vector3 Palm = new(0, -0.05f, 0);

    /// <summary>
    /// Where the hands reach for, in the world, while a clip lets them: where they will meet the ball. The ball's own place will do, less smoothly.
    /// </summary>
    public Vector3? Reach { get; set; }
    public LookAt LookAt { get; } = new();

    void UseHands(float share) {
        if (clip.Hands is not { } hands) return;
        float weight = hands.Share[time - (1 - share) * World.StepSeconds];
        if (weight <= 0 || (hands.Joint < 0 ? Reach : PartnerJoint(hands.Joint, share)) is not { } goal) return;
        var (place, turn) = Root.At(world.Clock, share);
        var point = Vector3.Transform(goal - place, Quaternion.Inverse(turn));
        var ahead = point with { Y = 0 };
        if (hands.Distance > 0 && ahead.LengthSquared() > 1e-6f) point -= Vector3.Normalize(ahead) * hands.Distance;
        // Nobody stretches for what is still far away, or for a man who is past him.
        const float near = 0.68f, far = 0.88f, held = 0.42f;
        var chest = figure.Bones[motions.Chest];
        var to = point - chest.Position;
        float length = to.Length(), isFar = Math.Clamp((length - near) / (far - near), 0, 1);
        if (hands.Joint >= 0) weight *= (1 - isFar) * Math.Clamp(Vector3.Dot(Vector3.Transform(Vector3.UnitZ, chest.Turn), to) / 0.1f + 0.5f, 0, 1);
        if (weight <= 0) return;
        if (hands.Joint < 0) {
            // The hands show to a ball that comes, and meet it when it is there.
            if (isFar > 0) point = chest.Position + to * ((length + (held - length) * isFar) / length);
            TurnTrunk(point, weight);
            Stretch(point, weight);
        }
        var apart = Vector3.Cross(Vector3.UnitY, point - figure.Bones[motions.Chest].Position);
        if (apart.LengthSquared() > 1e-6f) apart = Vector3.Normalize(apart) * hands.Apart;
        if (hands.Side >= 0) figure.Reach(motions.RightHand, Palm, point + apart, weight);
        if (hands.Side <= 0) figure.Reach(motions.LeftHand, Palm, point - apart, weight);
    }

    Vector3? PartnerJoint(int joint, float share) {
        if (Partner is null) return null;
        Partner.Shape(above, share);
        other.Take(above);
        var (place, turn) = Partner.Root.At(world.Clock, share);
        return place + Vector3.Transform(other.Bones[joint].Position, turn);
    }

    /// <summary>Turns his shoulders to what is beside or behind him.</summary>
    void TurnTrunk(Vector3 point, float weight) {
        const float reach = 0.6f, most = 1.4f;
        var chest = figure.Bones[motions.Chest];
        Vector3 way = point - chest.Position, ahead = Vector3.Transform(Vector3.UnitZ, chest.Turn);
        float beside = MathF.IEEERemainder(MathF.Atan2(way.X, way.Z) - MathF.Atan2(ahead.X, ahead.Z), 2 * MathF.PI);
        float angle = MathF.CopySign(Math.Clamp(MathF.Abs(beside) - reach, 0, most), beside);
        // For what is above his head he need not turn.
        float far = Math.Clamp((MathF.Sqrt(way.X * way.X + way.Z * way.Z) - 0.08f) / 0.15f, 0, 1);
        figure.Rotate(motions.Spine, Quaternion.CreateFromAxisAngle(Vector3.UnitY, angle * far * weight));
    }

    /// <summary>Brings him nearer where his arms are too short: first the trunk bends, and then he leaves the grass.</summary>
    void Stretch(Vector3 point, float weight) {
        const float arms = 0.33f, mostBend = 1.05f, mostLift = 0.2f;
        var waist = figure.Bones[motions.Spine].Position;
        if (Missing(out var shoulders) <= 0) return;
        var bend = Engine.Figure.Between(shoulders - waist, point - waist);
        float angle = 2 * MathF.Acos(Math.Clamp(bend.W, -1, 1)), wanted = Missing(out _) / Vector3.Distance(waist, shoulders);
        if (angle > 0.01f) figure.Rotate(motions.Spine, Quaternion.Slerp(Quaternion.Identity, bend, MathF.Min(1, MathF.Min(wanted, mostBend) / angle) * weight));
        if (Missing(out shoulders) <= 0) return;
        // A leap helps only upwards.
        float aside = MathF.Min(Vector2.Distance(new(point.X, point.Z), new(shoulders.X, shoulders.Z)), arms);
        figure.Lift(Math.Clamp(point.Y - shoulders.Y - MathF.Sqrt(arms * arms - aside * aside), 0, mostLift) * weight);

        float Missing(out Vector3 shoulders) {
            shoulders = (figure.Bones[motions.RightArm].Position + figure.Bones[motions.LeftArm].Position) / 2;
            return Vector3.Distance(shoulders, point) - arms;
        }
    }

    void TurnHead(float share) {
        if (LookAt.Weight <= 0 || LookAt.Target is not { } target) return;
        var (place, turn) = Root.At(world.Clock, share);
        var eyes = figure.Bones[motions.Head];
        var way = Vector3.Transform(target.Position - place, Quaternion.Inverse(turn)) - eyes.Position;
        var between = Engine.Figure.Between(Vector3.Transform(Vector3.UnitZ, eyes.Turn), way);
        // A neck turns 70 degrees at most.
        float angle = 2 * MathF.Acos(Math.Clamp(MathF.Abs(between.W), 0, 1)) * 180 / MathF.PI;
        figure.Rotate(motions.Head, Quaternion.Slerp(Quaternion.Identity, between, Math.Clamp(LookAt.Weight, 0, 1) * MathF.Min(1, 70 / MathF.Max(angle, 1))));
    }
}
