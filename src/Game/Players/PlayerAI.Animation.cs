namespace OrvoFootball;

/// <summary>What his animator tells about him.</summary>
public partial class PlayerAI {
    public bool IsInIdle() => anim.IsIn(hash.idleState);
    public bool IsInLocomotion() => anim.IsIn(hash.locomotionState);
    public bool IsInQBIdle() => anim.IsIn(hash.qbHasBallIdleState);
    public bool IsInPivot45() => anim.IsIn(hash.pivotLeft45State) || anim.IsIn(hash.pivotRight45State);
    public bool IsInPivot90() => anim.IsIn(hash.pivotLeft90State) || anim.IsIn(hash.pivotRight90State);
    public bool IsInPivot135() => anim.IsIn(hash.pivotLeft135State) || anim.IsIn(hash.pivotRight135State);
    public bool IsInPivot() => IsInPivot45() || IsInPivot90() || IsInPivot135() || anim.IsIn(hash.idleToRunLeftState) || anim.IsIn(hash.idleToRunRightState);
    public bool IsInQBUnderCenter() => anim.IsIn(hash.qbUnderCenterState);
    public bool IsInQBShotgunIdle() => anim.IsIn(hash.qbShotgunIdleState);
    public bool IsInDefenderStrafe() => anim.IsIn(hash.defenderStrafeState);
    public bool IsInInactivePlayLocomotion() => anim.IsIn(hash.inactivePlayLocomotion);

    public bool IsStrafing() => Is(hash.isStrafingBool);
    public bool IsSprinting() => Is(hash.isSprintingBool);
    public bool HasBall() => Is(hash.hasBallBool);
    public bool IsQB() => indexInFormation == 5 && onOffense;
    public bool IsKicker() => indexInFormation == 6 && onOffense;
    /// <summary>Not while he still tells the others something.</summary>
    public bool IsQBReadyForSnap() => (IsInQBUnderCenter() || IsInQBShotgunIdle()) && anim.GetInteger(hash.audibleInt) == 0;
    public bool IsInLinemanStance() => IsInStance(Stance.OL_DL);
    public bool IsInLBStance() => IsInStance(Stance.LB);
    public bool IsInDBStance() => IsInStance(Stance.DB);

    public void ResetSpeedFloat() => anim.SetFloat(hash.speedFloat, 0);
    public void SetColliderRadius(float radius) => capCollider.Radius = radius;
    public void SetBallHolderColliderRadius() => SetColliderRadius(ballHolderColliderRadius);
    public void ActivateCatchColliders() => Array.ForEach(catchableColliders, c => c.IsOn = true);

    public int GetKickingPower() => GetExaggeratedValue(kickingPower);

    /// <summary>Makes the weak weaker and the strong stronger: 50 gives 31, 80 gives 81, 99 gives 146.</summary>
    public static int GetExaggeratedValue(int value) => (int)Math.Round((Math.Pow(value / 100f, 3) + 0.5) * value);

    bool Is(int parameter) => anim.GetInteger(parameter) != 0;
    bool IsInStance(Stance stance) => anim.GetInteger(hash.stanceInt) == (int)stance;
}
