namespace OrvoFootball;

/// <summary>Covers a window of the scene while slow work runs. Nothing beneath it takes input meanwhile.</summary>
public sealed partial class PopupLoadingScreen : MenuWindow {
    public static PopupLoadingScreen self {
        get => Door<PopupLoadingScreen>.Value;
        private set => Door<PopupLoadingScreen>.Value = value;
    }

    public bool screenIsLoading;

    public override int Legend => BottomBarManager.NoLegend;
    /// <summary>Keeps the corner button of the menu below, though it can't be pressed at the moment.</summary>
    public override CornerButton? Corner => null;
    public override Element? FirstFocus => null;

    const string FailedText = "Something went wrong. You are back where you were.";

    /// <summary>Counts the covers. Work that ends does not hide a newer cover.</summary>
    int coverCount;

    protected override void Created() => self = this;

    /// <summary>
    /// Covers the menus while slow work runs. The work starts a frame later, so that the text can be seen first. If it
    /// fails, the cover goes, <paramref name="back"/> returns the user to where he was, and a message tells him.
    /// </summary>
    public void ShowWhile(string loadText, Action work, Action back) {
        ShowWhile(loadText, Steps(), back);

        IEnumerator<Wait> Steps() {
            work();
            yield break;
        }
    }

    /// <summary>Covers the menus while work runs in steps, so that it can show its progress.</summary>
    public void ShowWhile(string loadText, IEnumerator<Wait> steps, Action back) {
        ShowPopupLoadingScreen(loadText);
        StartRoutine(RunSteps(steps, back, ++coverCount));
    }

    IEnumerator<Wait> RunSteps(IEnumerator<Wait> steps, Action back, int cover) {
        yield return Wait.Frame;
        while (RunStep(steps, back)) yield return steps.Current;
        // The work may have started other work, which now uses the cover.
        if (cover == coverCount) HidePopupLoadingScreen();
    }

    bool RunStep(IEnumerator<Wait> steps, Action back) {
        bool goesOn = false;
        if (World.Current.Try(this, () => goesOn = steps.MoveNext())) return goesOn;
        HidePopupLoadingScreen();
        LoadingScreenManager.self.Trouble = FailedText;
        back();
        return false;
    }

    public void ShowPopupLoadingScreen(string loadText) {
        ShowAtOnce();
        screenIsLoading = true;
        SetLoadingText(loadText);
        amountLoaded_Txt.Text = "";
        gauge.IsShown = false;
    }

    public void SetLoadingText(string loadText) => loadingText.Text = loadText;

    public void UpdateAmountLoaded(int percent) {
        amountLoaded_Txt.Text = $"{percent}%";
        gauge.IsShown = true;
        gauge.Fill = percent / 100f;
    }

    /// <summary>Does nothing: the work can't be interrupted.</summary>
    public override void ReturnToPreviousMenu() { }

    public void HidePopupLoadingScreen() {
        HideWindow();
        screenIsLoading = false;
    }
}
