namespace OrvoFootball;

// While a pass or a kick is in the air: the screen shows the ball, the grass below it and the spot where it will land,
// so that users can judge it.
public sealed partial class CameraMovement {
    /// <summary>
    /// Room beside, above and below the point that the camera looks at, per unit of distance from it. There is less
    /// above, because of the score clock.
    /// </summary>
    const float RoomBesidePerUnit = 0.95f, RoomAbovePerUnit = 0.58f, RoomBelowPerUnit = 0.36f;
    /// <summary>The view from the sideline is narrower. This share of that room is left in it.</summary>
    static readonly float coachRoomShare = MathF.Tan(float.DegreesToRadians(CoachViewDegrees / 2))
        / MathF.Tan(float.DegreesToRadians(FollowViewDegrees / 2));
    const float FlightSmooth = 2.6f, KickLagSeconds = 0.5f, PassLagSeconds = 0.3f;
    const float HeadHeight = 1.1f, CatchViewScale = 0.7f;

    static bool IsInFlight(BallManager ball) =>
        ball.ballState is BallState.InAirPass or BallState.Kick && Game.IsPlayActive;

    /// <param name="view">The camera's direction and usual distance, seen from the point that it looks at.</param>
    void FrameFlight(BallManager ball, Vector3 view) {
        smooth = FlightSmooth;
        float room = cameraType == CameraMoveType.Coach ? coachRoomShare : 1;
        Vector3 at = ball.GetPosition();
        Vector3 goal = ball.passDestination with { Y = 0 };
        bool isPass = Game.BS_IsInAirPass;
        // A pass is decided where it comes down: the camera must be there in time, and near enough.
        if (isPass) {
            at = BallPlaceWhenCaughtUp(ball, goal);
            view *= CatchViewScale;
        }
        var below = at with { Y = 0 };
        target = Vector3.Lerp(below, goal, 0.3f);
        float distance = view.Length();
        if (cameraType == CameraMoveType.Normal) KeepTargetOffSidelines(distance);

        var back = view / distance;
        var right = Vector3.Normalize(Vector3.Cross(back, Vector3.UnitY));
        var up = Vector3.Cross(right, back);
        Fit(at);
        // The camera trails, so it aims for where the ball will be.
        if (!isPass) Fit(ball.PlaceAfter(KickLagSeconds));
        Fit(goal);
        Fit(goal with { Y = HeadHeight });
        if (PlayersManager.instance.intendedReceiver is { } receiver) Fit(receiver.trans.Position);
        destination = target + back * distance;

        void Fit(Vector3 point) {
            var way = point - target;
            float beside = MathF.Abs(Vector3.Dot(way, right)) / RoomBesidePerUnit;
            float above = Vector3.Dot(way, up);
            float aboveOrBelow = above > 0 ? above / RoomAbovePerUnit : -above / RoomBelowPerUnit;
            float needed = MathF.Max(beside, aboveOrBelow) / room + Vector3.Dot(way, back);
            distance = MathF.Max(distance, needed);
        }
    }

    /// <summary>
    /// The ball's position when the trailing camera will have caught up with it, but no further than the catch.
    /// </summary>
    static Vector3 BallPlaceWhenCaughtUp(BallManager ball, Vector3 goal) {
        var place = ball.PlaceAfter(PassLagSeconds);
        var wayToGoal = (goal - ball.GetPosition()) with { Y = 0 };
        bool isDown = Vector3.Dot((place - goal) with { Y = 0 }, wayToGoal) >= 0;
        return isDown ? goal with { Y = HeadHeight } : place;
    }

    /// <summary>
    /// Films a kick at the posts from behind the ball, with the posts in the center, and stops in front of them.
    /// </summary>
    void FrameKickAtPosts(Vector3 ball) {
        const float unitsBehindBall = 6.5f;
        const float unitsBeforePosts = 9.5f;
        const float leastHeight = 1.8f;
        const float mostHeight = 4.4f;
        const float mostUnitsOffCenter = 1;
        const float mostUnitsBelowBall = 3.2f;
        int ahead = Game.OffensiveFieldDirection;
        smooth = FlightSmooth;
        target = PostsAhead;
        // Any higher on the screen, the ball would be behind the score clock.
        target.Y = MathF.Max(target.Y, ball.Y - mostUnitsBelowBall);
        float x = Math.Clamp(ball.X, -mostUnitsOffCenter, mostUnitsOffCenter);
        float y = Math.Clamp(0.6f * ball.Y + 1.2f, leastHeight, mostHeight);
        float z = MathF.Min(ball.Z * ahead - unitsBehindBall, target.Z * ahead - unitsBeforePosts) * ahead;
        destination = new(x, y, z);
    }

    /// <summary>Moves in on the officials below the posts, who signal whether the kick is good.</summary>
    void ShowOfficials() {
        const float unitsBeforePosts = 4.6f, cameraHeight = 0.9f;
        smooth = 1.5f;
        destination = target + new Vector3(0, cameraHeight, -unitsBeforePosts * Game.OffensiveFieldDirection);
        target.Y = FieldManager.FG_CROSSBAR_HEIGHT;
    }

    static Vector3 PostsAhead => EndLineAhead with { Y = 1.5f * FieldManager.FG_CROSSBAR_HEIGHT };

    static Vector3 EndLineAhead =>
        new(0, 0, Game.OffenseGoingNorth ? FieldManager.NORTH_BACK_OF_ENDZONE : FieldManager.SOUTH_BACK_OF_ENDZONE);
}
