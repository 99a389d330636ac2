using System.Numerics;

namespace OrvoFootball.Engine;

// The legs. They follow a man's real movement, because code and other men move him too, and not only his clips.
public sealed partial class Animator {
    /// <summary>
    /// The share of the hips' turn that each joint above them turns back, so that he still faces forward.
    /// </summary>
    const float SpineTurnBackShare = 0.34f, ChestTurnBackShare = 0.38f, HeadTurnBackShare = 0.28f;

    /// <summary>His own offset in a loop, 0 to 1, so that men don't move in unison.</summary>
    readonly float loopOffset;
    /// <summary>His position in the leg cycle (1 is one full cycle), and its change in the last step.</summary>
    float cycle, cycleAdvance;
    /// <summary>
    /// Smoothed, for the poses: his speed, his acceleration, and the speed that his gait is chosen for.
    /// </summary>
    float smoothSpeed, acceleration, gaitSpeed;
    /// <summary>How much he runs as in a starting burst, low and with short steps, from 0 to 1.</summary>
    float burstShare;
    /// <summary>
    /// The angle from where he looks to where he goes, in degrees, and whether he goes there backwards.
    /// </summary>
    float courseDegrees;
    bool goesBack;
    Vector3 lastPosition;
    /// <summary>His velocity, in units a second, smoothed.</summary>
    Vector3 smoothVelocity;

    /// <summary>
    /// The look that moves his legs: the current one, or that of the other clip that plays below his waist.
    /// </summary>
    Look? Legs {
        get {
            if (clip.Under is { } under) return under.Looks.Length == 1 ? under.Looks[0] : FindLook(under);
            return look is { Stride: > 0 } ? look : null;
        }
    }

    void StepGait() {
        const float mostAcceleration = 8;
        var way = Root.Position - lastPosition;
        way.Y = 0;
        lastPosition = Root.Position;
        float length = way.Length();
        if (length > 0.4f) {
            length = 0;
            way = default;
        }

        smoothVelocity += (way / World.StepSeconds - smoothVelocity) * 0.25f;
        float now = length / World.StepSeconds;
        float before = smoothSpeed;
        smoothSpeed += (now - smoothSpeed) * 0.25f;
        // Limited, so that his head doesn't whip when he is stopped hard.
        float speedUp = Math.Clamp((smoothSpeed - before) / World.StepSeconds, -mostAcceleration, mostAcceleration);
        acceleration += (speedUp - acceleration) * 0.15f;
        gaitSpeed += (MathF.Max(now, wantedSpeed) - gaitSpeed) * 0.2f;
        // Above 0 only while he is slower than he wants to be, and not yet fast: then he is starting.
        float startShare = Math.Clamp((wantedSpeed - smoothSpeed - 0.2f) / 0.8f, 0, 1)
            * Math.Clamp((3.6f - smoothSpeed) / 1.4f, 0, 1);
        burstShare += (startShare - burstShare) * (startShare > burstShare ? 0.35f : 0.12f);

        cycleAdvance = 0;
        if (Legs is not { } legs) return;
        if (legs.Turns is Turning.Hips or Turning.Body && length > 0.002f) SetCourse(legs, way);
        float stride = LookForDirection(legs).StrideAt(gaitSpeed);
        if (legs.Burst is { } first) stride += (first.StrideAt(smoothSpeed) - stride) * burstShare;
        if (stride > 0) cycleAdvance = length / (stride * Height);
        cycle += cycleAdvance;
    }

    /// <summary>
    /// Turns his hips in the direction that he runs, or lets him run backwards if that takes a smaller turn.
    /// </summary>
    void SetCourse(Look legs, Vector3 way) {
        float to = MathF.IEEERemainder(MathF.Atan2(way.X, way.Z) * (180 / MathF.PI) - Heading(Root.Rotation), 360);
        bool begins = sinceFadeBegan == 0;
        bool backwards = legs.Back is not null && MathF.Abs(to) > (goesBack && !begins ? 85 : 110);
        if (backwards != goesBack && !begins) {
            BeginFade(seconds: 0.2f);
            begins = true;
        }
        goesBack = backwards;
        courseDegrees = begins
            ? to
            : MathF.IEEERemainder(courseDegrees + MathF.IEEERemainder(to - courseDegrees, 360) * 0.2f, 360);
    }

    Look LookForDirection(Look legs) => goesBack && legs.Back is { } back ? back : legs;

    void PoseLegs(Look legs, float share, Pose pose) {
        float at = cycle - (1 - share) * cycleAdvance;
        at -= MathF.Floor(at);
        SampleGait(LookForDirection(legs), at, gaitSpeed, pose);
        if (legs.Burst is not { } first || burstShare <= 0.01f) return;
        // The first steps follow his real speed, not the one he wants: they are short.
        SampleGait(first, at, smoothSpeed, burstPose);
        pose.BlendToward(burstPose, burstShare);
    }

    /// <summary>Samples a gait, blended with the next slower one.</summary>
    void SampleGait(Look gait, float at, float speed, Pose pose) {
        while (gait.SlowerShare(speed) >= 1) gait = gait.Slower!;
        gait.Track.Sample(at, pose);
        float slow = gait.SlowerShare(speed);
        if (slow <= 0) return;
        gait.Slower!.Track.Sample(at, scratchPose);
        pose.BlendToward(scratchPose, slow);
    }

    /// <summary>
    /// The point of the cycle at which his legs are most like they were before, so that he keeps running from there.
    /// </summary>
    float MostSimilarCyclePoint(Look legs) {
        const int triedPoints = 12;
        float best = float.MaxValue;
        float found = cycle;
        for (int i = 0; i < triedPoints; i++) {
            cycle = i / (float)triedPoints;
            PoseLegs(legs, 1, shownPose);
            float off = 0;
            foreach (int joint in motions.Legs) off += MathF.Abs(shownPose.Angles[joint].X - oldPose.Angles[joint].X);
            if (off < best) {
                best = off;
                found = cycle;
            }
        }
        return found;
    }

    void TurnHips(Look legs, Pose pose, float weight) {
        float degrees = goesBack ? MathF.IEEERemainder(courseDegrees - 180, 360) : courseDegrees;
        if (legs.Turns == Turning.Fixed) degrees = legs.Turned;
        float turn = degrees * weight;
        var angles = pose.Changing;
        angles[0].Y += turn;
        if (legs.Turns != Turning.Hips) return;
        angles[motions.Spine].Y -= turn * SpineTurnBackShare;
        angles[motions.Chest].Y -= turn * ChestTurnBackShare;
        angles[motions.Head].Y -= turn * HeadTurnBackShare;
    }

    /// <summary>
    /// Leans him forward and to the right, in degrees. His feet stay in place while his hips move. When he leans
    /// forward, he bends at the hips, and his legs stay under him.
    /// </summary>
    void Lean(Pose pose, float ahead, float right) {
        const float legLength = 0.5f;
        const float thighShare = 0.8f;
        const float radian = MathF.PI / 180;
        var angles = pose.Changing;
        var degrees = new Vector3(ahead, 0, right);
        angles[0] += degrees;
        angles[motions.RightThigh].X += ahead * thighShare;
        angles[motions.LeftThigh].X += ahead * thighShare;
        // His eyes stay on the field.
        angles[motions.Head] -= degrees * 0.6f;
        var hipShift = new Vector3(MathF.Sin(right * radian), 0, MathF.Sin(ahead * (1 - thighShare) * radian));
        pose.Root += hipShift * legLength;
    }
}
