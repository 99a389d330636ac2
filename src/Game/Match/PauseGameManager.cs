namespace OrvoFootball;

/// <summary>
/// Stops the time of the match, and with it men, ball and clocks. When the match is left, time runs again.
/// </summary>
public sealed class PauseGameManager : Component {
    public void PauseGame() => World.Current.Clock.Pause(this);
    public void UnpauseGame() => World.Current.Clock.Resume(this);
    public bool IsGamePaused() => World.Current.Clock.IsPaused;
}
