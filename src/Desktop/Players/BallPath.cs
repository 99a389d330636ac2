using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>
/// Where the ball is drawn. The rules move it from hand to hand at once; on the screen it slides there, and a dropped
/// ball falls to the grass. After a play the rules put it on the next spot; on the screen it stays where it was until
/// the camera takes another shot.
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
    /// <summary>Farthest that the camera moves between two drawn frames of the same shot, in units.</summary>
    const float MostCameraMove = 0.5f;

    Node? carrier;
    Vector3 drawnPlace, slide, droppedFrom;
    double lastTime, droppedAt = double.NegativeInfinity;

    // From the last drawn frame: the ball, the camera's position, and whether the rules had the ball on its next spot.
    Bone lastBall;
    Vector3 lastEye;
    bool wasOnNextSpot;
    /// <summary>
    /// The ball as it was when the rules put it on its next spot. Null if the camera has taken another shot since.
    /// </summary>
    Bone? leftBehind;
    double leftBehindAt;

    /// <param name="eye">The camera's position in this drawn frame.</param>
    internal Bone Follow(Node ball, Clock clock, Vector3 eye) {
        bool isOnNextSpot = Game.BS_IsPlayOver;
        // A celebration is drawn without the ball.
        bool isSameShot = CameraMovement.instance is { cameraType: CameraMoveType.AfterPlay, Jubilation: null }
            && Vector3.Distance(eye, lastEye) < MostCameraMove;
        if (!isOnNextSpot || !isSameShot) {
            leftBehind = null;
        } else if (!wasOnNextSpot) {
            leftBehind = lastBall;
            leftBehindAt = clock.GameTime;
        }
        wasOnNextSpot = isOnNextSpot;
        lastEye = eye;
        lastBall = FollowRules(ball, clock);
        return leftBehind is { } start ? FallFrom(start, (float)(clock.GameTime - leftBehindAt)) : lastBall;
    }

    /// <summary>A ball that is left behind falls straight to the grass, and comes to rest on its side.</summary>
    static Bone FallFrom(Bone start, float since) {
        const float gravity = 9.81f / 2;
        // Mostly the man is on the ground, and the ball only has to turn.
        const float leastSeconds = 0.1f;
        const float ground = BallManager.BALL_ON_GROUND_HEIGHT;
        float height = MathF.Max(0, start.Position.Y - ground);
        float seconds = MathF.Max(leastSeconds, MathF.Sqrt(2 * height / gravity));
        float share = MathF.Min(since / seconds, 1);
        var nose = Vector3.Transform(Vector3.UnitZ, start.Turn);
        var lying = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(nose.X, nose.Z));
        var place = start.Position with { Y = ground + height * (1 - share * share) };
        return new(place, Quaternion.Slerp(start.Turn, lying, share));
    }

    /// <summary>The ball where the rules have it, or on its way there from a hand.</summary>
    Bone FollowRules(Node ball, Clock clock) {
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
