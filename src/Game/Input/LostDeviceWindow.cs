namespace OrvoFootball;

/// <summary>
/// Stops a match when a player's controller is gone, and says so. The match goes on when it is back, or when he takes something else in his
/// hands: nobody waits for a device that is not there.
/// </summary>
public sealed partial class LostDeviceWindow : MenuWindow {
    /// <summary>Real seconds in which he takes hold of it again.</summary>
    const float secondsToGrip = 1;

    /// <summary>The controller that the only player had in his hands, and the one that he lost.</summary>
    int inHand, lost;
    /// <summary>He lets this play go on without him.</summary>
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
            // What happens behind a menu is told when it closes.
            if (Game.IsNot2PMatch && inHand > 0 && !IsThere(inHand)) lost = inHand;
            if (Devices.LastUsed > 0 || Devices.WentDownNow.Count > 0) inHand = Devices.LastUsed;
            isPutOff &= Game.IsPlayActive;
            if (ControllerManagerGame.IsOnField && Game.UserCallsPlays && !isPutOff && WhoWaits() is { } who) Tell(who);
        }
    }

    static bool IsThere(int device) => Devices.IsHeard(device) && Devices.Devices.Contains(device);

    /// <summary>The player who has nothing in his hands; none when the match can go on.</summary>
    Player? WhoWaits() {
        if (Game.Is2PMatch) {
            foreach (var player in (ReadOnlySpan<Player>)[Player.One, Player.Two])
                if (UserManager.instance.GetUser((int)player) is { lost: not null, devices.Count: 0 }) return player;
            return null;
        }
        // Alone he may go on with anything.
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

    /// <summary>Who cannot go on lets the play run out, and can leave the match in the pause. After each he is asked again.</summary>
    public override void ReturnToPreviousMenu() {
        Close();
        isPutOff = Game.IsPlayActive;
        if (!isPutOff) GUIManager.instance.pauseWindow.ShowWindow();
    }
}
