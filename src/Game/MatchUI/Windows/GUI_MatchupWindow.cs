namespace OrvoFootball;

/// <summary>The card before the match: who plays whom, and where. After it comes the coin toss.</summary>
public sealed partial class GUI_MatchupWindow : Window {
    const float secondsShown = 5;

    /// <summary>A scenario begins with its first play, unless it wants the toss.</summary>
    public void Init() {
        if (!PersistentData.startedFromGameScene || PersistentData.instance.scenarioDoCoinToss) ShowWindow();
    }

    public override void ShowWindow() {
        base.ShowWindow();
        StartGameCoroutine();
    }

    public Routine StartGameCoroutine() => StartRoutine(ShowBriefly());

    IEnumerator<Wait> ShowBriefly() {
        yield return Wait.Seconds(secondsShown);
        StartGame();
    }

    public void StartGame() {
        HideWindow();
        GUIManager.instance.coinTossManager.ShowWindow();
    }
}
