namespace OrvoFootball;

/// <summary>Covers a window of the scene while slow work runs. Nothing beneath it takes input meanwhile.</summary>
public sealed partial class PopupLoadingScreen : MenuWindow {
    public static PopupLoadingScreen self { get => Door<PopupLoadingScreen>.Value; private set => Door<PopupLoadingScreen>.Value = value; }

    public bool screenIsLoading;

    public override int Legend => BottomBarManager.NoLegend;
    /// <summary>The corner's button stays as it was; it takes no press either.</summary>
    public override CornerButton? Corner => null;
    public override Element? FirstFocus => null;

    const string Failed = "That did not work. You are back where you were.";

    /// <summary>How often work was covered: each knows whether the cover is still its own.</summary>
    int covers;

    protected override void Created() => self = this;

    /// <summary>
    /// Covers the menus while slow work runs, which begins a frame later: the player sees what he waits for. Whatever fails in it, the cover goes,
    /// <paramref name="back"/> brings the player to where he was, and he is told.
    /// </summary>
    public void Cover(string loadText, Action work, Action back) {
        Cover(loadText, Steps(), back);

        IEnumerator<Wait> Steps() {
            work();
            yield break;
        }
    }

    /// <summary>The same for work that shows how far it has come.</summary>
    public void Cover(string loadText, IEnumerator<Wait> steps, Action back) {
        ShowPopupLoadingScreen(loadText);
        StartRoutine(Run(steps, back, ++covers));
    }

    IEnumerator<Wait> Run(IEnumerator<Wait> steps, Action back, int cover) {
        yield return Wait.Frame;
        while (GoesOn(steps, back)) yield return steps.Current;
        // The work may have handed over to other work, which has the cover now.
        if (cover == covers) HidePopupLoadingScreen();
    }

    bool GoesOn(IEnumerator<Wait> steps, Action back) {
        bool goesOn = false;
        if (World.Current.Try(this, () => goesOn = steps.MoveNext())) return goesOn;
        HidePopupLoadingScreen();
        LoadingScreenManager.self.Trouble = Failed;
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

    /// <summary>There is no way back: the work goes on to its end.</summary>
    public override void ReturnToPreviousMenu() { }

    public void HidePopupLoadingScreen() {
        HideWindow();
        screenIsLoading = false;
    }
}
