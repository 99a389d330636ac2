using System.Numerics;

namespace OrvoFootball.Engine;

// Hands and eyes: where they go beyond what the clip says, such as to a ball or to another man.
public sealed partial class Animator {
    static readonly Vector3 Palm = new(0, -0.05f, 0);

    /// <summary>
    /// The point in the world where his hands will meet the ball. Code may set it again in each step until the ball
    /// arrives. Since he keeps running, it may be far ahead of him at first. After the ball has arrived, the point
    /// moves with him. The end of the catch clears it.
    /// </summary>
    public Vector3? Reach { get; set; }
    /// <summary>
    /// Seconds until the ball arrives: hands wait for a late ball and hurry for an early one. If
    /// null, the clip sets the time.
    /// </summary>
    public float? SecondsToBall { get; set; }
    public LookAt LookAt { get; } = new();

    /// <summary>
    /// <see cref="Reach"/>, relative to where he will stand at the catch: as expected in this
    /// step, and in the last one.
    /// </summary>
    Vector3 reachTarget, reachTargetBefore;
    bool isReaching;

    void StepReach() {
        reachTargetBefore = reachTarget;
        float rest = SecondsToBall ?? clip.Meets - stateTime;
        if (rest < 0 && isReaching || Reach is not { } ball) return;
        var way = ball - Root.Position - smoothVelocity * MathF.Max(rest, 0);
        reachTarget = Vector3.Transform(way, Quaternion.Inverse(Root.Rotation)) / Height;
        if (!isReaching) reachTargetBefore = reachTarget;
        isReaching = true;
    }

    /// <summary>
    /// How many seconds the poses of a catch advance in a step, so that the hands arrive with the ball.
    /// </summary>
    float PaceCatch(float seconds) {
        const float fastestPace = 2;
        if (SecondsToBall is not { } rest) return seconds;
        SecondsToBall = rest - seconds;
        float own = MathF.Max(0, clip.Meets - phase);
        if (rest > seconds) return MathF.Min(own / rest, fastestPace) * seconds;
        float caughtUp = own > 0 ? MathF.Min(own, fastestPace * seconds) : 0;
        return MathF.Max(caughtUp, seconds);
    }

    /// <summary>
    /// Position of his hands between the clip's pose (0) and the clip's target, such as the ball (1).
    /// </summary>
    float HandsWeight(float share) {
        if (clip.Hands is not { } hands) return 0;
        bool hasTarget = hands.Joint < 0 ? isReaching : Partner is not null;
        if (!hasTarget) return 0;
        float at = phase - (1 - share) * phaseAdvance;
        return hands.Share[clip.Loops ? TimeInLoop(at) : at];
    }

    void MoveHands(Figure figure, float weight, float share) {
        var hands = clip.Hands!;
        var point = hands.Joint < 0
            ? Vector3.Lerp(reachTargetBefore, reachTarget, share)
            : PartnerJoint(hands.Joint, share);
        var level = point with { Y = 0 };
        if (hands.Distance > 0 && level.LengthSquared() > 1e-6f) point -= Vector3.Normalize(level) * hands.Distance;

        // He doesn't stretch for what is still far away, nor for a man who is past him.
        const float nearReach = 0.68f, farReach = 0.88f, waitingReach = 0.42f;
        var chest = figure.Bones[motions.Chest];
        var to = point - chest.Position;
        float length = to.Length();
        float farShare = Math.Clamp((length - nearReach) / (farReach - nearReach), 0, 1);
        if (hands.Joint >= 0) {
            float ahead = Vector3.Dot(Vector3.Transform(Vector3.UnitZ, chest.Turn), to);
            weight *= (1 - farShare) * Math.Clamp(ahead / 0.1f + 0.5f, 0, 1);
        }
        if (weight <= 0) return;
        if (hands.Joint < 0) {
            // The hands point to a ball that is coming, and meet it when it arrives.
            if (farShare > 0) point = chest.Position + to * ((length + (waitingReach - length) * farShare) / length);
            TurnTrunk(figure, point, weight);
            Stretch(figure, point, weight);
        }

        var apart = Vector3.Cross(Vector3.UnitY, point - figure.Bones[motions.Chest].Position);
        if (apart.LengthSquared() > 1e-6f) apart = Vector3.Normalize(apart) * hands.Apart;
        if (hands.Side >= 0) figure.Reach(motions.RightHand, Palm, point + apart, weight);
        if (hands.Side <= 0) figure.Reach(motions.LeftHand, Palm, point - apart, weight);
    }

    /// <summary>Puts his hands on his partner, and keeps them there as far as his arms reach.</summary>
    void HoldPartner(float share) {
        const float nearReach = 0.42f, farReach = 0.62f, mostDegreesBehind = 60;
        if (Partner is not { } man || !man.Root.IsActiveInTree) return;
        foreach (var grip in clip.Grips) {
            if (!AreMet(grip.If)) continue;
            man.PoseAllButArms(share);
            Vector3 OnPartner(Vector3 at) => ToOwnCoordinates(man, man.figure.Bones[grip.Joint].At(at), share);
            var chest = figure.Bones[motions.Chest];
            var way = OnPartner(grip.Place with { X = 0 }) - chest.Position;
            // He doesn't reach for a man who is far away or beside him, and has to face him first.
            float nearShare = Math.Clamp((farReach - way.Length()) / (farReach - nearReach), 0, 1);
            float turnedShare = MathF.Max(0, 1 - MathF.Abs(lastTurn.Behind) / mostDegreesBehind);
            float ahead = Vector3.Dot(Vector3.Transform(Vector3.UnitZ, chest.Turn), way);
            float weight = nearShare * turnedShare * Math.Clamp(ahead / 0.1f, 0, 1);
            handsOnPartner.MoveToward(new(weight), clip == drawnClip ? sinceDrawn : 0, settleSeconds: 0.08f);
            if (handsOnPartner.Now.X <= 0.01f) return;

            figure.Reach(motions.RightHand, Palm, OnPartner(grip.Place), handsOnPartner.Now.X);
            figure.Reach(motions.LeftHand, Palm, OnPartner(grip.Place * new Vector3(-1, 1, 1)), handsOnPartner.Now.X);
            return;
        }
    }

    /// <summary>Position of one of the partner's joints, relative to this man.</summary>
    Vector3 PartnerJoint(int joint, float share) {
        Partner!.MakePose(scratchPose, share);
        partnerFigure.SetPose(scratchPose, joint);
        return ToOwnCoordinates(Partner, partnerFigure.Bones[joint].Position, share);
    }

    /// <summary>Converts a position relative to another man to one relative to this man.</summary>
    Vector3 ToOwnCoordinates(Animator man, Vector3 at, float share) {
        var (there, itsTurn) = man.Root.At(world.Clock, share);
        var (place, turn) = Root.At(world.Clock, share);
        var way = there + Vector3.Transform(at * man.Height, itsTurn) - place;
        return Vector3.Transform(way, Quaternion.Inverse(turn)) / Height;
    }

    /// <summary>Turns his shoulders toward a point beside or behind him.</summary>
    void TurnTrunk(Figure figure, Vector3 point, float weight) {
        const float radiansWithoutTurn = 0.6f, mostRadians = 1.4f;
        var chest = figure.Bones[motions.Chest];
        Vector3 way = point - chest.Position;
        Vector3 ahead = Vector3.Transform(Vector3.UnitZ, chest.Turn);
        float beside = MathF.IEEERemainder(MathF.Atan2(way.X, way.Z) - MathF.Atan2(ahead.X, ahead.Z), 2 * MathF.PI);
        float angle = MathF.CopySign(Math.Clamp(MathF.Abs(beside) - radiansWithoutTurn, 0, mostRadians), beside);
        // For a ball above his head he needs no turn.
        float far = Math.Clamp((MathF.Sqrt(way.X * way.X + way.Z * way.Z) - 0.08f) / 0.15f, 0, 1);
        var half = Quaternion.CreateFromAxisAngle(Vector3.UnitY, angle * far * weight / 2);
        figure.Rotate(motions.Spine, half);
        figure.Rotate(motions.Chest, half);
    }

    /// <summary>
    /// If his arms are too short to reach a point, bends his trunk toward it. If that is not enough,
    /// lifts him off the ground.
    /// </summary>
    void Stretch(Figure figure, Vector3 point, float weight) {
        const float armLength = 0.33f, mostBendRadians = 1.05f, mostLift = 0.2f;
        var waist = figure.Bones[motions.Spine].Position;
        if (MissingLength(out var shoulders) <= 0) return;
        var bend = Engine.Figure.RotationBetween(shoulders - waist, point - waist);
        float angle = 2 * MathF.Acos(Math.Clamp(bend.W, -1, 1));
        float wanted = MissingLength(out _) / Vector3.Distance(waist, shoulders);
        if (angle > 0.01f) {
            float share = MathF.Min(1, MathF.Min(wanted, mostBendRadians) / angle) * weight;
            figure.Rotate(motions.Spine, Quaternion.Slerp(Quaternion.Identity, bend, share));
        }
        if (MissingLength(out shoulders) <= 0) return;

        // A jump only makes up for missing height, not for distance to the side.
        float aside = MathF.Min(Vector2.Distance(new(point.X, point.Z), new(shoulders.X, shoulders.Z)), armLength);
        float missingHeight = point.Y - shoulders.Y - MathF.Sqrt(armLength * armLength - aside * aside);
        figure.Lift(Math.Clamp(missingHeight, 0, mostLift) * weight);

        float MissingLength(out Vector3 shoulders) {
            shoulders = (figure.Bones[motions.RightArm].Position + figure.Bones[motions.LeftArm].Position) / 2;
            return Vector3.Distance(shoulders, point) - armLength;
        }
    }
}
