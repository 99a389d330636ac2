namespace OrvoFootball;

/// <summary>What his clips tell: the moments of a play that belong to his body.</summary>
public partial class PlayerAI {
    /// <summary>All that a clip may tell, by its name in the motion library.</summary>
    internal static readonly IReadOnlyDictionary<string, Action<PlayerAI, int>> ClipEvents = new Dictionary<string, Action<PlayerAI, int>> {
        ["ExecuteKick"] = (man, _) => man.ExecuteKick(),
        ["ExecuteThrow"] = (man, _) => man.ExecuteThrow(),
        ["ExecuteHandoff"] = (man, toss) => man.ExecuteHandoff(toss),
        ["FinishQBWindup"] = (man, _) => man.FinishQBWindup(),
        ["BeginPlayActionSequence"] = (man, _) => man.BeginPlayActionSequence(),
        ["FinishQBSlide"] = (man, _) => man.FinishQBSlide(),
        ["SpikeBall"] = (man, _) => man.SpikeBall(),
        ["PickUpBallFromGround"] = (man, _) => man.PickUpBallFromGround(),
        ["OnTackledRunnerDown"] = (man, _) => man.OnTackledRunnerDown(),
        ["OnTackleBroken"] = (man, _) => man.OnTackleBroken(),
        ["SetIsOnGroundFromAnimator"] = (man, _) => man.SetIsOnGroundFromAnimator(),
        ["EnableRotationAfterCut"] = (man, _) => man.EnableRotationAfterCut(),
    };

    /// <summary>The kicker's foot meets the ball.</summary>
    public void ExecuteKick() { }
    /// <summary>The ball leaves the passer's hand.</summary>
    public void ExecuteThrow() { }
    /// <summary>The ball leaves the passer for the back: 0 hand to hand, 1 through the air.</summary>
    public void ExecuteHandoff(int toss) { }
    public void FinishQBWindup() => qbWindupFinished = true;
    public void FinishQBSlide() { }
    public void SpikeBall() { }
    public void PickUpBallFromGround() { }
    public void SetIsOnGroundFromAnimator() => SetIsOnGround(true);
    public void EnableRotationAfterCut() => allowRotation = true;

    /// <summary>The knee is down a moment after the snap.</summary>
    public Routine InitQBKneel() => StartRoutine(Nothing());
    /// <summary>The ball goes back into his arm.</summary>
    public void ResetDive() { }

    void ClipHappened(string name, int argument) => ClipEvents[name](this, argument);
}
