namespace OrvoFootball;

/// <summary>What the ball can touch of a man who goes for it: an upright capsule at his hand.</summary>
public sealed class CatchCollider(PlayerAI man, Node hand) {
    public PlayerAI Man { get; } = man;
    public Node Hand { get; } = hand;
    public float Radius { get; set; }
    /// <summary>From its lowest to its highest point.</summary>
    public float Height { get; set; }
    public bool IsOn { get; set; }

    /// <summary>
    /// The share of the ball's way at which it is nearest to the hand, 2 when it misses it. Asks where the hand is, which poses the whole man: ask only of men
    /// who go for the ball.
    /// </summary>
    public float MeetsAt(Vector3 ball, Vector3 way, float ballRadius) {
        if (!IsOn) return 2;
        float half = MathF.Max(0, Height / 2 - Radius);
        return MeetsAt(ball - Hand.Position, way, -half, half, Radius + ballRadius);
    }

    /// <summary>The same for an upright line from <paramref name="low"/> to <paramref name="high"/>.</summary>
    internal static float MeetsAt(Vector3 from, Vector3 way, float low, float high, float reach) {
        float nearest = reach * reach, at = 2, flat = way.X * way.X + way.Z * way.Z, along = from.X * way.X + from.Z * way.Z;
        // Nearest to the line's side, or to one of its ends.
        Try(-along / flat);
        Try(-(along + (from.Y - low) * way.Y) / (flat + way.Y * way.Y));
        Try(-(along + (from.Y - high) * way.Y) / (flat + way.Y * way.Y));
        return at;

        void Try(float share) {
            share = float.IsNaN(share) ? 0 : Math.Clamp(share, 0, 1);
            var there = from + way * share;
            there.Y -= Math.Clamp(there.Y, low, high);
            float distance = there.LengthSquared();
            if (distance < nearest) (nearest, at) = (distance, share);
        }
    }
}
