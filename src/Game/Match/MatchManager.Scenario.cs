namespace OrvoFootball;

// A match that no menu set up begins where the scenario fields of the persistent data say.
public partial class MatchManager {
    /// <summary>The teams and their books.</summary>
    public void SetupGameFromGameScene() {
        if (!PersistentData.startedFromGameScene) return;
        PersistentData.SetGameMode(PersistentData.GameMode);
        var (data, saved, plays) = (PersistentData.instance, SavedGameManager.self, Plays.self);
        var (user, comp) = (saved.LoadTeamData(data.startFromGameScene_UserTeamIndex), saved.LoadTeamData(data.startFromGameScene_CompTeamIndex));
        plays.SetOffensivePlaybookP2(comp.GetOffensivePlaybook());
        plays.SetDefensivePlaybookP2(comp.GetDefensivePlaybook());
        plays.SetOffensivePlaybookP1("ALL");
        plays.SetDefensivePlaybookP1("ALL");
        PersistentData.SetUserTeam(user);
        PersistentData.SetCompTeam(comp);
        PersistentData.difficulty = PersistentData.offDifficulty;
    }
    /// <summary>The situation.</summary>
    public void StartFromGameScene() { }
    public void SetPlaySelection() { }
}
