namespace OrvoFootball;

/// <summary>The tackler's last steps: both get one matched pair of clips, and he slides to the spot that it was made for.</summary>
public partial class PlayerAI {
    public TackleAnimation currentTackleAnimation;
    /// <summary>Frames until he is there.</summary>
    public int stepsToTacklePosition;
    public Vector3 tacklePositionOffset;
    public Quaternion tackleRotationOffset = Quaternion.Identity;

    public void FindAndSetTackleAnimations() { }
    /// <summary>The runner plays the other half of the pair. <see cref="TackleAnimation.None"/> frees him.</summary>
    public void SetTackleAnimation(TackleAnimation value, bool isRunner = false) { }
    /// <summary>From the carrier to the tackler: right, ahead.</summary>
    public static Vector2 GetTacklePositionOffset(TackleAnimation animation) => Spot(tackles, (int)animation, "right", "ahead") ?? default;
    /// <summary>The tackler's heading as seen from the carrier, degrees.</summary>
    public static float GetTackleRotationOffset(TackleAnimation animation) => tackles.Row((int)animation)?["yaw"] ?? 180;
    public Routine ManageDefenderApproach() => StartRoutine(Nothing());
    public void NudgeTowardsTacklePosition(PlayerAI runner) { }
}
