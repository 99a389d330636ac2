namespace OrvoFootball;

// The rings under the men whom users control, and under the other side's carrier or kicker, with their names.
public partial class MatchUIManager {
    static readonly Color OwnRingColor = Color.FromBytes(52, 205, 240);
    static readonly Color SecondRingColor = Color.FromBytes(240, 74, 74);
    static readonly Color OtherRingColor = Color.FromBytes(195, 200, 205, 210);

    /// <summary>Moves the rings under the men whom they mark. Called in each step.</summary>
    public void UpdatePlayerNamesAndStatuses(bool userOnOffense) {
        var men = playersManager;
        var windows = GUIManager.instance;
        if (windows.playbookP1.IsVisible() || windows.playbookP2.IsVisible()) return;

        if ((Game.IsKickoff || Game.IsFG) && !Game.BallIsThrownOrKicked) {
            if (userOnOffense) {
                UpdatePlayerNameAndStatus(men.curUserScriptRef[Slots.Kicker], playerStatus);
                if (Game.Is2PMatch && men.userPlayerScriptP2 is { } waitingP2)
                    UpdatePlayerNameAndStatus(waitingP2, playerStatusP2);
            } else {
                if (men.userPlayerScript is { } waiting) UpdatePlayerNameAndStatus(waiting, playerStatus);
                UpdatePlayerNameAndStatus(men.curCompScriptRef[Slots.Kicker], playerStatusP2);
            }
            return;
        }

        var carrier = men.ballHolderScript;
        bool isOthersBall = userOnOffense == Game.IsTurnover;
        // With two users, both see the other side's carrier. A passer without a ring would give away a run.
        var first = Game.Is2PMatch && !isOthersBall && carrier is not null ? carrier : men.userPlayerScript;
        // After a kickoff, no user controls the kicker any more.
        if (first is not null) UpdatePlayerNameAndStatus(first, playerStatus);
        else HideActivePlayerNameAndStatus();
        if (Game.Is2PMatch && men.userPlayerScriptP2 is { } second) UpdatePlayerNameAndStatus(second, playerStatusP2);
        if (carrier is not null && isOthersBall) UpdatePlayerNameAndStatus(carrier, playerStatusP2);
    }

    /// <summary>Lays the ring flat on the grass under a man.</summary>
    public static void UpdatePlayerNameAndStatus(PlayerAI player, PlayerStatusManager status) {
        const float ringHeight = 0.05f, fullCircleRadius = 0.4f, mostSprint = 90;
        status.player = player;
        status.trans.Position = player.trans.Position with { Y = ringHeight };
        float yaw = float.DegreesToRadians(CameraMovement.instance.GetYRotation());
        status.trans.Rotation = Quaternion.CreateFromYawPitchRoll(yaw, MathF.PI / 2, 0);
        status.fatigueCircle = player.fatigue / 100 * fullCircleRadius;
        status.sprintCircle = player.sprint / mostSprint * fullCircleRadius;
    }

    public void ShowActivePlayerNameAndStatus(PlayerAI player) =>
        ShowStatus(player, playerStatus, playerName_Txt, Game.UserCallsPlays, Game.UserControlsPlayers);

    public void ShowActivePlayerNameAndStatusP2(PlayerAI player) {
        bool withSprint = Game.Is2PMatch && Game.UserControlsPlayers;
        ShowStatus(player, playerStatusP2, playerNameP2_Txt, Game.Is2PMatch, withSprint);
    }

    public void HideActivePlayerNameAndStatus() => playerStatus.trans.IsActive = false;
    public void HideActivePlayerNameAndStatusP2() => playerStatusP2.trans.IsActive = false;

    static void ShowStatus(PlayerAI player, PlayerStatusManager status, Element name, bool withFatigue,
        bool withSprint) {
        UpdatePlayerNameAndStatus(player, status);
        status.playerNameTxt = name.Text = player.playerName;
        status.fatigueGO = withFatigue;
        status.sprintGO = withSprint;
        status.trans.IsActive = true;
    }

    static void MoveName(PlayerStatusManager status, Element name, Element pointer) {
        pointer.IsShown = false;
        // Close-ups after a play have a name tag of their own.
        name.IsShown = CameraMovement.instance.cameraType != CameraMoveType.AfterPlay
            && status is { trans.IsActive: true, player: { } player }
            && TryPlaceName(player, name, pointer);
    }

    /// <summary>
    /// Puts a man's name below his ring, as it is drawn now. A defender's name is over his head until the ball is
    /// thrown, so that it doesn't hide the men he faces at the line. If the user's man is off the screen, his name
    /// stays at the edge, so that he can be found.
    /// </summary>
    /// <returns>Whether the name can be seen.</returns>
    static bool TryPlaceName(PlayerAI player, Element name, Element pointer) {
        var lens = CameraMovement.instance.Lens;
        var feet = player.trans.Drawn(World.Current.Clock).Position;
        bool isAbove = !player.onOffense && Game.IsRunOrPass && !Game.BallIsThrownOrKicked;
        // While a user picks a defender, there are other names over their heads.
        if (isAbove && instance.playerSelectButtons[0].IsVisible()) return false;
        float height = isAbove ? HeightOverHead(player) : -PlayerStatusManager.radius / 2;
        bool isSeen = lens.ToScreen(feet + new Vector3(0, height, 0), out var at);
        float top = isAbove ? at.Y - name.Size.Y : at.Y + 8;
        // A kicker waits so low on the screen that his name would be below it.
        bool isOnScreen = lens.ToScreen(feet, out var ground) && ground.Y < Theme.Screen.Y;
        if (!isAbove && isOnScreen) top = MathF.Min(top, Theme.Screen.Y - name.Size.Y);
        name.Position = new(MathF.Round(at.X - name.Size.X / 2), MathF.Round(top));
        GUIManager.instance.kickMeter.MoveFromBehind(name);

        // Nobody can influence a field goal in the air, so its kicker may leave the screen.
        bool mayLeaveScreen = Game.IsFG && Game.BallIsThrownOrKicked;
        if (!Game.IsPlayActive || !Game.UserControlsPlayers || !IsSteered(player) || mayLeaveScreen) return isSeen;
        KeepOnScreen(lens, feet, name, pointer);
        return true;
    }

    static float HeightOverHead(PlayerAI player) {
        bool isCrouched = Game.IsPlayInactive
            && player.savedStance == Stance.OL_DL
            && player.anim.GetInteger(PlayerAI.hash.atPlayPositionBool) != 0;
        return isCrouched ? 0.66f : 0.96f;
    }

    static bool IsSteered(PlayerAI man) =>
        man == playersManager.userPlayerScript || Game.Is2PMatch && man == playersManager.userPlayerScriptP2;

    /// <summary>Keeps a name on the screen. If the man isn't on it himself, an arrow points to him.</summary>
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
            least.X += PointerSize;
            most.X -= PointerSize;
            most.Y -= PointerSize;
            float middle = (name.Size.Y - PointerSize) / 2;
            if (isLeft) {
                pointer.Icon = Icon.Left;
                pointer.Position = new(-PointerSize, middle);
            } else if (isRight) {
                pointer.Icon = Icon.Right;
                pointer.Position = new(name.Size.X, middle);
            } else {
                pointer.Icon = Icon.Down;
                pointer.Position = new((name.Size.X - PointerSize) / 2, name.Size.Y);
            }
        } else {
            // A man far up the field keeps his name at his feet, even beside the score clock.
            least.Y = MathF.Min(least.Y, name.Position.Y);
        }
        name.Position = Vector2.Clamp(name.Position, least, most);
    }

    /// <summary>Moves the second name below the first where the two overlap, as in a tackle.</summary>
    void SeparateNames() {
        const float gap = 2;
        var first = playerName_Txt;
        var second = playerNameP2_Txt;
        if (!first.IsShown || !second.IsShown) return;
        float line = first.Size.Y + gap;
        bool areApart = MathF.Abs(second.Position.Y - first.Position.Y) >= line
            || first.Position.X + first.Size.X <= second.Position.X
            || second.Position.X + second.Size.X <= first.Position.X;
        if (areApart) return;
        second.Position = new(second.Position.X, first.Position.Y + line);
    }
}
