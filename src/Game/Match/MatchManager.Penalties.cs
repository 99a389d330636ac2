namespace OrvoFootball;

// What an accepted penalty does, and how both answers would read.
public partial class MatchManager {
    public void SaveMatchStateBeforePlay() { }
    public void SaveMatchStateAfterPlay() { }
    public void RestoreMatchStateAfterPenalty() { }
    /// <summary>Enforces the penalty on the play.</summary>
    public void ApplyPenalty() { }
    public void MoveBall(float moveFrom, Penalty penalty) { }

    public float FindAcceptPenaltyFieldPosition(int penaltyYards) => ballOn;
    public float FindDeclinePenaltyFieldPosition() => ballOn;
    /// <summary>Also tells the penalty manager the down that accepting gives.</summary>
    public string GetAcceptPenaltyDownAndDistance(Penalty penalty, int newDown) => "";
    /// <summary>Also tells the penalty manager the down that declining gives.</summary>
    public string GetDeclinePenaltyDownAndDistance() => "";
}
