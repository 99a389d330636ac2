namespace OrvoFootball;

// The rings under the men whom users control, and under the other side's carrier or kicker, with their names.
public partial class MatchUIManager {
    static readonly Color OwnRingColor = Color.FromBytes(52, 205, 240), SecondRingColor = Color.FromBytes(240, 74, 74),
        OtherRingColor = Color.FromBytes(195, 200, 205, 210);

    /// <summary>Moves the rings under the men whom they mark. Called in each step.</summary>
    public void UpdatePlayerNamesAndStatuses(bool userOnOffense) {
        var men = playersManager;
        var windows = GUIManager.instance;
        if (windows.playbookP1.IsVisible() || windows.playbookP2.IsVisible()) return;
        const int kickerSlot = 6;
        if ((Game.IsKickoff || Game.IsFG) && !Game.BallIsThrownOrKicked) {
            if (userOnOffense) UpdatePlayerNameAndStatus(men.curUserScriptRef[kickerSlot], playerStatus);
            else {
                if (men.userPlayerScript is { } waiting) UpdatePlayerNameAndStatus(waiting, playerStatus);
                UpdatePlayerNameAndStatus(men.curCompScriptRef[kickerSlot], playerStatusP2);
            }
            return;
        }
        if (men.userPlayerScript is { } steered) UpdatePlayerNameAndStatus(steered, playerStatus);
        // After a kickoff, no user controls the kicker any more.
        else HideActivePlayerNameAndStatus();
        if (Game.Is2PMatch && men.userPlayerScriptP2 is { } second) UpdatePlayerNameAndStatus(second, playerStatusP2);
        if (men.ballHolderScript is { } carrier && userOnOffense == Game.IsTurnover)
            UpdatePlayerNameAndStatus(carrier, playerStatusP2);
    }

    /// <summary>Lays the ring flat on the grass under a man.</summary>
    public static void UpdatePlayerNameAndStatus(PlayerAI player, PlayerStatusManager status) {
        const float ringHeight = 0.05f, fullCircleRadius = 0.4f, mostSprint = 90;
        status.player = player;
        status.trans.Position = player.trans.Position with { Y = ringHeight };
        status.trans.Rotation = Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(
            CameraMovement.instance.GetYRotation()), MathF.PI / 2, 0);
        status.fatigueCircle = player.fatigue / 100 * fullCircleRadius;
        status.sprintCircle = player.sprint / mostSprint * fullCircleRadius;
    }

    public void ShowActivePlayerNameAndStatus(PlayerAI player) =>
        ShowStatus(player, playerStatus, playerName_Txt, Game.UserCallsPlays, Game.UserControlsPlayers);
    public void ShowActivePlayerNameAndStatusP2(PlayerAI player) =>
        ShowStatus(player, playerStatusP2, playerNameP2_Txt, Game.Is2PMatch,
            Game.Is2PMatch && Game.UserControlsPlayers);
    public void HideActivePlayerNameAndStatus() => playerStatus.trans.IsActive = false;
    public void HideActivePlayerNameAndStatusP2() => playerStatusP2.trans.IsActive = false;

    static void ShowStatus(PlayerAI player, PlayerStatusManager status, Element name, bool withFatigue,
        bool withSprint) {
        UpdatePlayerNameAndStatus(player, status);
        status.playerNameTxt = name.Text = player.playerName;
        (status.fatigueGO, status.sprintGO, status.trans.IsActive) = (withFatigue, withSprint, true);
    }

    /// <summary>
    /// Puts a man's name below his ring, as it is drawn now. A defender's name is over his head until the ball is
    /// thrown, so that it doesn't hide the men
    /// he faces at the line. If the user's man is off the screen, his name waits at the edge, so that he can be found.
    /// </summary>
    static void MoveName(PlayerStatusManager status, Element name, Element pointer) {
        bool isSeen = false;
        pointer.IsShown = false;
        // Close-ups after a play have a name tag of their own.
        if (status is { trans.IsActive: true, player: { } player }
            && CameraMovement.instance.cameraType != CameraMoveType.AfterPlay) {
            const float heightOverHead = 0.96f, heightOverStance = 0.66f;
            var lens = CameraMovement.instance.Lens;
            var feet = player.trans.Drawn(World.Current.Clock).Position;
            bool isAbove = !player.onOffense && Game.IsRunOrPass && !Game.BallIsThrownOrKicked;
            bool isCrouched = Game.IsPlayInactive
                && player.savedStance == Stance.OL_DL
                && player.anim.GetInteger(PlayerAI.hash.atPlayPositionBool) != 0;
            float height = !isAbove ? -PlayerStatusManager.radius / 2 : isCrouched ? heightOverStance : heightOverHead;
            isSeen = lens.ToScreen(feet + new Vector3(0, height, 0), out var at);
            name.Position = new(MathF.Round(at.X - name.Size.X / 2),
                MathF.Round(isAbove ? at.Y - name.Size.Y : at.Y + 8));
            // Nobody can influence a field goal in the air, so its kicker may leave the screen.
            if (Game.IsPlayActive
                && Game.UserControlsPlayers
                && IsSteered(player)
                && !(Game.IsFG && Game.BallIsThrownOrKicked)) {
                KeepOnScreen(lens, feet, name, pointer);
                isSeen = true;
            }
        }
        name.IsShown = isSeen;
    }

    static bool IsSteered(PlayerAI man) =>
        man == playersManager.userPlayerScript || Game.Is2PMatch && man == playersManager.userPlayerScriptP2;

    /// <summary>
    /// Keeps a name on the screen. If the man himself isn't on it, an arrow beside his name points to him.
    /// </summary>
    static void KeepOnScreen(in Lens lens, Vector3 feet, Element name, Element pointer) {
        const float waistHeight = 0.5f, edgeMargin = 12, topMargin = 120;
        var least = new Vector2(edgeMargin, topMargin);
        var most = Theme.Screen - new Vector2(edgeMargin) - name.Size;
        bool isAhead = lens.ToScreen(feet + new Vector3(0, waistHeight, 0), out var at);
        bool isLeft = isAhead ? at.X < 0 : Vector3.Dot(feet - lens.Eye, lens.Right) < 0;
        bool isRight = isAhead ? at.X > Theme.Screen.X : !isLeft;
        bool isBelow = isAhead && at.Y > Theme.Screen.Y;
        // The name of a man behind the camera is in the bottom corner nearer to him.
        if (!isAhead) name.Position = new(isLeft ? least.X : most.X, most.Y);
        pointer.IsShown = isLeft || isRight || isBelow;
        if (pointer.IsShown) {
            (least.X, most.X, most.Y) = (least.X + PointerSize, most.X - PointerSize, most.Y - PointerSize);
            float middle = (name.Size.Y - PointerSize) / 2;
            (pointer.Icon, pointer.Position) = isLeft ? (Icon.Left, new Vector2(-PointerSize, middle))
                : isRight ? (Icon.Right, new(name.Size.X, middle))
                : (Icon.Down, new((name.Size.X - PointerSize) / 2, name.Size.Y));
        }
        // A man far up the field keeps his name at his feet, even beside the score clock.
        else least.Y = MathF.Min(least.Y, name.Position.Y);
        name.Position = Vector2.Clamp(name.Position, least, most);
    }

    /// <summary>Moves the second name below the first where the two overlap, as in a tackle.</summary>
    void SeparateNames() {
        const float gap = 2;
        var first = playerName_Txt;
        var second = playerNameP2_Txt;
        float line = first.Size.Y + gap;
        if (!first.IsShown || !second.IsShown || MathF.Abs(second.Position.Y - first.Position.Y) >= line
            || first.Position.X + first.Size.X <= second.Position.X
            || second.Position.X + second.Size.X <= first.Position.X) {
            return;
        }
        second.Position = new(second.Position.X, first.Position.Y + line);
    }
}
