namespace OrvoFootball;

/// <summary>
/// An upright capsule around a man's hand. The ball can touch it once he begins to catch, or waits for the ball.
/// </summary>
public sealed class CatchCollider(PlayerAI man, Node hand) {
    public PlayerAI Man { get; } = man;
    public Node Hand { get; } = hand;
    public float Radius { get; set; }
    /// <summary>From the lowest to the highest point of the capsule, in units.</summary>
    public float Height { get; set; }
    public bool IsOn { get; set; }

    /// <summary>
    /// Share of <paramref name="way"/> (0 to 1) after which the ball is nearest to the hand; 2 if it misses. Slow,
    /// since it poses the whole man: call it only for men near the ball.
    /// </summary>
    public float ShareUntilNearest(Vector3 ball, Vector3 way, float ballRadius) {
        if (!IsOn) return 2;
        float half = MathF.Max(0, Height / 2 - Radius);
        return ShareUntilNearest(ball - Hand.Position, way, -half, half, Radius + ballRadius);
    }

    /// <summary>
    /// Share of <paramref name="way"/> (0 to 1) after which a moving point is nearest to an upright line at x = z = 0;
    /// 2 if it stays out of reach.
    /// </summary>
    internal static float ShareUntilNearest(Vector3 from, Vector3 way, float low, float high, float reach) {
        float nearest = reach * reach;
        float at = 2;
        float flat = way.X * way.X + way.Z * way.Z;
        float along = from.X * way.X + from.Z * way.Z;
        // The point is nearest either to the side of the line or to one of its ends.
        KeepIfNearer(-along / flat);
        KeepIfNearer(-(along + (from.Y - low) * way.Y) / (flat + way.Y * way.Y));
        KeepIfNearer(-(along + (from.Y - high) * way.Y) / (flat + way.Y * way.Y));
        return at;

        void KeepIfNearer(float share) {
            share = float.IsNaN(share) ? 0 : Math.Clamp(share, 0, 1);
            var there = from + way * share;
            there.Y -= Math.Clamp(there.Y, low, high);
            float distance = there.LengthSquared();
            if (distance < nearest) {
                nearest = distance;
                at = share;
            }
        }
    }
}
