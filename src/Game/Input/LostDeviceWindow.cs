namespace OrvoFootball;

/// <summary>
/// Pauses a match when a user's controller is disconnected, and says so. The match resumes when it is back, or when the user picks up another device.
/// </summary>
public sealed partial class LostDeviceWindow : MenuWindow {
    /// <summary>Real seconds before the match resumes, so that the user can get a grip on the controller.</summary>
    const float secondsToGrip = 1;

    /// <summary>The controller that a single user last used, and the one that he lost.</summary>
    int inHand, lost;
    /// <summary>Whether the user lets the current play go on without him.</summary>
    bool isPutOff;
    Routine? goingOn;

    static Input Devices => World.Current.Input;

    public override bool HasBottomBar => false;
    public override Element? FirstFocus => null;

    protected override void Frame() {
        if (IsOpen) {
            if (goingOn is { IsRunning: true } || WhoWaits() is not null) return;
            message_Txt.Text = "Go!";
            goingOn = StartRoutine(GoOn());
        } else {
            // A loss while a menu is open is reported when it closes.
            if (Game.IsNot2PMatch && inHand > 0 && !IsThere(inHand)) lost = inHand;
            if (Devices.LastUsed > 0 || Devices.WentDownNow.Count > 0) inHand = Devices.LastUsed;
            isPutOff &= Game.IsPlayActive;
            if (ControllerManagerGame.IsOnField && Game.UserCallsPlays && !isPutOff && WhoWaits() is { } who) Tell(who);
        }
    }

    static bool IsThere(int device) => Devices.IsHeard(device) && Devices.Devices.Contains(device);

    /// <summary>The user who has no device; null if the match can go on.</summary>
    Player? WhoWaits() {
        if (Game.Is2PMatch) {
            foreach (var player in (ReadOnlySpan<Player>)[Player.One, Player.Two])
                if (UserManager.instance.GetUser((int)player) is { lost: not null, devices.Count: 0 }) return player;
            return null;
        }
        // A single user may go on with any device.
        if (lost == 0 || IsThere(lost) || Devices.WentDownNow.Count > 0) lost = 0;
        return lost == 0 ? null : Player.One;
    }

    void Tell(Player who) {
        World.Current.Clock.Pause(this);
        GUIManager.instance.menuPlayer = Game.Is2PMatch && who == Player.One ? Player.Two : Player.One;
        title_Txt.Text = Game.Is2PMatch ? $"Player {(int)who + 1}: controller disconnected" : "Controller disconnected";
        message_Txt.Text = "Connect it again, or press a button of another device.";
        ShowWindow();
    }

    IEnumerator<Wait> GoOn() {
        yield return Wait.RealSeconds(secondsToGrip);
        if (WhoWaits() is { } who) Tell(who);
        else Close();
    }

    void Close() {
        (inHand, lost) = (Devices.LastUsed, 0);
        HideAtOnce();
        World.Current.Clock.Resume(this);
    }

    /// <summary>
    /// Lets the current play run on without the user, or else opens the pause menu, where he can leave. After the play the window comes back.
    /// </summary>
    public override void ReturnToPreviousMenu() {
        Close();
        isPutOff = Game.IsPlayActive;
        if (!isPutOff) GUIManager.instance.pauseWindow.ShowWindow();
    }
}
