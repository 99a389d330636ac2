namespace OrvoFootball;

// Normal and Coach: the views from behind the offense and from the sideline.
public sealed partial class CameraMovement {
    const float FollowViewDegrees = 66;
    /// <summary>Slides the action into the lower half of the screen, because what matters next is ahead.</summary>
    const float VerticalShift = 0.145f;
    /// <summary>A narrower view, because from the sideline everything is further away.</summary>
    const float CoachViewDegrees = 50;

    // The camera's position relative to what it looks at, in units: across the field, up, and forward.
    public static readonly Vector3 preSnapView = new(0, 3, -5), preFGView = new(0, 4, -8), prePuntView = new(0, 5, -9);
    public static readonly Vector3 passView = new(0, 5, -8), runnerView = new(0, 2, -2.4f);
    public static readonly Vector3 kickoffView = new(0, 4, -6), turnoverView = new(0, 5, -8);
    /// <summary>
    /// Views of a run before the handoff, and of a pass at the goal line: near enough to show gaps in the line.
    /// </summary>
    public static readonly Vector3 runView = new(0, 2.9f, -4.4f), goalLineView = new(0, 3.2f, -4.9f);
    /// <summary>Moves the camera up and back while a user changes a play at the line, or looks at routes.</summary>
    public static readonly Vector3 hotRouteCamAdj = new(0, 4, -4);
    /// <summary>Moves the camera up and back for kicks. Otherwise only the kicker's shadow would be seen.</summary>
    static readonly Vector3 roomForKicker = new(0, 0.5f, -2.9f);
    public static readonly Vector3 coachModeAdj = new(-9.5f, 5, -6);

    /// <summary>How closely the camera follows: it trails by 1 / smooth seconds.</summary>
    public float smooth = CoachSmooth;
    const float CoachSmooth = 1.2f;
    /// <summary>The point that the camera looks at, and the position that it moves to.</summary>
    public Vector3 target, destination;
    Vector3 speed;
    Vector2 turnSpeed;

    /// <summary>The point to look at: the carrier, the place where a pass or kick comes down, or the ball.</summary>
    Vector3 LookPoint {
        get {
            if (cameraType == CameraMoveType.AfterPlay && afterPlayFaceTarget is { } framed) {
                // Keeps looking at the ball's old place, because the ball is soon moved to the next play's spot.
                if (framed == BallManager.instance?.Node) return framedPlace + new Vector3(0, HeightAboveBall, 0);
                return framed.Position + new Vector3(0, LookHeightOnMan, 0);
            }
            if (PlayersManager.instance?.ballHolderScript is { } carrier) return carrier.trans.Position;
            if (BallManager.instance is not { } ball) return default;
            bool isComing = ball.ballState == BallState.InAirPass
                || ball.ballState == BallState.Kick && (Game.IsPunt || Game.IsKickoff);
            return isComing ? ball.passDestination : ball.GetPosition();
        }
    }

    /// <summary>The camera aims lower at winners, to leave room for the final score below them.</summary>
    float LookHeightOnMan {
        get {
            if (Jubilation is null) return ChestHeight;
            return MatchManager.instance.isDecided ? WinnerLookHeight : ScorerLookHeight;
        }
    }

    void Follow(float seconds) {
        MoveInAfterWhistle(seconds);
        target = LookPoint;
        var ball = BallManager.instance;
        var men = PlayersManager.instance;
        if (Game.IsPlayActive) {
            lastManWithBall = Game.IsFG ? Game.Kicker : men.ballHolderScript ?? lastManWithBall;
            lastIntendedReceiver = men.intendedReceiver;
        }

        if (cameraType == CameraMoveType.Coach) {
            smooth = CoachSmooth;
            bool hasPasserBall = Game.IsPlayActive
                && Game.IsPass
                && men is { ballHolderScript: not null, convergeOnBall: false };
            // Aims further downfield than the passer, so that his receivers are on the screen, too.
            if (hasPasserBall) target.Z += 3 * Game.OffensiveFieldDirection;
            target.X -= ShiftForNearSide(ball);
            destination = target + CoachZoom(coachModeAdj);
            if (IsInFlight(ball)) FrameFlight(ball, CoachZoom(coachModeAdj));
        } else {
            smooth = 0.9f;
            if (doShake) Shake(seconds);
            else if (cameraType == CameraMoveType.AfterPlay) MoveAfterPlayShot(seconds);
            else ChooseView(ball);
        }
        if (cameraType != CameraMoveType.AfterPlay) destination = KeepAboveSeats(destination);
        Glide(seconds);

        lastView = (cameraType, Node.Position, Node.Rotation, speed, turnSpeed);
        if (Jubilation is { } scene) {
            scene.GoOn(seconds);
        } else if (jubilation is not null) {
            jubilation.End();
            jubilation = null;
        }
    }

    /// <summary>
    /// Keeps the camera above the spectators, and in front of the upper deck, however far away the user wants it.
    /// </summary>
    static Vector3 KeepAboveSeats(Vector3 eye) {
        // The wall around the field is a rectangle with round corners.
        const float cornerRadius = 8.6f, mostBehindWall = 6.5f;
        const float heightAtWall = 1.8f, risePerUnit = 0.54f;
        var straight = new Vector2(FieldManager.OUT_OF_BOUNDS + 4.6f, 33) - new Vector2(cornerRadius);
        var place = new Vector2(eye.X, eye.Z - FieldManager.MIDFIELD);
        var inside = Vector2.Clamp(place, -straight, straight);
        var outward = place - inside;
        float most = cornerRadius + mostBehindWall;
        if (outward.Length() > most) outward *= most / outward.Length();

        place = inside + outward;
        float leastHeight = heightAtWall + risePerUnit * (outward.Length() - cornerRadius);
        return new(place.X, MathF.Max(eye.Y, leastHeight), FieldManager.MIDFIELD + place.Y);
    }

    /// <summary>
    /// Moves like a camera on a cable: it trails what it follows, and neither starts nor stops with a jerk.
    /// </summary>
    void Glide(float seconds) {
        float pull = 2 * smooth;
        speed += ((destination - Node.Position) * pull - 2 * speed) * (pull * seconds);
        Node.Position += speed * seconds;
        if (target == Node.Position) return;

        var now = AnglesOf(Node.Forward);
        var wanted = AnglesOf(Vector3.Normalize(target - Node.Position));
        if (cameraType == CameraMoveType.Normal) {
            float ahead = cameraDirection > 0 ? 0 : MathF.PI;
            wanted.Y = ahead + Math.Clamp(MathF.IEEERemainder(wanted.Y - ahead, 2 * MathF.PI), -MostYaw, MostYaw);
        }
        var turn = new Vector2(wanted.X - now.X, MathF.IEEERemainder(wanted.Y - now.Y, 2 * MathF.PI));
        turnSpeed += (turn * pull - 2 * turnSpeed) * (pull * seconds);
        now += turnSpeed * seconds;
        Node.Rotation = RotationOf(now.X, now.Y);
    }

    /// <summary>
    /// Largest angle between the camera's direction and the sidelines, in radians. Beyond it there is only crowd.
    /// </summary>
    const float MostYaw = 0.15f;
    /// <summary>
    /// Least distance from the camera's target to a sideline, per unit of the camera's distance from the target.
    /// </summary>
    const float SidelineRoomPerUnit = 0.45f;

    void LookFrom(Vector3 view) {
        view = Zoom(view);
        KeepTargetOffSidelines(view.Length());
        destination = target + view;
    }

    /// <summary>Moves the point that the camera looks at away from the sidelines.</summary>
    void KeepTargetOffSidelines(float distance) {
        float most = FieldManager.OUT_OF_BOUNDS - SidelineRoomPerUnit * distance;
        target.X = Math.Clamp(target.X, -most, most);
    }

    void ChooseView(BallManager ball) {
        var men = PlayersManager.instance;
        // Once the next play is being called, the view no longer depends on the last one.
        bool isCalling = Game.IsPlayOver && Game.IsPlayCleanedUp;
        bool isKick = !Game.IsRunOrPass && !isCalling;
        bool isOverEndLine = Game.PET_IsMadeFG || Game.PET_IsMissedFG || Game.PET_IsOOB_In_Endzone;

        if (Game.IsPlayOver && !isCalling && men.ballHolderScript is null && isOverEndLine) {
            // After a kick over the end line the camera stops at the posts, which tell how it ended: it doesn't follow
            // the ball into the stands.
            target = EndLineAhead;
            if (Game.IsFG) ShowOfficials();
        } else if (ball.ballState == BallState.OnGround) {
            LookFrom(turnoverView);
        } else if (!Game.IsPlayActive) {
            LookAtLineup(ball, isKick);
        } else if (men.ballHolderScript is not null && !men.convergeOnBall) {
            // Fast enough to keep a passer who drops back from leaving the screen at the bottom.
            smooth = 1.6f;
            if (Game.IsRun || IsAtGoalLine) {
                target.Z += Game.OffensiveFieldDirection;
                LookFrom(Game.IsRun ? runView : goalLineView);
            } else {
                const float unitsAheadOfPasser = 2;
                target.Z += unitsAheadOfPasser * Game.OffensiveFieldDirection;
                LookFrom(passView * ScaleForReceivers());
            }
        } else if (men.ballHolderScript is not null) {
            smooth = 3;
            // Aims a little in front of the runner, because nothing behind him matters.
            target.Z += 0.5f * cameraDirection;
            LookFrom(runnerView);
        } else if (IsInFlight(ball)) {
            if (Game.IsFG) FrameKickAtPosts(ball.GetPosition());
            else FrameFlight(ball, 0.8f * Zoom(passView));
        } else {
            LookFrom(Game.IsKickoff ? kickoffView : runnerView);
        }
    }

    /// <summary>The view between two plays, until the snap.</summary>
    void LookAtLineup(BallManager ball, bool isKick) {
        bool isBeingChanged = IsPlayBeingChanged;
        // The camera moves faster, because the user wants to see at once which men and spots he can choose from.
        if (isBeingChanged) smooth = 2.2f;
        if (isKick) LookFrom(Game.IsFG ? preFGView : prePuntView);
        else LookFrom(preSnapView * (isBeingChanged ? 1 : ScaleForOffense(ball)));

        int ahead = Game.OffensiveFieldDirection;
        if (isKick) destination += roomForKicker with { Z = roomForKicker.Z * ahead } * (Game.IsFG ? 0.85f : 1);
        if (Game.IsFG) {
            // From steeper above, the posts would be beyond the upper edge of the screen, and the user aims at them.
            const float mostHeightPerUnitBack = 0.46f;
            destination.Y = MathF.Min(destination.Y, mostHeightPerUnitBack * MathF.Abs(destination.Z - target.Z));
        }
        if (isBeingChanged) destination += hotRouteCamAdj with { Z = hotRouteCamAdj.Z * ahead };
        if ((Game.IsRunOrPass || Game.IsKickoff) && !Game.IsPlayOver) {
            float shift = ShiftAbovePanels() * ahead;
            target.Z -= shift;
            destination.Z -= shift;
        }
    }

    /// <summary>Whether the ball is inside the defense's five-yard line, where nobody can run a long route.</summary>
    static bool IsAtGoalLine =>
        FieldManager.FurtherDownfield(MatchManager.instance.ballOn, FieldManager.OPPONENT_FIVE_YARD_LINE);

    /// <summary>
    /// Scale of the camera's distance before the snap. It brings the whole offense onto the screen, from the wide
    /// receivers to the shoes of the last back. A user who is changing the play has a wider view anyway.
    /// </summary>
    static float ScaleForOffense(BallManager ball) {
        const float halfWidthPerUnit = 1.045f;
        const float viewBelowBallPerUnit = 0.42f;
        const float usualScale = 0.96f;
        const float leastScale = 0.78f;
        const float mostScale = 1.6f;
        if (!Game.IsRunOrPass || Game.IsPlayOver) return 1;

        int ahead = Game.OffensiveFieldDirection;
        float near = preSnapView.Length() * usualScale;
        float distance = near * leastScale;
        var back = Vector3.Normalize(preSnapView);
        var down = Vector3.Normalize(new(0, preSnapView.Z, -preSnapView.Y));
        foreach (var man in Game.OffensivePlayers) {
            var way = (man.playStartPosition - ball.GetPosition()) with { Y = 0 };
            way.Z *= ahead;
            float beside = MathF.Abs(way.X) / halfWidthPerUnit;
            float below = Vector3.Dot(way, down) / viewBelowBallPerUnit;
            distance = MathF.Max(distance, MathF.Max(beside, below) + Vector3.Dot(way, back));
        }
        return MathF.Min(distance / near, mostScale);
    }

    /// <summary>
    /// How far the view moves back before the snap, in units, so that no panel hides a man. It also keeps the backs on
    /// the screen if the user's zoom brings the camera very near.
    /// </summary>
    float ShiftAbovePanels() {
        const float mostShift = 2.6f, pixelsBelowFeet = 14;
        var eye = destination;
        var lens = Lens.At(eye, target, FollowViewDegrees, VerticalShift);
        float shift = 0;
        foreach (var man in Game.OffensivePlayers) KeepVisible(man.playStartPosition with { Y = 0 });
        // The spots to which a man in motion can be sent must be visible, too.
        var motion = GUIManager.instance.motionManager;
        if (motion.IsSelectingMotionPosition())
            foreach (var spot in motion.validMotionPositions) KeepVisible(new(spot.X, 0, spot.Y));
        return MathF.Min(shift, mostShift);

        void KeepVisible(Vector3 place) {
            bool isAhead = lens.ToScreen(place, out var feet);
            if (Game.IsRunOrPass && (!isAhead || feet.Y > Theme.Screen.Y)) {
                feet.X = Theme.Screen.X / 2;
                KeepAbove(Theme.Screen.Y);
            }
            if (!isAhead) return;
            if (Game.IsKickoff) {
                // On kickoffs, the kick meter must not hide any man of the kicking team.
                if (GUIManager.instance.kickMeter.IsVisible() && KickMeterManager.IsBelow(feet.X))
                    KeepAbove(KickMeterManager.Top);
            } else {
                foreach (var side in Sides.WithCallScreens)
                    if (side.Panel.IsVisible() && side.Panel.IsBelow(feet.X)) KeepAbove(side.Panel.Top);
            }

            // Moves the view back until the place is seen just above the panel.
            void KeepAbove(float top) {
                var ray = lens.ToRay(new(feet.X, top - pixelsBelowFeet));
                float seen = eye.Z - ray.Z * eye.Y / ray.Y;
                shift = MathF.Max(shift, (seen - place.Z) * Game.OffensiveFieldDirection);
            }
        }
    }

    /// <summary>
    /// Scale of the camera's distance while the passer waits: it comes nearer if his receivers stay on the screen.
    /// </summary>
    float ScaleForReceivers() {
        const float halfWidthPerUnit = 0.98f, leastScale = 0.74f;
        float usualDistance = passView.Length();
        float distance = usualDistance * leastScale;
        var back = Vector3.Normalize(passView with { Z = passView.Z * cameraDirection });
        foreach (var man in Game.OffensivePlayers) {
            var way = man.trans.Position - target;
            distance = MathF.Max(distance, MathF.Abs(way.X) / halfWidthPerUnit + Vector3.Dot(way, back));
        }
        return MathF.Min(distance / usualDistance, 1);
    }

    /// <summary>
    /// How far the view from the sideline moves back before the snap, in units, to show the nearest receiver.
    /// </summary>
    static float ShiftForNearSide(BallManager ball) {
        const float unitsSeenOnNearSide = 4.1f, mostShift = 4;
        if (!Game.IsRunOrPass || Game.IsPlayOver || Game.IsPlayActive) return 0;
        float farthest = 0;
        foreach (var man in Game.OffensivePlayers)
            farthest = MathF.Max(farthest, ball.GetPosition().X - man.playStartPosition.X);
        return Math.Clamp(farthest - unitsSeenOnNearSide, 0, mostShift);
    }

    /// <summary>
    /// Whether a user is changing the play at the line, or looking at its routes, and must see everybody in it.
    /// </summary>
    static bool IsPlayBeingChanged {
        get {
            var windows = GUIManager.instance;
            var art = PlayArtManager.instance;
            return windows.hotRouteManager.IsSelectingReceiver()
                || windows.defensiveHotRoutes.ShouldCameraZoomOut()
                || windows.motionManager.IsSelectingPlayer()
                || windows.motionManager.IsSelectingMotionPosition()
                || art.showingDefense
                || art.showingOffense;
        }
    }

    // Factors for the camera's height and distance, from the options.
    static float HeightFactor => 0.4f + 1.4f * SavedGameManager.self.gameSettings.CameraHeightZoom;
    static float DepthFactor {
        get {
            const float leastDuringPlay = 0.75f;
            float factor = 0.4f + 1.4f * SavedGameManager.self.gameSettings.CameraDepthZoom;
            // Any nearer, the camera would be in front of the passer.
            return Game.IsPlayActive ? MathF.Max(factor, leastDuringPlay) : factor;
        }
    }

    Vector3 Zoom(Vector3 view) => new(0.4f * view.X, HeightFactor * view.Y, DepthFactor * view.Z * cameraDirection);
    /// <summary>
    /// Applies the options' zoom to the view from the sideline, whose distance is measured across the field.
    /// </summary>
    Vector3 CoachZoom(Vector3 view) =>
        new(DepthFactor * view.X, HeightFactor * view.Y, 0.4f * view.Z * cameraDirection);
}
