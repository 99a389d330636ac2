namespace OrvoFootball;

// The user's stick, buttons and keys, and the short locks after a press.
public partial class PlaybookManager {
    const float threshold = 0.5f;

    protected override void Frame() => ManageControllerInput();

    /// <summary>The stick as it was in the last frame.</summary>
    Vector2 lastStick;
    /// <summary>The direction in which the stick was held when the screen opened. It picks nothing until it is let go, or turned elsewhere.</summary>
    Vector2? heldOver;

    public void ManageControllerInput() {
        var users = UserManager.instance;
        int user = (int)player;
        var stick = new Vector2(users.LeftStickX(user), users.LeftStickY(user));
        // While the screen fades out, the user can't call a second play.
        if (!IsOpen || Game.HasScreenOverlay) {
            heldOver = null;
            return;
        }
        heldOver ??= stick;
        if (stick.Length() <= threshold || Vector2.Dot(stick, heldOver.Value) <= 0) heldOver = Vector2.Zero;
        if (heldOver != Vector2.Zero) stick = default;
        float wheel = users.ScrollWheel(user);
        // The locks keep one press from choosing twice, and buttons wait until the list has appeared. Digits and the stick count at once, for users who know
        // their playbook by heart.
        if (formationSelectWindow_CG.IsOpen) ChooseFormation(users, user, stick, wheel);
        else if (playSelectWindow_CG.IsOpen) {
            if (ChooseByDigit(users, user)) return;
            ChoosePlay(users, user, stick, wheel);
        }
        lastStick = stick;
    }

    /// <summary>Each push counts at once; the lock only keeps a held stick from racing through the list.</summary>
    bool IsPushed(float now, float before) => MathF.Abs(now) > threshold && (checkForStickInput || MathF.Abs(before) <= threshold);

    void ChooseFormation(UserManager users, int user, Vector2 stick, float wheel) {
        if (wheel != 0 && checkForStickInput) TurnWheel(wheel > 0);
        var (isPushedUp, isPushedAside) = (IsPushed(stick.Y, lastStick.Y), IsPushed(stick.X, lastStick.X));
        if (isPushedUp) {
            if (stick.Y > 0) ShowPreviousFormation();
            else ShowNextFormation();
        }
        if (isPushedAside) {
            if (stick.X > 0) SelectNextSubFormation();
            else SelectPrevSubFormation();
        }
        if (isPushedUp || isPushedAside) SetStickInputDelay();
        if (!checkForButtonInput || !IsFormationSelectVisible()) return;
        if (users.Action1WasPressed(user)) {
            SetButtonInputDelay();
            SelectFormation();
        } else if (users.RightBumperWasPressed(user) && !audible) OpenSubstitutions();
        else if (users.Action3WasPressed(user)) {
            NoteDevice(users, user, UserAction.Action3);
            PickPlayUsingVlek();
        }
    }

    bool ChooseByDigit(UserManager users, int user) {
        for (int slot = 0; slot < playButtons.Length; slot++) {
            if (!playGraphicManagers[slot].HasPlay || !users.DigitWentDown(user, slot + 1)) continue;
            NoteDevice(users, user, playButtons[slot]);
            SelectPlay(slot);
            return true;
        }
        return false;
    }

    void ChoosePlay(UserManager users, int user, Vector2 stick, float wheel) {
        bool isPushed = IsPushed(stick.Y, lastStick.Y);
        if (isPushed || wheel != 0 && checkForStickInput) {
            if (isPushed ? stick.Y > 0 : wheel > 0) ScrollPlaySelectUp();
            else ScrollPlaySelectDown();
            SetStickInputDelay();
        }
        if (!IsPlaySelectVisible()) return;
        if (users.LeftBumperWasPressed(user) && flipPlayBtn_GO.IsShown) ToggleFlip();
        if (IsForKicks) LightFirst();
        OfferCoach();
        if (coachBtn_GO.IsShown && users.Action3WasPressed(user) && (IsForKicks || !users.PadWentDown(user, UserAction.Action3))) {
            NoteDevice(users, user, UserAction.Action3);
            PickPlayUsingVlek();
            return;
        }
        var buttons = IsForKicks ? kickButtons : playButtons;
        for (int slot = 0; slot < buttons.Length; slot++) {
            // On a keyboard, digits pick the plays. The key that accepts everywhere also works, for the first play.
            bool isPad = users.PadWentDown(user, buttons[slot]);
            if (!isPad && (buttons[slot] != UserAction.Action1 || !users.Action1WasPressed(user))) continue;
            int taken = isPad ? slot : 0;
            if (!playGraphicManagers[taken].HasPlay) continue;
            NoteDevice(users, user, buttons[slot]);
            SelectPlay(taken);
            return;
        }
        if (users.RightBumperWasPressed(user) && !audible) OpenSubstitutions();
        else if (users.Action2WasPressed(user)) ReturnToFormationSelect();
    }

    /// <summary>
    /// Whether kicks are listed. Their page opens by itself on fourth down, so the accept button takes the best choice there with any device, and the coach has
    /// the same button as on the page before.
    /// </summary>
    bool IsForKicks => formation?.formationType is FormationType.OffSpecial or FormationType.DefSpecial;

    /// <summary>Shows the coach's button. On a controller, plays take all buttons, except among kicks. An audible is the user's own choice.</summary>
    void OfferCoach() => coachBtn_GO.IsShown = !audible && (IsForKicks || !UserManager.instance.PlaysWithPad((int)player));

    /// <summary>Lights the first play, because the next press takes it, unless the mouse points at another.</summary>
    void LightFirst() => playGraphicManagers[0].playGraphicSection.IsLit =
        !playGraphicManagers.Skip(1).Any(card => card.playGraphicSection == World.Current.Focus);

    /// <summary>The buttons that pick the plays of a page. On a controller each play has its own, so that two users can't read each other's choice.</summary>
    static readonly UserAction[] playButtons = [UserAction.Action4, UserAction.Action3, UserAction.Action1, UserAction.RightTrigger],
        kickButtons = [UserAction.Action1, UserAction.Action4, UserAction.RightTrigger, UserAction.LeftTrigger];

    /// <summary>A user who calls a play with a controller also aims his passes with it.</summary>
    void NoteDevice(UserManager users, int user, UserAction pressed) {
        if (player == Player.One) ControllerManagerGame.playSelectedWithCont = users.PadWentDown(user, pressed);
    }

    // ---- locks, in real time

    Routine? stickLock;

    /// <summary>Blocks shifts for a moment, so that the stick that chose a play doesn't also shift men.</summary>
    public Routine DelayShifts() => StartRoutine(Lock(open => DefensiveShiftsManager.self.allowShifts = open));
    public Routine SetStickInputDelay() {
        stickLock?.Stop();
        return stickLock = StartRoutine(Lock(open => checkForStickInput = open));
    }
    public Routine SetButtonInputDelay() => StartRoutine(Lock(open => checkForButtonInput = open));

    IEnumerator<Wait> Lock(Action<bool> set) {
        set(false);
        yield return inputDelay_WFS;
        set(true);
    }
}
