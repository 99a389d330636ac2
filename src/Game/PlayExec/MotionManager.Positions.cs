namespace OrvoFootball;

// Where the chosen man can go, and the markers that show it.
public partial class MotionManager {
    /// <summary>How far behind the ball a man on the line stands, and one who moves along behind it.</summary>
    const float onLineOfScrimmagePosition = -0.8f * FieldManager.ONE_YARD - FieldManager.OFFENSIVE_SETBACK, offLineOfScrimmagePosition = -2 * FieldManager.ONE_YARD;

    // In yards from the ball: to the side, and behind it.
    static readonly IReadOnlyList<Vector2>
        motionPositions_Receiver = [
            new(-16, -2), new(-12, -2), new(-9, -2), new(-7.5f, -2), new(-6, -2), new(6, -2), new(7.5f, -2), new(9, -2), new(12, -2), new(16, -2),
        ],
        motionPositions_FBIForm = [new(-2, -5), new(0, -5), new(2, -5)],
        motionPositions_RBShotgun = [new(-2, -5), new(2, -5)];
    static readonly Vector2 motionPosition_RBBehindQB = new(0, -7);

    public void DetermineAvailableMotionPositions() { }
    /// <summary>To x and z on the field.</summary>
    public Vector2 ConvertMotionPointToFieldLocation(Vector2 point) => default;

    public void AddIFormationMotionPositionsForFB() { }
    public void AddShotgunMotionPositionsForRB() { }
    public void AddBehindQBMotionPositionForRB() { }
    public void AddMotionPositionsForReceivers() { }
    public void RemoveMotionPositionsOnRightSideAndBackfield() { }
    public void RemoveMotionPositionsOnLeftSideAndBackfield() { }

    public void ShowMotionPositionDisplays() { }
    public void HideAllMotionPositionDisplays() { }
    public void UpdateMotionPositionDisplays() { }
    public void ClearSelectionMotionPositionDisplays() { }
}
