namespace OrvoFootball;

/// <summary>Covers a window of the scene while slow work runs. Nothing beneath it takes input meanwhile.</summary>
public sealed partial class PopupLoadingScreen : MenuWindow {
    public static PopupLoadingScreen self { get => Door<PopupLoadingScreen>.Value; private set => Door<PopupLoadingScreen>.Value = value; }

    public bool screenIsLoading;

    public override int Legend => BottomBarManager.NoLegend;
    /// <summary>The corner's button stays as it was; it takes no press either.</summary>
    public override CornerButton? Corner => null;
    public override Element? FirstFocus => null;

    protected override void Created() => self = this;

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
