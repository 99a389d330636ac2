namespace OrvoFootball;

/// <summary>Around the live play: the huddle, the walk to the line, the whistle and the way back.</summary>
public partial class PlayerAI {
    public Stance savedStance = Stance.None;
    /// <summary>His spot for the snap, and the one that his play gave him before any shift or motion.</summary>
    public Vector3 playStartPosition, originalPlayStartPosition;
    public bool isInMotion;
    /// <summary>A defender was moved by a shift before the snap.</summary>
    public bool hasShiftedStartingPosition;
    /// <summary>He knows that the play is over and where to go.</summary>
    public bool afterPlayInstructionsGiven;
    Routine? givingBallToCenter;
    /// <summary>So near he goes to his spot without turning to it.</summary>
    const float fewSteps = 0.4f;
    /// <summary>From how far off he still walks to the line for the next play.</summary>
    const float longestWalk = 8;

    public void SetBeforePlayActions(Vector3 playStartPosition, PlayType playType, PlayTypeSpecific playTypeSpecific, bool isAudible) {
        var ids = hash;
        givingBallToCenter?.Stop();
        if (!isAudible && !Is(ids.atHuddlePositionBool)) {
            // Whoever is still on his way goes on to the line from where he is, unless all would wait for him.
            if (Vector3.Distance(trans.Position, GetHuddlePosition()) > longestWalk) PutPlayerInHuddlePosition();
            ResetIK();
            DeactivateCatchColliders();
            SetPositionOnGround();
            Set(ids.forceIdleBool, true);
        }
        if (savedStance == Stance.None) World.Current.Log.Info("Player has not been given a stance. This is not good");
        ResetCelebration();
        ResetColliderRadius();
        SetMotionAnimation(0);
        SetThrowAnimation(ThrowAnimation.None);
        SetCatchAnimation(CatchAnimation.None);
        SetPlayStartingPosition(playStartPosition);
        originalPlayStartPosition = playStartPosition;
        isInMotion = reachedGoal = false;
        SetIsStrafing(false);
        foreach (int off in (ReadOnlySpan<int>)[ids.atPlayPositionBool, ids.catchAnimationInt, ids.atHuddlePositionBool, ids.playOverBool,
            ids.pullsUpBool])
            anim.SetInteger(off, 0);
        anim.SetInteger(ids.randomNumberInt, World.Current.Dice.Int(0, 100));
        if (Vector3.Distance(trans.Position, playStartPosition) > fewSteps) anim.SetFloat(ids.speedFloat, 0.11f);
        if (isAudible && Vector3.Distance(trans.Position, playStartPosition) < FieldManager.ONE_FOOT) {
            ResetSpeedFloat();
            Stand();
            if (onOffense) {
                numberOfPlayersSet++;
                Set(ids.atPlayPositionBool, true);
            }
        }
        SetPlayDataForAnimator(playType, playTypeSpecific);
    }

    /// <summary>
    /// Seven yards behind the ball, or five beyond it. Before a try the defense gathers on its goal line, before a kickoff far down the field.
    /// </summary>
    public Vector3 GetHuddlePosition() {
        var match = MatchManager.instance;
        var spot = (onOffense ? offensiveHuddlePositions : defensiveHuddlePositions)[indexInFormation] * Game.OffensiveFieldDirection;
        float z = !onOffense && Game.IsRunningPAT ? FieldManager.OFFENSIVE_GOAL_LINE : match.ballOn + (onOffense ? -7 : 5) * FieldManager.ONE_YARD_FORWARD;
        if (!onOffense && Game.IsKickoffNext) z += 20 * FieldManager.ONE_YARD_FORWARD;
        return spot + new Vector3(match.ballHashPosition, 0, z);
    }

    public void PutPlayerInHuddlePosition() {
        if (onOffense) numberOfPlayersInHuddle_Off++;
        else numberOfPlayersInHuddle_Def++;
        if (celebrations.celebrationCategory != CelebrationCategory.None) ResetCelebration();
        Set(hash.atHuddlePositionBool, true);
        // The last steps he goes by himself.
        if (GetHuddlePosition() is var huddle && Vector3.Distance(trans.Position, huddle) > 1) SetPosition(huddle);
        Stand();
    }

    public void SetPlayStartingPosition(Vector3 position) {
        playStartPosition = position;
        Set(hash.leftSideOfBallBool, FieldManager.MoreLeftOf(position.X, 0));
        if (!Is(hash.controlledByUser)) SetTarget(position);
    }

    public Vector3 GetPlayStartPosition() => playStartPosition;
    public Vector2 GetPlayStartPosition_XZ() => new(playStartPosition.X, playStartPosition.Z);
    public void SetOriginalPlayStartPosition(Vector3 position) => originalPlayStartPosition = position;
    public Vector3 GetOriginalPlayStartPosition() => originalPlayStartPosition;

    /// <summary>Who only pretends a run moves as in a run.</summary>
    public void SetPlayDataForAnimator(PlayType playType, PlayTypeSpecific playTypeSpecific) {
        bool pretends = playTypeSpecific == PlayTypeSpecific.PlayAction && (IsQB() || this == Game.PlayActionTarget);
        anim.SetInteger(hash.playTypeInt, (int)(pretends ? PlayType.Run : playType));
        anim.SetInteger(hash.playTypeSpecificInt, (int)playTypeSpecific);
    }

    /// <summary>For the next snap; his body does not take it yet.</summary>
    public void SetSavedStance(Stance stance) => savedStance = stance;

    /// <summary>Whether a man of the offense is down in the stance that his play gave him.</summary>
    public bool IsInPlayStance() {
        if (onOffense) {
            switch (savedStance) {
                case Stance.OL_DL: return anim.IsIn(hash.playStance_3PointState);
                case Stance.WR: return anim.IsIn(hash.playStance_WRState) || anim.IsIn(hash.playStance_WRAfterStepUpState);
                case Stance.RB: return anim.IsIn(hash.playStance_RBState);
            }
        }
        World.Current.Log.Info(onOffense ? $"WARNING - Unknown stance specified: {savedStance}" : "WARNING - Function not set up to handle defenders");
        return false;
    }

    /// <summary>A <see cref="MotionManager.MotionAnimation"/>.</summary>
    public void SetMotionAnimation(int motionAnimation) {
        anim.SetInteger(hash.motionAnimationInt, motionAnimation);
        if (motionAnimation >= 1) SetRotation(FieldManager.OFFENSE_TOWARDS_LOS_QUATERNION);
    }

    public bool IsPlayingMotionAnimation() => Is(hash.motionAnimationInt);
    public void SetIsInMotion(bool inMotion) => isInMotion = inMotion;
    public bool IsInMotion() => isInMotion;

    public void UpdatePlayStartPositionForMotion(Vector3 position, bool isPlayerMotioningToOppositeSide) {
        ResetSpeedFloat();
        (isInMotion, reachedGoal, turnSpeed) = (true, false, motionTurnSpeed);
        SetPlayStartingPosition(position);
        SetTarget(position);
        SetPlayerRoutePath(position.X, isPlayerMotioningToOppositeSide);
    }

    public void UpdatePlayStartPositionForDefenders() {
        anim.SetInteger(hash.shiftInt, 0);
        SetTarget(playStartPosition);
        if (!reachedGoal) return;
        if (Vector3.Distance(trans.Position, playStartPosition) <= 1.5f * FieldManager.ONE_YARD) {
            ResetSpeedFloat();
            Set(hash.atPlayPositionBool, true);
            Stand();
        } else {
            anim.SetFloat(hash.speedFloat, 0.11f);
            reachedGoal = false;
        }
    }

    /// <summary>In each step before the snap.</summary>
    public void RunBeforePlayActions() {
        var (body, ids) = (anim, hash);
        if (body.GetInteger(ids.controlledByUser) != 0 || body.GetInteger(ids.shiftInt) != 0) return;
        float distance = Vector3.Distance(trans.Position, target);
        if (reachedGoal) {
            if ((onOffense || IsDefensiveLineman()) && distance > FieldManager.THREE_INCHES) NudgeTowardsTarget(1);
            TurnTo(GetFacingBeforeSnap(), turnSpeed * World.StepSeconds);
        } else if (isInMotion) {
            if (!IsPlayingMotionAnimation() || IsInLocomotion()) {
                FaceTarget();
                body.SetFloat(ids.speedFloat, 1.75f, 5 * speedDampTime);
            }
            if (distance >= playStartRadiusOfSatisfaction) return;
            isInMotion = false;
            PutPlayerInPlayStartPosition();
            SetMotionAnimation(0);
        } else if (distance < playStartRadiusOfSatisfaction) PutPlayerInPlayStartPosition();
        else if (distance < fewSteps && !IsInInactivePlayLocomotion()) NudgeTowardsTarget(0.6f);
        else {
            if (distance < 1.25f) body.SetFloat(ids.speedFloat, 0.1f, 2 * speedDampTime);
            else body.SetFloat(ids.speedFloat, PlayersManager.instance.runningToLineOfScrimmage || distance > 5 ? 2 : 1,
                speedDampTime * World.Current.Dice.Float(4, 6));
            WalkTo(target);
        }
    }

    /// <summary>Between plays nobody whirls round: he walks a curve, around others, too.</summary>
    void WalkTo(Vector3 goal) {
        const float near = 0.8f;
        // Close to his goal he would walk round it.
        TurnNoFaster(WayPast(goal) - trans.Position, Vector3.DistanceSquared(goal, trans.Position) > near * near ? 6 : 180);
    }

    /// <param name="most">Degrees in a step.</param>
    void TurnNoFaster(Vector3 way, float most) {
        if (way.X == 0 && way.Z == 0) return;
        float heading = Heading(this), turn = MathF.IEEERemainder(float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)) - heading, 360);
        SetRotation(new Vector3(0, heading + Math.Clamp(turn, -most, most), 0));
    }

    /// <summary>To the line, but for the two who kick a field goal and the one who kicks off: they stand aside of their way.</summary>
    Quaternion GetFacingBeforeSnap() {
        if (!onOffense) return FieldManager.DEFENSE_TOWARDS_LOS_QUATERNION;
        if (indexInFormation is not (Slots.Passer or Slots.Kicker)
            || !Game.IsFG && !(Game.IsKickoff && indexInFormation == Slots.Kicker)) return FieldManager.OFFENSE_TOWARDS_LOS_QUATERNION;
        float aside = 90 * Game.OffensiveFieldDirection - 45;
        return Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(indexInFormation == Slots.Kicker ? aside : -aside));
    }

    /// <summary>He is set.</summary>
    public void PutPlayerInPlayStartPosition() {
        var ids = hash;
        if (onOffense && !Is(ids.atPlayPositionBool)) numberOfPlayersSet++;
        if (onOffense && indexInFormation == Slots.Center) PutBallInCentersHandsDelay();
        reachedGoal = true;
        // Nobody who still comes to the line is held between the center and the passer: the snap would wait for him.
        if (onOffense && indexInFormation < Slots.FirstReceiver) capCollider.GivesWay = false;
        ResetIK();
        DeactivateCatchColliders();
        SetTackleAnimation(TackleAnimation.None);
        foreach (int off in (ReadOnlySpan<int>)[ids.isBallThrownBool, ids.isStrafingBool, ids.hasBallBool, ids.catchAnimationInt]) anim.SetInteger(off, 0);
        ResetSpeedFloat();
        Set(ids.atPlayPositionBool, true);
        qbIsDroppingBack = foundHole = droppedPass = lookForBlockers = false;
    }

    public bool HasPlayerReachedPlayStartPosition() => Is(hash.atPlayPositionBool);
    public bool IsDefensiveLineman() => playerPosition is Position.DL or Position.DT or Position.NT or Position.DE;
    public static int GetNumberOfSetPlayers() => numberOfPlayersSet;

    public Routine PutBallInCentersHandsDelay() {
        givingBallToCenter?.Stop();
        return givingBallToCenter = StartRoutine(Steps());
        static IEnumerator<Wait> Steps() {
            // He bends down, and takes his time unless somebody waits for him.
            const float half = 0.5f;
            yield return Wait.Seconds(half);
            double ready = World.Current.Clock.GameTime + half;
            yield return Wait.Until(() => World.Current.Clock.HasReached(ready) || MatchManager.instance.IsSnapAwaited);
            if (Game.IsPlayInactive && Game.PlayIsNotOver) PlayManager.instance.PutBallInCentersHands();
        }
    }

    /// <summary>The whistle.</summary>
    public void EndPlay() {
        DisableMainCollider();
        Set(hash.playOverBool, true);
    }

    /// <summary>A moment after the whistle he stops what he was doing.</summary>
    public void FinishPlay() {
        var ids = hash;
        foreach (int off in (ReadOnlySpan<int>)[ids.isBlockingBool, ids.playActiveBool, ids.catchAnimationInt, ids.hasBallBool, ids.atPlayPositionBool,
            ids.controlledByUser, ids.pullsUpBool]) anim.SetInteger(off, 0);
        foreach (int still in (ReadOnlySpan<int>)[ids.angleFloat, ids.directionFloat, ids.rightMovementFloat, ids.forwardMovementFloat])
            anim.SetFloat(still, 0);
        Set(ids.playOverBool, true);
        anim.SetInteger(ids.stanceInt, (int)Stance.None);
        SetAllowPivot(false);
        coveringPlayer = null;
        hasShiftedStartingPosition = isOnGround = isTackling = isTackled = isGoingForThrownBall = false;
        SetAnimatorSpeed(1);
        SetIntendedCatchAnimation(CatchAnimation.None);
        SetTackleAnimation(TackleAnimation.None);
        allowRootMotion = true;
        ResetIK();
        SetIsStrafing(false);
    }

    public void SetAfterPlayActions() {
        SetPositionOnGround();
        reachedGoal = false;
        DisableMainCollider();
        Set(hash.atHuddlePositionBool, false);
        Set(hash.pullsUpBool, false);
        if (Vector3.Distance(trans.Position, GetHuddlePosition()) < 1) PutPlayerInHuddlePosition();
        Set(hash.atPlayPositionBool, false);
        hasShiftedStartingPosition = qbWindupFinished = false;
        afterPlayInstructionsGiven = true;
    }

    /// <summary>No play comes any more: he stays where he is.</summary>
    public void LeaveHuddle() {
        afterPlayInstructionsGiven = reachedGoal = false;
        Set(hash.atHuddlePositionBool, false);
    }

    /// <summary>In each step after the whistle.</summary>
    public void RunAfterPlayActions() {
        var (body, ids) = (anim, hash);
        bool isWalking = IsInInactivePlayLocomotion();
        capCollider.GivesWay = isWalking || IsInIdle() || anim.IsIn(hash.playOverGroup);
        if (capCollider.GivesWay) StepOffThoseWhoLie();
        if (!afterPlayInstructionsGiven) {
            PullUp();
            // Until he knows where to go he walks to a stop.
            if (!isWalking && !anim.IsIn(hash.playOverGroup)) return;
            body.SetFloat(ids.speedFloat, 0, 4 * speedDampTime);
            WalkTo(trans.Position + 2 * trans.Forward);
            return;
        }
        if (lookAtIK.Weight > 0) lookAtIK.Weight -= lookAtIKWeightSpeed * World.StepSeconds;
        var huddle = GetHuddlePosition();
        if (reachedGoal) {
            // The others walk round him.
            capCollider.GivesWay = false;
            if (trans.Position != huddle) {
                SetTarget(huddle);
                NudgeTowardsTarget(0.8f);
            }
            ResetSpeedFloat();
            float heading = (onOffense ? offensiveHuddleRotations : defensiveHuddleRotations)[indexInFormation] + 90 * Game.OffensiveFieldDirection;
            TurnTo(Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(heading)), turnSpeed * World.StepSeconds);
            if (indexInFormation == Slots.Passer)
                body.SetInteger(ids.playersInHuddleInt, onOffense ? numberOfPlayersInHuddle_Off : numberOfPlayersInHuddle_Def);
            return;
        }
        if (!isWalking && !IsInIdle()) return;
        // The carrier was held still where he fell; once he is up he goes with the others.
        SetAnimatorSpeed(1);
        SetTarget(huddle);
        float distance = Vector3.Distance(trans.Position, huddle);
        if (distance < 0.07f) PutPlayerInHuddlePosition();
        else if (distance < 2 && isWalking) body.SetFloat(ids.speedFloat, 0.1f, 3 * speedDampTime);
        else body.SetFloat(ids.speedFloat, distance > 5 ? 2 : 1, speedDampTime * World.Current.Dice.Float(1, 5));
        if (isWalking) WalkTo(huddle);
    }

    public void ResetCelebration() => celebrations.ResetCelebration();
    public void SetCelebrationFromCategory(CelebrationCategory category, string celebrationEvent) {
        if (!PersistentData.inLabScene) celebrations.SetCelebrationFromCategory(category, celebrationEvent);
    }
}
