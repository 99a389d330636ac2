namespace OrvoFootball;

/// <summary>When a tackle begins and who wins it: both are decided before the two touch.</summary>
public partial class PlayerAI {
    public bool isTackling, isTackled;
    public TackleApproachAngle tackleApproachAngle;

    public void CheckForTackle() { }
    public void SetTackleApproachAngle(float angle) { }
    public float GetDistanceToBeginTackle() => 0;
    public bool CanDefenderSeeRunner() => false;
    public void BeginTackleSequence() { }
    public bool DetermineIfTackleWillBeSuccessful() => true;
    public TackleAdvantage DetermineTackleAdvantage() => TackleAdvantage.Even;
    public TackleHeight DetermineTackleHeight() => TackleHeight.High;
}
