namespace OrvoFootball;

// A match that no menu set up begins where the scenario fields of the persistent data say.
public partial class MatchManager {
    /// <summary>The teams and their books.</summary>
    public void SetupGameFromGameScene() { }
    /// <summary>The situation.</summary>
    public void StartFromGameScene() { }
    public void SetPlaySelection() { }
}
