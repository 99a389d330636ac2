using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>
/// Where the ball is drawn. The rules move it from hand to hand at once; on the screen it slides there, and a dropped
/// ball falls to the grass.
/// </summary>
sealed class BallPath {
    /// <summary>
    /// When the ball changes hands, it slides most of the way in this many seconds. Beyond this many units, it jumps.
    /// </summary>
    const float SlideSeconds = 0.035f, MostSlideDistance = 0.8f;
    /// <summary>
    /// The same two limits for a kicked ball. In the rules a field goal begins above the men who try to block it; on
    /// the screen, it rises there from the grass.
    /// </summary>
    const float KickSlideSeconds = 0.11f, MostKickSlideDistance = 1.6f;
    /// <summary>
    /// A dropped ball falls and then hops: seconds for each, height of the hop in units, share of the way that it
    /// covers while it falls, how much it rises at first, and how many times it turns over.
    /// </summary>
    const float FallSeconds = 0.42f, HopSeconds = 0.26f, HopHeight = 0.09f, WayShareInFall = 0.7f, FirstRise = 0.35f,
        TumbleTurns = 2.5f;

    Node? carrier;
    Vector3 drawnPlace, slide, droppedFrom;
    double lastTime, droppedAt = double.NegativeInfinity;

    internal Bone Follow(Node ball, Clock clock) {
        var (place, turn) = ball.Drawn(clock);
        float seconds = (float)(clock.GameTime - lastTime);
        bool hasFollowed = seconds is >= 0 and < 0.1f;
        if (ball.Parent != carrier && ball.Parent is not null) slide = hasFollowed ? drawnPlace - place : default;
        bool isKick = ball.Parent is null && Game.BS_IsKick;
        if (isKick && carrier is not null) slide = hasFollowed ? drawnPlace - place : default;
        slide = slide.Length() > (isKick ? MostKickSlideDistance : MostSlideDistance) ? default
            : slide * MathF.Exp(-MathF.Max(seconds, 0) / (isKick ? KickSlideSeconds : SlideSeconds));
        // A ball that was in a hand and lies on the grass a moment later was dropped.
        if (carrier is not null
            && ball.Parent is null
            && hasFollowed
            && Game.BS_IsOnGround
            && Vector3.Distance(drawnPlace, place) < 2 * MostSlideDistance) {
            droppedAt = clock.GameTime;
            droppedFrom = drawnPlace;
        }
        if (ball.Parent is not null || !Game.BS_IsOnGround) droppedAt = double.NegativeInfinity;
        carrier = ball.Parent;
        lastTime = clock.GameTime;
        if (clock.GameTime - droppedAt is >= 0 and < FallSeconds + HopSeconds and var since)
            return Tumble(place, turn, (float)since);
        drawnPlace = place + slide;
        return new(drawnPlace, turn);
    }

    /// <summary>A dropped ball rises a little, falls to the grass, and hops to where it lies.</summary>
    Bone Tumble(Vector3 rest, Quaternion turn, float since) {
        float fallen = MathF.Min(since / FallSeconds, 1);
        float hopped = Math.Clamp((since - FallSeconds) / HopSeconds, 0, 1);
        drawnPlace = Vector3.Lerp(droppedFrom, rest, fallen * WayShareInFall + hopped * (1 - WayShareInFall));
        drawnPlace.Y = hopped > 0 ? rest.Y + 4 * HopHeight * hopped * (1 - hopped)
            : rest.Y + (droppedFrom.Y - rest.Y) * (1 - fallen * fallen) + FirstRise * fallen * (1 - fallen);
        var way = rest - droppedFrom;
        var axis = Vector3.Normalize(new(way.Z + 0.01f, 0, -way.X));
        return new(drawnPlace,
            Quaternion.CreateFromAxisAngle(axis, TumbleTurns * MathF.Tau * (1 - since / (FallSeconds + HopSeconds)))
                * turn);
    }
}
