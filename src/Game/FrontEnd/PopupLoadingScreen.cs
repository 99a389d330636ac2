namespace OrvoFootball;

/// <summary>Covers a window of the scene while slow work runs. Nothing beneath it takes input meanwhile.</summary>
public sealed partial class PopupLoadingScreen : Window {
    public static PopupLoadingScreen self { get => Door<PopupLoadingScreen>.Value; private set => Door<PopupLoadingScreen>.Value = value; }

    public bool screenIsLoading;

    protected override void Created() => self = this;

    public void ShowPopupLoadingScreen(string loadText) {
        BottomBarManager.instance.HideAllControllerButtonGuides();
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

    public void HidePopupLoadingScreen() {
        HideWindow();
        screenIsLoading = false;
    }
}
