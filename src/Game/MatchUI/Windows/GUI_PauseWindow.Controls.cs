namespace OrvoFootball;

/// <summary>What the devices do in a match, a page for each situation.</summary>
public sealed partial class GUI_PauseWindow {
    static readonly string[] controlLayoutTitles =
        ["OFFENSE - BEFORE SNAP", "OFFENSE - RUN CONTROLS", "OFFENSE - PASS CONTROLS", "DEFENSE - BEFORE SNAP", "DEFENSE - ACTIVE PLAY"];

    public int controlLayoutIndex;
    Element controlLayoutTitle_Txt, controlLayoutIndicator_GO;

    void BuildControls(Layout ui) => ui.Card("", card => {
        card.Text(out controlLayoutTitle_Txt, "", "t40").At(24, 24);
        card.Pips(out controlLayoutIndicator_GO, controlLayoutTitles.Length, 28, 6, isOneLit: true).At(960, 44);
    }).At(Theme.Margin, 16).Sized(ContentWidth, 528);

    public void ShowControlLayout(int index) {
        controlLayoutIndex = index;
        controlLayoutTitle_Txt.Text = controlLayoutTitles[index];
        controlLayoutIndicator_GO.Value = index;
    }

    public void ShowNextControlLayout() => TurnControls(1);
    public void ShowPrevControlLayout() => TurnControls(-1);

    /// <summary>In real time: the least from one page to the next, while the stick is held.</summary>
    const float TurnSeconds = 0.2f, Threshold = 0.4f;
    double nextTurn;

    void SteerControls(float stick) {
        if (MathF.Abs(stick) <= Threshold || World.Current.Clock.RealTime < nextTurn) return;
        nextTurn = World.Current.Clock.RealTime + TurnSeconds;
        TurnControls(MathF.Sign(stick));
    }

    void TurnControls(int by) {
        if ((uint)(controlLayoutIndex + by) >= (uint)controlLayoutTitles.Length) return;
        UISoundManager.instance.PlayTabSwipe();
        ShowControlLayout(controlLayoutIndex + by);
    }
}
