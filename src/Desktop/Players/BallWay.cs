using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>Where the ball is seen: it slides from hand to hand and from the air into a hand, where the rules know only before and after.</summary>
sealed class BallWay {
    /// <summary>In that time most of the way is done; what is farther away was put there.</summary>
    const float Moment = 0.035f, Farthest = 0.8f;

    Node? carrier;
    Vector3 seen, off;
    double time;

    internal Bone Follow(Node ball, Clock clock) {
        var (place, turn) = ball.Drawn(clock);
        float seconds = (float)(clock.GameTime - time);
        if (ball.Parent != carrier && ball.Parent is not null) off = seconds is >= 0 and < 0.1f ? seen - place : default;
        off = off.Length() > Farthest ? default : off * MathF.Exp(-MathF.Max(seconds, 0) / Moment);
        (carrier, time, seen) = (ball.Parent, clock.GameTime, place + off);
        return new(seen, turn);
    }
}
