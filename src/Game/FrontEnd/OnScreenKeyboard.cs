namespace OrvoFootball;

/// <summary>
/// A window that asks for a text. The keyboard tells it first that it has closed, and then the accepted text.
/// </summary>
public interface IKeyboardUser {
    void OnScreenKeyboardClosed();
    void OnScreenKeyboardTextAccepted(string text);
}

/// <summary>Lets the user type a short text: with the pointer, the arrows, a controller or a real keyboard.</summary>
public sealed partial class OnScreenKeyboard : MenuWindow {
    public static OnScreenKeyboard instance {
        get => Door<OnScreenKeyboard>.Value;
        private set => Door<OnScreenKeyboard>.Value = value;
    }

    /// <summary>Maximum length of the text, including what is there at the start.</summary>
    public int maxCharacters;
    public bool allowNumberInput, allowNonNumberInput, allowOnlyHexInput;
    /// <summary>
    /// Whether the text is a name. It may then have a hyphen, an apostrophe or a period, from a real keyboard.
    /// </summary>
    bool isName;
    IKeyboardUser? user;
    /// <summary>
    /// Whether the user chose a key with arrows or a controller. Enter then presses it, and doesn't accept the text.
    /// </summary>
    bool isNavigating;
    /// <summary>Whether the keyboard has just opened: the press that opened it types and accepts nothing.</summary>
    bool hasJustOpened;

    static InterfaceInput Interface => World.Current.Interface;
    static Input Devices => World.Current.Input;

    static readonly (Hint, string)[] letterLegend = [(Hint.ChooseAround, "Choose"), (Hint.Act, "Type")];
    static readonly (Hint, string)[] fullLegend = [(Hint.ChooseAround, "Choose")];
    static readonly (Hint, string)[] buttonLegend = [(Hint.ChooseAround, "Choose"), BottomBarManager.Select];
    static readonly (Hint, string)[] typingLegend = [(Hint.Act, "Accept")];

    public override int Legend {
        get {
            if (!isNavigating && !Interface.HasPad)
                return CanAccept ? BottomBarManager.NumberOf(typingLegend) : BottomBarManager.NoLegend;
            bool isOnButton = World.Current.Focus is { } key && key != space_Btn && !keys.Contains(key);
            return BottomBarManager.NumberOf(isOnButton ? buttonLegend : IsFull ? fullLegend : letterLegend);
        }
    }
    /// <summary>None while the user has a real keyboard: Enter would not press the key.</summary>
    public override Element? FirstFocus =>
        !isNavigating && !Interface.HasPad ? null
        : selectOnOpen_Btn.IsInteractable ? selectOnOpen_Btn
        : keys.Find(k => k.IsInteractable);

    protected override void Created() => instance ??= this;

    /// <param name="title">The heading, which says what to type.</param>
    public void ShowWindow(int maxCharacters, bool allowNumberInput, bool allowNonNumberInput, bool allowOnlyHexInput,
        string startingText, IKeyboardUser? user, string title = "", bool isName = false) {
        this.maxCharacters = maxCharacters;
        this.allowNumberInput = allowNumberInput;
        this.allowNonNumberInput = allowNonNumberInput;
        this.allowOnlyHexInput = allowOnlyHexInput;
        this.user = user;
        this.isName = isName;

        title_Txt.Text = title;
        ShowWindow();
        SetText(startingText);
        foreach (var key in keys) key.IsInteractable = CanType(key.Text[0]);
        space_Btn.IsInteractable = CanType(' ');
        Interface.IsTyping = true;
        isNavigating = false;
        hasJustOpened = true;
    }

    bool CanType(char c) {
        if (char.IsAsciiDigit(c)) return allowNumberInput;
        if (!allowNonNumberInput) return false;
        if (allowOnlyHexInput) return c is >= 'A' and <= 'F';
        return c is ' ' or >= 'A' and <= 'Z' || isName && c is '-' or '\'' or '.';
    }

    bool IsFull => inputText_Txt.Text.Length >= maxCharacters;

    void Type(char c) {
        if (CanType(c) && !IsFull) SetText(inputText_Txt.Text + c);
    }

    public void AddCharacter(string c) => Type(c[0]);
    public void AddNumber(string n) => Type(n[0]);
    public void SendSpace() => Type(' ');

    /// <summary>Deletes the last letter. The # before a color stays.</summary>
    public void SendBackspace() {
        if (inputText_Txt.Text is not ("" or "#")) SetText(inputText_Txt.Text[..^1]);
    }

    void SetText(string text) {
        inputText_Txt.Text = text;
        count_Txt.Text = $"{text.Length}/{maxCharacters}";
        float textWidth = text == "" ? 0 : inputText_Txt.TextWidth + 6;
        cursor.Position = cursor.Position with { X = inputText_Txt.Position.X + textWidth };
        accept_Btn.IsInteractable = CanAccept;
    }

    protected override void Frame() {
        if (!IsOpen) return;
        cursor.IsShown = World.Current.Clock.RealTime % 1 < 0.6;
        if (!hasJustOpened) ManageKeyboardInput();
        hasJustOpened = false;
    }

    /// <summary>Accented letters, and what is typed instead: names in the game have none.</summary>
    static readonly (string Letters, string Plain)[] accented = [
        ("ÀÁÂÃÄÅĀĂĄ", "A"),
        ("ÇĆČ", "C"),
        ("ĎĐ", "D"),
        ("ÈÉÊËĒĖĘĚ", "E"),
        ("Ğ", "G"),
        ("ÌÍÎÏĪİı", "I"),
        ("Ł", "L"),
        ("ÑŃŇ", "N"),
        ("ÒÓÔÕÖØŌŐ", "O"),
        ("Ř", "R"),
        ("ŚŠŞȘ", "S"),
        ("ŤȚ", "T"),
        ("ÙÚÛÜŪŮŰ", "U"),
        ("ÝŸ", "Y"),
        ("ŹŻŽ", "Z"),
        ("Æ", "AE"),
        ("Œ", "OE"),
        ("ß", "SS"),
        ("’", "'"),
    ];

    static string WithoutAccent(char letter) {
        letter = char.ToUpperInvariant(letter);
        return Array.Find(accented, known => known.Letters.Contains(letter)).Plain ?? $"{letter}";
    }

    /// <summary>Reads the real keyboard.</summary>
    public void ManageKeyboardInput() {
        if (Devices.PointerMoved) isNavigating = false;
        if (Devices.WentDownNow.Any(IsNavigation)) {
            isNavigating = true;
            if (World.Current.Focus is null) MoveFocus();
        }
        foreach (char letter in Devices.Typed.SelectMany(WithoutAccent)) ChangeByTyping(() => Type(letter));
        if (Devices.WentDown(0, Keys.Backspace)) ChangeByTyping(SendBackspace);
        if (!Devices.WentDown(0, Keys.Return) && !Devices.WentDown(0, Keys.KeypadEnter)) return;
        if (!Interface.IsMeant(0, Root)) return;
        Sounds.PlayButtonClick();
        if (isNavigating && World.Current.Focus is { } key && key.FindObstacle() is null) key.Press();
        else Accept();

        static bool IsNavigation((int Device, int Control) pressed) =>
            pressed.Device != 0 || pressed.Control is Keys.Up or Keys.Down or Keys.Left or Keys.Right;
    }

    /// <summary>Applies what was typed on a real keyboard, and takes the focus off the keys on the screen.</summary>
    void ChangeByTyping(Action change) {
        isNavigating = false;
        World.Current.Focus = null;
        change();
    }

    /// <summary>An empty text is refused, and so are a name without a letter and an unfinished color code.</summary>
    bool CanAccept =>
        isName ? inputText_Txt.Text.Any(char.IsLetter)
        : allowOnlyHexInput ? inputText_Txt.Text.Length == maxCharacters
        : inputText_Txt.Text.Trim() != "";

    /// <summary>Accepts the text, trimmed.</summary>
    public void Accept() {
        if (!CanAccept) return;
        string text = inputText_Txt.Text.Trim();
        HideWindow();
        user?.OnScreenKeyboardTextAccepted(text);
    }

    public void Cancel() => ReturnToPreviousMenu();

    public override void HideWindow() {
        if (!IsOpen) return;
        base.HideWindow();
        Interface.IsTyping = false;
        user?.OnScreenKeyboardClosed();
    }

    protected override void Destroyed() {
        if (IsOpen) Interface.IsTyping = false;
    }
}
