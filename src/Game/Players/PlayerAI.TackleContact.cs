namespace OrvoFootball;

/// <summary>The hit and what comes of it: a man down, a ball loose, a runner who gets away.</summary>
public partial class PlayerAI {
    public void OnTackleCollision(PlayerAI runner) { }
    public bool DidFumbleOccurOnTackle() => false;
    /// <summary>The carrier keeps the ground that he gains while he falls.</summary>
    public Routine CheckForwardProgress(PlayerAI runner) => StartRoutine(Nothing());
    public void OnTackledRunnerDown() { }
    public void OnTackleBroken() { }
    public void UpdateStats_Tackle() { }
    public void UpdateStats_Fumble() { }
    public void UpdateStats_Sack() { }
    public void UpdateStats_TackleForLoss() { }
    public void ManageAudioFromSack() { }
}
