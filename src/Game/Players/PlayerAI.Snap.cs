namespace OrvoFootball;

// The snap: everybody runs to the first point of his path, and men who should not meet yet pass through each other.
public partial class PlayerAI {
    public void StartPlay() {
        givingBallToCenter?.Stop();
        if (onOffense && offensiveAssignment != OffensiveAssignment.PassRoute) SetMovementType_NoLeanRunning();
        else SetMovementType_LeanRunning();
        SetCatchColliderSize();
        // Receivers and those who cover them don't run through each other.
        capCollider.GivesWay = !onOffense || indexInFormation >= Slots.FirstReceiver;
        afterPlayInstructionsGiven = false;
        turnSpeed = savedTurnSpeed;
        Set(hash.forceIdleBool, false);
        if (onOffense) StartOffense();
        else StartDefense();
        if (IsQB()) StartPasser();
        else if (onOffense
            && Game.IsPitchPlayUnderCenter
            && indexInFormation == PlayManager.instance.savedOffPlay.GetHandoffTarget()) {
            SetLookAtTarget(ballManager.Node, weight: 0.7f);
        }
        Set(hash.atPlayPositionBool, false);
        Set(hash.playActiveBool, true);
    }

    void StartOffense() {
        // Otherwise he would first run on to the spot he was sent to, up to thirty yards across the field.
        if (isInMotion) BeginPathAt(trans.Position.X);
        SetNextPointInPathAsTarget();
        if (Game.IsRun || Game.IsKickoff || offensiveAssignment != OffensiveAssignment.PassRoute) EnableMainCollider();
        if (!IsQB()
            && Game.IsNotDesignedQBRun
            && offensiveAssignment == OffensiveAssignment.BlockNearBallHolder
            && FieldManager.IsInTackleBox(trans.Position.X)) {
            World.Current.Bodies.Ignore(capCollider, Game.OffensiveQB.capCollider, ignore: true);
        }
    }

    void StartDefense() {
        if (this == Side.SteeredMan
            || Game.IsRun
            || Game.IsKickoff
            || defensiveAssignment == DefensiveAssignment.Blitz) {
            EnableMainCollider();
        }

        switch (defensiveAssignment) {
            case DefensiveAssignment.ManCoverage when coverageOn is { } man && man != Game.OffensiveQB:
                SetTarget(man.trans.Position + new Vector3(0, 0, 6 * FieldManager.ONE_YARD_FORWARD));
                break;
            case DefensiveAssignment.ZoneCoverage:
                ShiftTowardThree();
                SetTarget(homePos);
                break;
            case DefensiveAssignment.PuntKickReceive:
                SetTarget(trans.Position);
                break;
            case DefensiveAssignment.KickReturnBlocker when Game.IsKickoff:
                // From his stance he runs backward with his eyes on the ball. If he is late, he turns and runs.
                allowRotation = IsInIdle() || IsInInactivePlayLocomotion();
                break;
            case DefensiveAssignment.KickReturnBlocker when Game.IsPunt:
            case DefensiveAssignment.Blitz:
                SetTarget(GetNextPointInPath());
                break;
        }
    }

    void StartPasser() {
        if (anim.GetInteger(hash.dropbackTypeInt) == (int)DropbackType.Kneel) InitQBKneel();
        bool isRun = Game.IsRun && Game.IsNotDesignedQBRun;
        bool userPasses = Sides.Offense.IsSteered;
        if (userPasses && Game.IsPass) Set(hash.controlledByUser, true);
        if (isRun) DisableMainCollider();
        if (Game.IsQBKneel || Game.IsQBSpike) return;
        if (isRun || Game.IsPlayAction) {
            LookAtHandoffTarget();
            if (isRun) SetQBStanceDelay();
        } else if (Game.IsPass) {
            if (savedStance == Stance.QB_Cen) BeginDropback();
            anim.SetInteger(hash.stanceInt, (int)Stance.QB_Cen);
        }
    }

    public Routine SetQBStanceDelay() {
        return StartRoutine(Steps());
        IEnumerator<Wait> Steps() {
            yield return Wait.Seconds(0.5f);
            anim.SetInteger(hash.stanceInt, 0);
        }
    }

    public void SetCatchColliderSize() {
        foreach (var hand in catchableColliders) {
            hand.Radius = onOffense ? 0.17f : 0.35f;
            hand.Height = onOffense ? 0.4f : 0.75f;
        }
    }

    public void EnableMainCollider() => capCollider.IsOn = true;
    public void DisableMainCollider() => capCollider.IsOn = false;
    public void DeactivateCatchColliders() => Array.ForEach(catchableColliders, c => c.IsOn = false);
    public void ResetColliderRadius() => SetColliderRadius(defaultColliderRadius);
}
