namespace OrvoFootball;

/// <summary>
/// The question to a user who closes the program during a match, because the match would be lost. Until he answers, the
/// match is paused.
/// </summary>
public sealed partial class CloseGameWindow : MenuWindow {
    public static CloseGameWindow instance {
        get => Door<CloseGameWindow>.Value;
        private set => Door<CloseGameWindow>.Value = value;
    }

    public override int Legend => BottomBarManager.QuestionLegend;
    /// <summary>Keeps the corner button of the menu below.</summary>
    public override CornerButton? Corner => null;
    public override Element? FirstFocus => no_Btn;

    protected override void Created() => instance = this;

    /// <summary>
    /// Whether the program may close now. If a match would be lost, the first try only opens the question. The second
    /// try closes the program.
    /// </summary>
    public bool AllowEnd() {
        if (IsOpen || LoadingScreenManager.self.IsVisible() || !GUI_PauseWindow.WouldLoseMatch) return true;
        ShowWindow();
        return false;
    }

    /// <summary>Opens without a fade, because the program may be in the background, where no time passes.</summary>
    public override void ShowWindow() {
        World.Current.Clock.Pause(this);
        ShowAtOnce();
    }

    /// <summary>Resumes the match once the question has faded out: the press that answers could throw a pass.</summary>
    protected override void Frame() {
        if (!IsVisible()) World.Current.Clock.Resume(this);
    }
}
