using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>
/// Where the ball is drawn. The rules move it from hand to hand at once; on the screen it slides there, and a dropped
/// ball falls to the grass.
/// </summary>
sealed class BallPath {
    /// <summary>When the ball changes hands, it slides most of the way in this many seconds.</summary>
    const float SlideSeconds = 0.035f;
    /// <summary>Distance in units beyond which the ball jumps instead.</summary>
    const float MostSlideDistance = 0.8f;
    /// <summary>
    /// The same two limits for a kicked ball. In the rules a field goal begins above the men who try to block it; on
    /// the screen, it rises there from the grass.
    /// </summary>
    const float KickSlideSeconds = 0.11f, MostKickSlideDistance = 1.6f;
    // A dropped ball falls and then hops.
    const float FallSeconds = 0.42f, HopSeconds = 0.26f, HopHeight = 0.09f;
    /// <summary>Share of the distance to its last place that the ball covers while it falls.</summary>
    const float DistanceShareInFall = 0.7f;
    /// <summary>How strongly it rises at first.</summary>
    const float FirstRise = 0.35f;
    /// <summary>How many times it turns over.</summary>
    const float TumbleTurns = 2.5f;

    Node? carrier;
    Vector3 drawnPlace, slide, droppedFrom;
    double lastTime, droppedAt = double.NegativeInfinity;

    internal Bone Follow(Node ball, Clock clock) {
        var (place, turn) = ball.Drawn(clock);
        float seconds = (float)(clock.GameTime - lastTime);
        bool hasFollowed = seconds is >= 0 and < 0.1f;

        bool isCaught = ball.Parent != carrier && ball.Parent is not null;
        bool isKick = ball.Parent is null && Game.BS_IsKick;
        if (isCaught || isKick && carrier is not null) slide = hasFollowed ? drawnPlace - place : default;
        float slideSeconds = isKick ? KickSlideSeconds : SlideSeconds;
        float mostDistance = isKick ? MostKickSlideDistance : MostSlideDistance;
        if (slide.Length() > mostDistance) slide = default;
        else slide *= MathF.Exp(-MathF.Max(seconds, 0) / slideSeconds);

        // A ball that was in a hand and lies on the grass a moment later was dropped.
        bool wasInHand = carrier is not null && ball.Parent is null && hasFollowed;
        if (wasInHand && Game.BS_IsOnGround && Vector3.Distance(drawnPlace, place) < 2 * MostSlideDistance) {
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
        float share = fallen * DistanceShareInFall + hopped * (1 - DistanceShareInFall);
        drawnPlace = Vector3.Lerp(droppedFrom, rest, share);
        if (hopped > 0) drawnPlace.Y = rest.Y + 4 * HopHeight * hopped * (1 - hopped);
        else drawnPlace.Y = rest.Y + (droppedFrom.Y - rest.Y) * (1 - fallen * fallen) + FirstRise * fallen * (1 - fallen);

        var way = rest - droppedFrom;
        var axis = Vector3.Normalize(new(way.Z + 0.01f, 0, -way.X));
        float angle = TumbleTurns * MathF.Tau * (1 - since / (FallSeconds + HopSeconds));
        return new(drawnPlace, Quaternion.CreateFromAxisAngle(axis, angle) * turn);
    }
}
