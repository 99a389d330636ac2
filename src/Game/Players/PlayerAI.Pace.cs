namespace OrvoFootball;

// How fast a man's clips play: by his speed rating, his fatigue, and what he is doing.
public partial class PlayerAI {
    /// <summary>Playback speed of his clips: the one for his speed rating, and the one for this play.</summary>
    public float savedSpeed, animatorSpeed;
    /// <summary>Steps that he can still sprint in this play.</summary>
    public int sprint;

    public void SetAnimatorSpeed(float value) => anim.Speed = value;

    /// <summary>
    /// Returns whether he sprints in this step, and takes it off those that he has left. A sprinter takes longer
    /// strides: faster legs alone would change little. A man who runs for a thrown ball keeps his stride, since he has
    /// to arrive with it, not before it.
    /// </summary>
    bool TrySprint() {
        const float sprintStrideFactor = 1.05f;
        bool sprints = IsSprinting() && sprint > 0;
        anim.StrideLength = sprints && !isGoingForThrownBall ? sprintStrideFactor : 1;
        if (sprints) sprint--;
        return sprints;
    }

    void SetPlaybackSpeed() {
        var play = PlayManager.instance;
        var men = PlayersManager.instance;
        // Down to 75 (100 is fresh) he keeps his full speed. From 70 down he is five percent slower.
        float fresh = Math.Clamp((fatigue + 25) * 0.01f, 0.95f, 1);
        float ownPlayback = fresh * (animatorSpeed + routeSpeedModifier);
        bool isThrown = play.ballWasThrownOrKicked;
        bool isPasser = IsQB();
        bool isInPocket = IsQBInPocket();
        bool sprints = TrySprint();
        if (onOffense && Game.IsRun && !isThrown)
            SetAnimatorSpeed(this == play.handOffTarget ? 1 + routeSpeedModifier
                : isPasser ? runPlaySpeed + routeSpeedModifier
                : ownPlayback);
        else if (Game.IsPass && isThrown && Game.BS_IsInAirPass) SetPlaybackSpeedForPass(men);
        else if (currentTackleAnimation != TackleAnimation.None) SetAnimatorSpeed(1);
        else if (Game.IsKickoff && !isThrown) {
            var dice = World.Current.Dice;
            SetAnimatorSpeed(
                !onOffense ? dice.Float(0.95f, 1) : indexInFormation == Slots.Kicker ? 1.2f : dice.Float(0.75f, 0.9f));
        } else if (!onOffense && Game.IsPass && !isThrown && coverageOn is not null)
            SetAnimatorSpeed(animatorSpeed * 1.08f);
        else if (sprints) {
            bool isEarly = !onOffense && Game.IsNotKickoff && MatchManager.instance.playTimer <= 90;
            SetAnimatorSpeed(fresh * (isPasser
                && FieldManager.IsBehindLineOfScrimmage(trans.Position.Z) ? MathF.Min(animatorSpeed, 1)
                : isEarly ? MathF.Min((agility * 0.0135f + animatorSpeed) * 0.5f * 1.1f, 1)
                : MathF.Min(animatorSpeed * 1.1f, 1.2f)));
        } else if (!isInPocket)
            SetAnimatorSpeed(
                Game.IsFG && onOffense && indexInFormation is Slots.Passer or Slots.Kicker ? 1 : ownPlayback);
        else if (!men.throwStarted)
            SetAnimatorSpeed(MathF.Min(fresh * animatorSpeed * (Game.UserControlsPlayers ? 0.9f : 1.2f)
                * (IsSprinting() ? 0.8f : 1), 0.9f));
    }

    /// <summary>
    /// While a pass is in the air, men who don't plan a catch run at the receiver's pace, so that nobody gains on him
    /// by chance.
    /// </summary>
    void SetPlaybackSpeedForPass(PlayersManager men) {
        var receiver = men.intendedReceiver;
        if (receiver == this) SetAnimatorSpeed(intendedReceiverAnimSpeedForPass = GetAnimSpeedAdjustmentForPass());
        else if (receiver is not null && intendedCatchAnimation == CatchAnimation.None)
            SetAnimatorSpeed(intendedReceiverAnimSpeedForPass);
        else
            SetAnimatorSpeed(
                catchApproachType == CatchApproachType.StandingStill ? 1 : GetAnimSpeedAdjustmentForPass());
    }

    /// <summary>
    /// Playback speed of his clips while he runs to a thrown ball. It changes in small steps, toward the one that gets
    /// him there on time.
    /// </summary>
    public float GetAnimSpeedAdjustmentForPass() {
        if (catchApproachType == CatchApproachType.WaitForBall) return 1;
        float now = anim.Speed;
        return Math.Clamp(GetRequiredSpeedToReachThrownBall(), 0.6f, 1.1f) >= now ? now + 0.02f : now - 0.02f;
    }
}
