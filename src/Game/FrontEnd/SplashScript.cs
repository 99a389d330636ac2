namespace OrvoFootball;

/// <summary>Shows the game's name for four seconds, then goes on to the title.</summary>
public sealed partial class SplashScript : Window {
    protected override void Started() {
        ShowAtOnce();
        LoadingScreenManager.self.HideWindow();
        StartRoutine(ProceedToTitleScreen());
    }

    static IEnumerator<Wait> ProceedToTitleScreen() {
        yield return Wait.RealSeconds(4);
        LoadingScreenManager.self.LoadScene(Scenes.TitleScreen, "Loading Title Screen");
    }
}
