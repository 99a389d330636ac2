namespace OrvoFootball;

// The spots to which a man can go in motion, and their markers.
public sealed partial class MotionManager {
    /// <summary>Distance from the ball to a man on the line, in units. Below 0 is behind the ball.</summary>
    const float onLineOfScrimmagePosition = -0.8f * FieldManager.ONE_YARD - FieldManager.OFFENSIVE_SETBACK;

    // Spots in yards from the ball: x sideways, y downfield, so that a spot behind the ball has a y below 0.
    static readonly IReadOnlyList<Vector2> motionPositions_Receiver = [
        new(-16, -2), new(-12, -2), new(-9, -2), new(-7.5f, -2), new(-6, -2),
        new(6, -2), new(7.5f, -2), new(9, -2), new(12, -2), new(16, -2),
    ];
    static readonly IReadOnlyList<Vector2> motionPositions_FBIForm = [new(-2, -5), new(0, -5), new(2, -5)];
    static readonly IReadOnlyList<Vector2> motionPositions_RBShotgun = [new(-2, -5), new(2, -5)];
    static readonly Vector2 motionPosition_RBBehindQB = new(0, -7);

    /// <summary>One marker for each possible spot.</summary>
    public required MotionPositionDisplay[] motionPositionDisplays;
    /// <summary>The spots that are offered, from left to right, and the one that is chosen.</summary>
    public readonly List<Vector2> validMotionPositions = [];
    public int playerMotionPositionIndex;

    public void SetPlayerMotionPositionIndex(int index) => playerMotionPositionIndex = index;
    public int GetPlayerMotionPositionIndex() => playerMotionPositionIndex;
    public int GetTotalMotionPositions() => validMotionPositions.Count;

    static float LineUpZ => MatchManager.instance.ballOn + onLineOfScrimmagePosition * Game.OffensiveFieldDirection;
    /// <summary>Left is the offense's left.</summary>
    static bool IsLeftOfBall(float x) =>
        (x - MatchManager.instance.ballHashPosition) * Game.OffensiveFieldDirection < 0;
    static bool IsOnLine(Vector3 spot) => MathF.Abs(spot.Z - MatchManager.instance.ballOn) < 2 * FieldManager.ONE_YARD;

    public void DetermineAvailableMotionPositions() {
        validMotionPositions.Clear();
        HideAllMotionPositionDisplays();
        if (selectedPlayer is not { } man) return;

        bool isBehindBall = PlayManager.instance.savedOffPlay.formation.GetXLocation(man.indexInFormation) == 0;
        bool isUnderCenter = Game.OffensiveQB.savedStance == Stance.QB_Cen;
        if (isUnderCenter && man.formationPosition == Position.FB) AddIFormationMotionPositionsForFB();
        if (!isUnderCenter && !isBehindBall && man.formationPosition is Position.RB or Position.FB)
            AddShotgunMotionPositionsForRB();
        if (isBehindBall && man.formationPosition == Position.RB) AddBehindQBMotionPositionForRB();
        AddMotionPositionsForReceivers();
        var own = man.GetPlayStartPosition_XZ();
        validMotionPositions.Add(own);

        bool isWide = !FieldManager.IsInTackleBox(own.X);
        bool isLeft = IsLeftOfBall(own.X);
        if (isWide && HasLoneWideMan(isLeft)) {
            if (isLeft) RemoveMotionPositionsOnRightSideAndBackfield();
            else RemoveMotionPositionsOnLeftSideAndBackfield();
        }

        OrderFromLeftToRight();
        playerMotionPositionIndex = 0;
        for (int i = 1; i < validMotionPositions.Count; i++)
            if (FromOwn(i) < FromOwn(playerMotionPositionIndex)) playerMotionPositionIndex = i;
        UpdateMotionPositionDisplays();

        if (!isWide || !IsOnLine(man.playStartPosition)) return;
        for (int i = 0; i < validMotionPositions.Count; i++) {
            float x = validMotionPositions[i].X;
            if (IsLeftOfBall(x) == isLeft && !FieldManager.IsInTackleBox(x)) validMotionPositions[i] = new(x, LineUpZ);
        }

        float FromOwn(int spot) => MathF.Abs(validMotionPositions[spot].X - own.X);
    }

    /// <summary>
    /// Converts a spot in yards from the ball (x sideways, y downfield) to x and z on the field, in units.
    /// </summary>
    public Vector2 ConvertMotionPointToFieldLocation(Vector2 point) {
        var match = MatchManager.instance;
        int ahead = Game.OffensiveFieldDirection;
        float x = match.ballHashPosition + point.X * FieldManager.ONE_YARD * ahead * PlayerAI.flipVal;
        float z = match.ballOn + (point.Y * FieldManager.ONE_YARD - FieldManager.OFFENSIVE_SETBACK) * ahead;
        return new(x, z);
    }

    public void AddIFormationMotionPositionsForFB() => AddFreeSpots(motionPositions_FBIForm, yards: 1.5f);
    public void AddShotgunMotionPositionsForRB() => AddFreeSpots(motionPositions_RBShotgun, yards: 2);
    public void AddBehindQBMotionPositionForRB() => AddFreeSpots([motionPosition_RBBehindQB], yards: 1.5f);
    public void AddMotionPositionsForReceivers() =>
        AddFreeSpots(motionPositions_Receiver, yards: 1.4f, onlyAcross: true);

    /// <summary>
    /// Adds the points with no receiver or back within this many yards. With <paramref name="onlyAcross"/>, only yards
    /// to the side count.
    /// </summary>
    void AddFreeSpots(IReadOnlyList<Vector2> points, float yards, bool onlyAcross = false) {
        foreach (var point in points) {
            var spot = ConvertMotionPointToFieldLocation(point);
            if (!IsTaken(spot, yards * FieldManager.ONE_YARD, onlyAcross)) validMotionPositions.Add(spot);
        }
    }

    static bool IsTaken(Vector2 spot, float radius, bool onlyAcross) {
        var offense = Game.OffensivePlayers;
        for (int i = Slots.FirstReceiver; i < offense.Count; i++) {
            var way = offense[i].GetPlayStartPosition_XZ() - spot;
            float distance = onlyAcross ? MathF.Abs(way.X) : way.Length();
            if (distance < radius) return true;
        }
        return false;
    }

    /// <summary>Whether only one man stands wide on this side. He then has to stay on it.</summary>
    static bool HasLoneWideMan(bool isLeft) {
        int wide = 0;
        for (int i = Slots.FirstReceiver; i < 11; i++) {
            float x = Game.OffensivePlayers[i].playStartPosition.X;
            if (!FieldManager.IsInTackleBox(x) && IsLeftOfBall(x) == isLeft) wide++;
        }
        return wide <= 1;
    }

    public void RemoveMotionPositionsOnRightSideAndBackfield() => RemoveSideAndBackfield(1);
    public void RemoveMotionPositionsOnLeftSideAndBackfield() => RemoveSideAndBackfield(-1);

    void RemoveSideAndBackfield(int side) {
        float behind = 3 * FieldManager.ONE_YARD;
        float ball = MatchManager.instance.ballOn;
        for (int i = validMotionPositions.Count - 1; i >= 0; i--) {
            var spot = validMotionPositions[i];
            if (spot.X * Game.OffensiveFieldDirection * side > 0 || MathF.Abs(spot.Y - ball) > behind)
                validMotionPositions.RemoveAt(i);
        }
    }

    void OrderFromLeftToRight() {
        var spots = validMotionPositions;
        int ahead = Game.OffensiveFieldDirection;
        for (int i = 0; i < spots.Count; i++) {
            int first = i;
            for (int j = i + 1; j < spots.Count; j++)
                if (spots[j].X * ahead < spots[first].X * ahead) first = j;
            (spots[i], spots[first]) = (spots[first], spots[i]);
        }
    }

    public void ShowMotionPositionDisplays() {
        for (int i = 0; i < validMotionPositions.Count; i++) {
            motionPositionDisplays[i].SetPosition(validMotionPositions[i].X, validMotionPositions[i].Y);
            motionPositionDisplays[i].Show();
        }
    }

    public void HideAllMotionPositionDisplays() {
        foreach (var marker in motionPositionDisplays) marker.Hide();
    }

    /// <summary>Marks the chosen spot.</summary>
    public void UpdateMotionPositionDisplays() {
        ClearSelectionMotionPositionDisplays();
        if (playerMotionPositionIndex < validMotionPositions.Count)
            motionPositionDisplays[playerMotionPositionIndex].SetSelectedColor();
    }

    public void ClearSelectionMotionPositionDisplays() {
        foreach (var marker in motionPositionDisplays) marker.ResetColor();
    }
}
