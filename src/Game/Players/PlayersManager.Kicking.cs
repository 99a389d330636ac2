namespace OrvoFootball;

/// <summary>Kicks: where they come down and how steep they leave the foot.</summary>
public partial class PlayersManager {
    public void ExecuteKick() { }
    /// <summary>Across the field, for a kickoff of the computer.</summary>
    public float GetKickDirBasedOnKickoffType() => 0;
}
