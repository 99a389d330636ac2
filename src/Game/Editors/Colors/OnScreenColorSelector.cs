namespace OrvoFootball;

/// <summary>
/// A window that asks for a color. It is told which color was taken, if any, and then that the picker has closed.
/// </summary>
public interface IColorUser {
    void OnScreenColorSelectorAccepted(Color color);
    void OnScreenColorSelectorClosed();
}

/// <summary>Lets the user mix a color, take one of the team's, or type one.</summary>
public sealed partial class OnScreenColorSelector : MenuWindow, IKeyboardUser {
    public static OnScreenColorSelector instance {
        get => Door<OnScreenColorSelector>.Value;
        private set => Door<OnScreenColorSelector>.Value = value;
    }

    const int HighestChannelValue = 255, LongStep = 10, HexLength = 7;
    static readonly (Hint, string)[] mixingLegend =
        [(Hint.Page, "-10 +10"), BottomBarManager.ChooseRow, (Hint.Choose, "Change"), (Hint.Act, "Accept")];
    static readonly (Hint, string)[] choosingLegend = [(Hint.ChooseAround, "Choose"), (Hint.Act, "Select")];

    public TeamData selectedTeamData = null!;
    IColorUser? user;

    public int red => (int)red_Bar.Value;
    public int green => (int)green_Bar.Value;
    public int blue => (int)blue_Bar.Value;
    /// <summary>The exact color to which the bars were last set. They can only show it rounded.</summary>
    Color startingColor;
    /// <summary>
    /// The color that the bars show. If that is still the starting color, it isn't rounded: accepting a gray unchanged
    /// must not alter it.
    /// </summary>
    public Color CustomColor {
        get {
            var mixed = Color.FromBytes(red, green, blue);
            return mixed == RoundToBars(startingColor) ? startingColor : mixed;
        }
    }

    public override int Legend => BottomBarManager.NumberOf(EditedBar is null ? choosingLegend : mixingLegend);
    public override Element? FirstFocus => selectOnOpen_Btn;

    protected override void Created() => instance ??= this;

    /// <param name="team">The team whose own colors can be picked with one press.</param>
    /// <param name="title">The heading, which says what the color is for.</param>
    public void ShowWindow(TeamData team, Color defaultColor, IColorUser? user, string title = "Color") {
        selectedTeamData = team;
        this.user = user;
        title_Txt.Text = title;
        primaryColor_Btn.PaintButton(team.GetPrimaryColor());
        secondaryColor_Btn.PaintButton(team.GetSecondaryColor());
        alternateColor_Btn.PaintButton(team.GetAlternateColor());
        SetEditingColor(defaultColor);
        ShowWindow();
    }

    // ---- mixing a color

    public void SetEditingColor(Color color) {
        startingColor = color.WithAlpha(1);
        red_Bar.Value = Channel(color.R);
        green_Bar.Value = Channel(color.G);
        blue_Bar.Value = Channel(color.B);
        SetColorDisplay();
    }

    static int Channel(float share) => (int)MathF.Round(share * HighestChannelValue);
    static Color RoundToBars(Color color) => Color.FromBytes(Channel(color.R), Channel(color.G), Channel(color.B));

    public void ChangeRedValue(int amount) => red_Bar.Value += amount;
    public void ChangeGreenValue(int amount) => green_Bar.Value += amount;
    public void ChangeBlueValue(int amount) => blue_Bar.Value += amount;

    void SetColorDisplay() {
        red_Txt.Text = $"{red}";
        green_Txt.Text = $"{green}";
        blue_Txt.Text = $"{blue}";
        customColor_Img.Filled(CustomColor);
        hex_Txt.Text = $"#{red:X2}{green:X2}{blue:X2}";
        hex_Txt.Color = Theme.TextOn(CustomColor).Ink;
    }

    /// <summary>The bar of the line that has the focus, or null if the focus is elsewhere.</summary>
    Element? EditedBar {
        get {
            if (World.Current.Focus is not { } focus) return null;
            if (focus == red_GO) return red_Bar;
            if (focus == green_GO) return green_Bar;
            return focus == blue_GO ? blue_Bar : null;
        }
    }

    protected override void Frame() {
        if (!IsInUse || EditedBar is not { } bar) return;
        int steps = UserManager.instance.PageTurn((int)Player.One);
        if (steps != 0) bar.Value += steps * LongStep;
    }

    // ---- typing a hex code

    public void OpenHexEditor() {
        Sounds.PlayButtonClick();
        OnScreenKeyboard.instance.ShowWindow(HexLength, allowNumberInput: true, allowNonNumberInput: true,
            allowOnlyHexInput: true, startingText: "#", this, title_Txt.Text);
    }

    public void OnScreenKeyboardTextAccepted(string text) {
        if (text.Length == HexLength) SetEditingColor(TeamColorsEditor.ConvertHexToColor(text));
    }

    public void OnScreenKeyboardClosed() => World.Current.Focus = selectOnOpen_Btn;

    // ---- accepting a color

    public void SelectColor(Color color) {
        Sounds.PlayButtonClick();
        user?.OnScreenColorSelectorAccepted(color);
        HideWindow();
    }

    public void AcceptColor() => SelectColor(CustomColor);
    public void SelectPrimaryColor() => SelectColor(selectedTeamData.GetPrimaryColor());
    public void SelectSecondaryColor() => SelectColor(selectedTeamData.GetSecondaryColor());
    public void SelectAlternateColor() => SelectColor(selectedTeamData.GetAlternateColor());
    public void SelectWhiteColor() => SelectColor(Color.White);
    public void SelectBlackColor() => SelectColor(Color.Black);
    public void SelectGrayColor() => SelectColor(gray);
    static readonly Color gray = new(0.5f, 0.5f, 0.5f);

    public override void HideWindow() {
        if (!IsOpen) return;
        base.HideWindow();
        user?.OnScreenColorSelectorClosed();
    }
}
