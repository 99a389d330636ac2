namespace OrvoFootball;

/// <summary>What the ball can touch of a man who goes for it: an upright capsule at his hand.</summary>
public sealed class CatchCollider(PlayerAI man, Node hand) {
    public PlayerAI Man { get; } = man;
    public Node Hand { get; } = hand;
    public float Radius { get; set; }
    /// <summary>From its lowest to its highest point.</summary>
    public float Height { get; set; }
    public bool IsOn { get; set; }

    /// <summary>Whether a ball of that radius touches it. Asks where the hand is, which poses the whole man: ask only of men who go for the ball.</summary>
    public bool Touches(Vector3 ball, float ballRadius) {
        if (!IsOn) return false;
        var away = ball - Hand.Position;
        float half = MathF.Max(0, Height / 2 - Radius), reach = Radius + ballRadius;
        away.Y -= Math.Clamp(away.Y, -half, half);
        return away.LengthSquared() < reach * reach;
    }
}
