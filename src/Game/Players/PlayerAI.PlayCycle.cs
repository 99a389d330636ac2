namespace OrvoFootball;

/// <summary>From the huddle to the line, the snap, the whistle and back to the huddle.</summary>
public partial class PlayerAI {
    public Stance savedStance = Stance.None;
    /// <summary>His spot for the snap, and the one that his play gave him before any shift or motion.</summary>
    public Vector3 playStartPosition, originalPlayStartPosition;
    public bool isInMotion;
    /// <summary>A defender was moved by a shift before the snap.</summary>
    public bool hasShiftedStartingPosition;
    /// <summary>He knows that the play is over and where to go.</summary>
    public bool afterPlayInstructionsGiven;

    public void SetBeforePlayActions(Vector3 playStartPosition, PlayType playType, PlayTypeSpecific playTypeSpecific, bool isAudible) { }
    /// <summary>Seven yards behind the ball, or five beyond it; before a try the defence gathers on its goal line.</summary>
    public Vector3 GetHuddlePosition() {
        var match = MatchManager.instance;
        var spot = (onOffense ? offensiveHuddlePositions : defensiveHuddlePositions)[indexInFormation] * Game.OffensiveFieldDirection;
        float z = !onOffense && Game.IsRunningPAT ? FieldManager.OFFENSIVE_GOAL_LINE : match.ballOn + (onOffense ? -7 : 5) * FieldManager.ONE_YARD_FORWARD;
        return spot + new Vector3(match.ballHashPosition, 0, z);
    }

    public void PutPlayerInHuddlePosition() { }
    public void SetPlayStartingPosition(Vector3 position) => playStartPosition = position;
    public Vector3 GetPlayStartPosition() => playStartPosition;
    public Vector2 GetPlayStartPosition_XZ() => new(playStartPosition.X, playStartPosition.Z);
    public void SetOriginalPlayStartPosition(Vector3 position) => originalPlayStartPosition = position;
    public Vector3 GetOriginalPlayStartPosition() => originalPlayStartPosition;
    public void SetPlayDataForAnimator(PlayType playType, PlayTypeSpecific playTypeSpecific) { }
    /// <summary>For the next snap; his body does not take it yet.</summary>
    public void SetSavedStance(Stance stance) => savedStance = stance;

    /// <summary>Whether a man of the offence is down in the stance that his play gave him.</summary>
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
    public void SetMotionAnimation(int motionAnimation) { }
    public bool IsPlayingMotionAnimation() => Is(hash.motionAnimationInt);
    public void SetIsInMotion(bool inMotion) => isInMotion = inMotion;
    public bool IsInMotion() => isInMotion;
    public void UpdatePlayStartPositionForMotion(Vector3 position, bool isPlayerMotioningToOppositeSide) { }
    public void UpdatePlayStartPositionForDefenders() { }

    /// <summary>In each step before the snap.</summary>
    public void RunBeforePlayActions() { }
    /// <summary>He is set.</summary>
    public void PutPlayerInPlayStartPosition() { }
    public bool HasPlayerReachedPlayStartPosition() => Is(hash.atPlayPositionBool);
    public bool IsDefensiveLineman() => playerPosition is Position.DL or Position.DT or Position.NT or Position.DE;
    public static int GetNumberOfSetPlayers() => numberOfPlayersSet;
    public Routine PutBallInCentersHandsDelay() => StartRoutine(Nothing());
    public Routine SetQBStanceDelay() => StartRoutine(Nothing());

    /// <summary>The snap.</summary>
    public void StartPlay() { }
    public void SetCatchColliderSize() {
        foreach (var hand in catchableColliders) (hand.Radius, hand.Height) = onOffense ? (0.17f, 0.4f) : (0.35f, 0.75f);
    }

    public void EnableMainCollider() => capCollider.IsOn = true;
    public void DisableMainCollider() => capCollider.IsOn = false;
    public void DeactivateCatchColliders() => Array.ForEach(catchableColliders, c => c.IsOn = false);
    public void ResetColliderRadius() => SetColliderRadius(defaultColliderRadius);

    /// <summary>The whistle.</summary>
    public void EndPlay() { }
    /// <summary>A moment after the whistle he stops what he was doing.</summary>
    public void FinishPlay() { }
    public void SetAfterPlayActions() { }
    /// <summary>In each step after the whistle.</summary>
    public void RunAfterPlayActions() { }
    public void ResetCelebration() => celebrations.ResetCelebration();
    public void SetCelebrationFromCategory(CelebrationCategory category, string celebrationEvent) =>
        celebrations.SetCelebrationFromCategory(category, celebrationEvent);
}
