using System.Numerics;

namespace OrvoFootball.Engine;

// The body as the window draws it, beyond what the rules know: feet don't slide, men take time to turn, and they don't
// pass through each other.
public sealed partial class Animator {
    /// <summary>
    /// Longest gap between two drawn frames, in seconds, across which movements stay smooth.
    /// After it they start afresh.
    /// </summary>
    const float LongestGap = 0.1f;
    /// <summary>Farther than anybody runs between two drawn frames, in units: the rules have put him there.</summary>
    const float FarthestMove = 0.6f;

    readonly Figure figure;
    readonly Foot[] feet;
    /// <summary>
    /// World positions of the parts of his trunk that others can bump into, not counting any push by others.
    /// </summary>
    readonly Vector3[] trunk;
    /// <summary>
    /// How far others push the drawn man aside, and how far momentum carries him on when his movement suddenly changes.
    /// </summary>
    Soft pushedAside, glide;
    /// <summary>How far his hips sink so that the leg is long enough for a foot that stays behind.</summary>
    Soft hipSink;
    /// <summary>Position of his hands between the clip's pose (0) and their grip on his partner (1).</summary>
    Soft handsOnPartner;
    readonly Limb[] limbs;
    Clip? drawnClip;
    Vector3 lastPlace, lastVelocity;
    /// <summary>
    /// His place and heading by the rules in the last drawn frame, and how far the drawn man still
    /// had to turn, in degrees.
    /// </summary>
    (Vector3 Place, float Heading, float Behind) lastTurn;
    /// <summary>The turn of his head relative to his chest in the last drawn frame.</summary>
    Quaternion neck = Quaternion.Identity;
    (long Step, float Share) trunkMoment = (-1, 0), bodyMoment = (-1, 0), drawnMoment = (-1, 0);
    /// <summary>Seconds between this drawn frame and the last.</summary>
    float sinceDrawn;
    /// <summary>Progress of the current round of steps, 0 to 1. In each round, both feet step once.</summary>
    float stepCycle;

    /// <summary>
    /// A hand or a foot: where it was last drawn (from his spot, along the field's axes), how fast it moved, and how
    /// far it is from where the pose has it.
    /// </summary>
    struct Limb {
        public int Joint;
        public bool IsHand;
        public Vector3 LastDrawn, Velocity;
        public Soft Offset;
        /// <summary>
        /// Relative to the chest: the direction from shoulder to hand, the axis on which the elbow bends, and the place
        /// where the elbow was last drawn.
        /// </summary>
        public Vector3 Line, Hinge, Elbow;
        /// <summary>
        /// Angle by which the elbow lags behind its pose, in radians, around the line from shoulder to hand.
        /// </summary>
        public float Swing;
    }

    /// <summary>The body as it is drawn now, between the last two steps.</summary>
    public Figure Figure() => Draw(world.Clock.StepShare);

    internal Figure Draw(float share) {
        if (drawnMoment == (stepCount, share)) return figure;
        PoseAllButArms(share);
        drawnMoment = bodyMoment;
        HoldPartner(share);
        EaseLimbs(areHands: true, Root.At(world.Clock, share).Rotation);
        bool handsReach = HandsWeight(share) > 0 || clip.Grips.Length > 0;
        foreach (ref var limb in limbs.AsSpan())
            if (limb.IsHand) SwingElbow(ref limb, handsReach || limb.Offset.Now.LengthSquared() > 1e-2f);
        drawnClip = clip;
        return figure;
    }

    /// <summary>Poses all of him but his arms: pushed aside by others, and with his feet on the ground.</summary>
    void PoseAllButArms(float share) {
        if (bodyMoment == (stepCount, share)) return;
        PoseTrunk(share);
        sinceDrawn = (stepCount - bodyMoment.Step + share - bodyMoment.Share) * World.StepSeconds;
        bodyMoment = trunkMoment;
        var (place, turn) = Root.At(world.Clock, share);
        EaseLimbs(areHands: false, turn);
        bool isElsewhere = sinceDrawn > LongestGap || Vector3.Distance(place, lastPlace) > FarthestMove;
        if (isElsewhere) foreach (var foot in feet) foot.StartAfresh();

        Glide(place, sinceDrawn);
        // Pushed gradually, or he would twitch in a crowd. In a firm clip, such as a tackle, he gives way faster.
        pushedAside.MoveToward(PushByOthers(share), sinceDrawn, settleSeconds: clip.IsFirm ? 0.025f : 0.055f);
        var aside = pushedAside.Now + glide.Now;
        if (aside.LengthSquared() > 1e-6f) figure.Move(Vector3.Transform(aside, Quaternion.Inverse(turn)) / Height);

        SetFeet(place, turn, sinceDrawn);
    }

    /// <summary>When the rules suddenly change his movement, the drawn man takes a moment to follow.</summary>
    void Glide(Vector3 place, float seconds) {
        const float farthestGlide = 0.45f, fastestMove = 30;
        var velocity = (place - lastPlace) / seconds;
        if (seconds is <= 0 or > LongestGap || velocity.Length() > fastestMove) {
            glide = default;
            velocity = default;
        } else if (!clip.IsFirm || !MovesNode) {
            // In a firm clip, such as a hit, he stops at once, unless code is still moving him into place.
            glide.Speed += lastVelocity - velocity;
        }
        glide.MoveToward(default, seconds, settleSeconds: 0.14f);
        if (glide.Now.Length() > farthestGlide) glide = default;
        lastPlace = place;
        lastVelocity = velocity;
    }

    /// <summary>
    /// Eases hands into a new clip, for example when they grab a man, and feet into a new place while he lies or gets
    /// up. Otherwise they would jump there.
    /// </summary>
    void EaseLimbs(bool areHands, Quaternion turn) {
        const float easeSeconds = 0.12f, farthestOffset = 0.7f, leastJump = 0.1f;
        bool lies = shownPose.Lies > 0;
        foreach (ref var limb in limbs.AsSpan()) {
            if (limb.IsHand != areHands) continue;
            // Measured along the field's axes, because the rules may have turned him since the last drawn frame.
            var now = Vector3.Transform(figure.Bones[limb.Joint].Position, turn);
            var jump = limb.LastDrawn - now;
            bool isNewPlace = areHands ? clip != drawnClip : lies && (jump - limb.Offset.Now).Length() > leastJump;
            if (isNewPlace) limb.Offset = new() { Now = jump, Speed = limb.Velocity };
            limb.Offset.MoveToward(default, sinceDrawn, easeSeconds);
            if (limb.Offset.Now.Length() > farthestOffset) limb.Offset = default;
            if (limb.Offset.Now.LengthSquared() > 1e-6f) {
                figure.Reach(limb.Joint, default, Vector3.Transform(now + limb.Offset.Now, Quaternion.Inverse(turn)));
                // The way back may lead a hand or a knee through the grass.
                if (lies) figure.LayLimbs();
            }

            now = Vector3.Transform(figure.Bones[limb.Joint].Position, turn);
            limb.Velocity = sinceDrawn > 0 ? (now - limb.LastDrawn) / sinceDrawn : default;
            limb.LastDrawn = now;
        }
    }

    /// <summary>
    /// When a hand passes its own shoulder, the pose suddenly flips the elbow to the other side. Here the elbow takes
    /// the time that an arm needs, and swings around the line from shoulder to hand.
    /// </summary>
    void SwingElbow(ref Limb limb, bool handsReach) {
        const float suddenDegreesPerSecond = 5400;
        const float suddenDegrees = 140;
        const float mostDegreesPerSecond = 900;
        const float mostUnitsPerSecond = 9;
        const float leastArmBend = 0.02f;
        const float radian = MathF.PI / 180;

        int elbow = figure.Skeleton.At(limb.Joint).Parent;
        int shoulder = figure.Skeleton.At(elbow).Parent;
        var fromChest = Quaternion.Inverse(figure.Bones[motions.Chest].Turn);
        var start = figure.Bones[shoulder].Position;
        var direction = Vector3.Normalize(figure.Bones[limb.Joint].Position - start);
        Vector3 line = Vector3.Transform(direction, fromChest);
        Vector3 hinge = Vector3.Transform(Vector3.UnitX, fromChest * figure.Bones[shoulder].Turn);
        Vector3 at = Vector3.Transform(figure.Bones[elbow].Position - start, fromChest);
        Vector3 held = at;
        if (sinceDrawn is <= 0 or > LongestGap) {
            limb.Swing = 0;
        } else {
            // While the line from shoulder to hand hardly turns, the old axis of the elbow is close enough.
            var before = Vector3.Dot(limb.Line, line) > 0.99f
                ? limb.Hinge
                : Vector3.Transform(limb.Hinge, Engine.Figure.RotationBetween(limb.Line, line));
            float jump = AngleAround(line, before, hinge);
            float mostSwing = mostDegreesPerSecond * sinceDrawn * radian;
            if (MathF.Abs(jump) > MathF.Min(suddenDegreesPerSecond * sinceDrawn, suddenDegrees) * radian)
                limb.Swing -= jump;
            if (limb.Swing != 0) {
                limb.Swing = MathF.IEEERemainder(limb.Swing, 2 * MathF.PI);
                limb.Swing -= Math.Clamp(limb.Swing, -mostSwing, mostSwing);
                held = Vector3.Transform(at, Quaternion.CreateFromAxisAngle(line, limb.Swing));
            }
            // With the hand near the shoulder, the line between the two turns quickly. The elbow then stays as close as
            // possible to where it was.
            bool isTooFast = Vector3.Distance(held, limb.Elbow) > mostUnitsPerSecond * sinceDrawn;
            if (handsReach && isTooFast && Vector3.Cross(held, line).Length() > leastArmBend) {
                limb.Swing += AngleAround(line, held, limb.Elbow);
                held = Vector3.Transform(at, Quaternion.CreateFromAxisAngle(line, limb.Swing));
            }
        }

        limb.Line = line;
        limb.Hinge = hinge;
        limb.Elbow = held;
        if (limb.Swing != 0) figure.Rotate(shoulder, Quaternion.CreateFromAxisAngle(direction, limb.Swing));
    }

    /// <summary>The angle from one direction to another around a line, in radians.</summary>
    static float AngleAround(Vector3 line, Vector3 from, Vector3 to) {
        from -= line * Vector3.Dot(from, line);
        return MathF.Atan2(Vector3.Dot(Vector3.Cross(from, to), line), Vector3.Dot(from, to));
    }

    /// <summary>
    /// The rules may turn a man in a single step, even while he is lying down. The drawn man takes the time that a body
    /// needs, and turns as he gets up. Returns how many degrees he still has to turn.
    /// </summary>
    float DegreesBehind(Vector3 place, float heading, float seconds) {
        const float slowestTurnSpeed = 260, fastestTurnSpeed = 640, speedPerDegree = 8;
        const float kneelingHeight = 0.25f, standingHeight = 0.45f;
        float behind = 0;
        if (seconds < LongestGap && Vector3.DistanceSquared(place, lastTurn.Place) < FarthestMove * FarthestMove) {
            behind = MathF.IEEERemainder(lastTurn.Behind + lastTurn.Heading - heading, 360);
            float hipHeight = figure.Bones[0].Position.Y;
            float uprightShare = Math.Clamp((hipHeight - kneelingHeight) / (standingHeight - kneelingHeight), 0, 1);
            float turnSpeed = MathF.Min(slowestTurnSpeed + speedPerDegree * MathF.Abs(behind), fastestTurnSpeed);
            float turn = turnSpeed * uprightShare * seconds;
            behind = MathF.Abs(behind) <= turn ? 0 : behind - MathF.CopySign(turn, behind);
        }
        lastTurn = (place, heading, behind);
        return behind;
    }

    /// <summary>
    /// Puts his feet where they stand. If one stays behind, his hips sink until the leg reaches it, unless he
    /// is on his knees already.
    /// </summary>
    void SetFeet(Vector3 place, Quaternion turn, float seconds) {
        const float deepestSink = 0.1f, leastKneeHeight = 0.08f;
        float room = deepestSink;
        float deep = 0;
        foreach (var foot in feet) room = Math.Clamp(foot.KneeHeight(figure) - leastKneeHeight, 0, room);
        if (clip.Steps is { } rhythm && shownPose.Lies < 0.2f) {
            StepFeet(rhythm, place, turn, seconds);
        } else {
            foreach (var foot in feet) {
                bool isAnyStepping = Array.Exists(feet, other => other.IsStepping);
                // Only a standing man's feet are held in place.
                foot.Hold(figure, place, turn, Height, seconds,
                    sinks: room / deepestSink, holds: shownPose.Lies < 0.5f, canStep: !isAnyStepping);
            }
        }
        foreach (var foot in feet) deep = MathF.Max(deep, foot.NeededSink(figure));
        hipSink.MoveToward(new(0, MathF.Min(deep, room), 0), seconds, settleSeconds: 0.05f);
        if (hipSink.Now.Y > 0) figure.Lift(-hipSink.Now.Y);
        foreach (var foot in feet) foot.Put(figure);
    }

    /// <summary>
    /// Lets his feet step after him in turn. They stand still in between; the faster he goes, the quicker they step.
    /// </summary>
    void StepFeet(Steps rhythm, Vector3 place, Quaternion turn, float seconds) {
        const float stepLength = 0.28f, quickestSeconds = 0.26f;
        // A foot that is farther out of place than a usual step doesn't wait for its turn, or he would do the splits.
        const float mostUrgency = 3.4f;
        float neededSeconds = stepLength / MathF.Max(smoothVelocity.Length(), 0.1f);
        float lasts = Math.Clamp(neededSeconds, quickestSeconds, rhythm.Seconds);
        float before = stepCycle;
        stepCycle = (stepCycle + seconds / lasts) % 1;
        int next = -1;
        if (stepCycle < before) next = 0;
        else if (before < 0.5f && stepCycle >= 0.5f) next = 1;
        if (rhythm.IsMoved) {
            next = feet[0].StepUrgency > feet[1].StepUrgency ? 0 : 1;
            // A foot that is far out of place, for example after a spin, doesn't wait for the other to land.
            if (feet[next].StepUrgency < (feet[1 - next].IsInAir ? 4 : 1)) next = -1;
        } else if (next < 0 && !feet[0].IsInAir && !feet[1].IsInAir) {
            int late = feet[0].StepUrgency > feet[1].StepUrgency ? 0 : 1;
            if (feet[late].StepUrgency > mostUrgency) {
                next = late;
                stepCycle = 0.5f * late;
            }
        }
        for (int i = 0; i < feet.Length; i++)
            feet[i].Step(figure, place, turn, Height, smoothVelocity, lasts, seconds, isNext: i == next);
    }

    void PoseTrunk(float share) {
        const float mostDegreesBehind = 60;
        if (trunkMoment == (stepCount, share)) return;
        float seconds = (stepCount - trunkMoment.Step + share - trunkMoment.Share) * World.StepSeconds;
        trunkMoment = (stepCount, share);
        var (place, turn) = Root.At(world.Clock, share);
        float behind = DegreesBehind(place, Heading(turn), seconds);

        MakePose(shownPose, share);
        // The farther he still has to turn, the less his hands reach for the ball or another man.
        float handsWeight = HandsWeight(share) * MathF.Max(0, 1 - MathF.Abs(behind) / mostDegreesBehind);
        PoseFigure(figure, shownPose, handsWeight, share);
        if (behind != 0) figure.Turn(Yaw(behind));
        TurnHead(place, turn, seconds);
        var parts = motions.Skeleton.Trunk;
        for (int i = 0; i < parts.Length; i++)
            trunk[i] = place + Vector3.Transform(figure.Bones[parts[i].Joint].At(parts[i].Place) * Height, turn);
    }

    /// <summary>
    /// Turns his head to what he watches, as far and as fast as a neck can turn: his eyes may jump from man to man.
    /// </summary>
    void TurnHead(Vector3 place, Quaternion turn, float seconds) {
        const float mostDegreesFromPose = 70, mostDegreesFromChest = 80, mostDegreesPerSecond = 480;
        var chest = figure.Bones[motions.Chest].Turn;
        var head = figure.Bones[motions.Head];
        var goal = head.Turn;
        if (LookAt is { Weight: > 0 and var weight, Target: { } target }) {
            var way = Vector3.Transform(target.Position - place, Quaternion.Inverse(turn)) / Height - head.Position;
            var turnToTarget = Engine.Figure.RotationBetween(Vector3.Transform(Vector3.UnitZ, goal), way);
            goal = LimitTurn(turnToTarget, mostDegreesFromPose, MathF.Min(weight, 1)) * goal;
        }

        goal = Quaternion.Inverse(chest) * goal;
        var face = Vector3.Transform(Vector3.UnitZ, goal);
        float fromChest = float.RadiansToDegrees(MathF.Acos(Math.Clamp(face.Z, -1, 1)));
        if (fromChest > mostDegreesFromChest) {
            var turnBack = Engine.Figure.RotationBetween(face, Vector3.UnitZ);
            goal = LimitTurn(turnBack, fromChest - mostDegreesFromChest) * goal;
        }

        neck = seconds is > 0 and < LongestGap
            ? LimitTurn(goal * Quaternion.Inverse(neck), mostDegreesPerSecond * seconds) * neck
            : goal;
        figure.Rotate(motions.Head, chest * neck * Quaternion.Inverse(head.Turn));
    }

    /// <summary>A share of a turn, but no more than <paramref name="most"/> degrees.</summary>
    static Quaternion LimitTurn(Quaternion turn, float most, float share = 1) {
        float angle = float.RadiansToDegrees(2 * MathF.Acos(Math.Clamp(MathF.Abs(turn.W), 0, 1)));
        share *= MathF.Min(1, most / MathF.Max(angle, 1));
        return share >= 1 ? turn : Quaternion.Slerp(Quaternion.Identity, turn, share);
    }

    /// <summary>
    /// How far he is pushed away from men whose bodies overlap his, in units. Each of the two moves half the
    /// distance, until they only touch.
    /// </summary>
    Vector3 PushByOthers(float share) {
        const float pushRadius = 0.9f, mostPush = 0.22f;
        var all = Vector3.Zero;
        foreach (var other in world.Animators.All) {
            var way = Root.Position - other.Root.Position;
            if (way.LengthSquared() > pushRadius * pushRadius || other == this || !other.Root.IsActiveInTree) continue;
            other.PoseTrunk(share);
            all += PushBy(other, way);
        }
        float length = all.Length();
        return length > mostPush ? all * (mostPush / length) : all;
    }

    Vector3 PushBy(Animator other, Vector3 way) {
        var parts = motions.Skeleton.Trunk;
        way += trunk[0] - other.trunk[0];
        way.Y = 0;
        if (way.LengthSquared() < 1e-4f) return default;
        var direction = Vector3.Normalize(way);
        float deepest = 0;
        for (int i = 0; i < parts.Length; i++) {
            for (int j = 0; j < parts.Length; j++) {
                var apart = trunk[i] - other.trunk[j];
                float along = Vector3.Dot(apart, direction);
                float reach = parts[i].Radius * Height + parts[j].Radius * other.Height;
                float rest = reach * reach - (apart.LengthSquared() - along * along);
                if (rest > 0) deepest = MathF.Max(deepest, MathF.Sqrt(rest) - along);
            }
        }
        return direction * (deepest / 2);
    }
}
