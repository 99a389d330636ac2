namespace OrvoFootball;

/// <summary>The computer's snap, men in motion before it, and the file of a match's figures.</summary>
public partial class PlayersManager {
    Routine? snapBallCoroutine;

    /// <summary>Snaps in some seconds, or waits on until nothing stands in the way.</summary>
    public void AISnapBall() {
        StopAISnapBallCoroutine();
        snapBallCoroutine = AISnapBallCoroutine(4);
    }

    public void StopAISnapBallCoroutine() => snapBallCoroutine?.Stop();
    public Routine AISnapBallCoroutine(float timeToSnapInSeconds) => StartRoutine(Nothing());
    /// <summary>Ends his gesture after half a second.</summary>
    public Routine ResetAudible(Animator a) => StartRoutine(Nothing());

    public bool IsThereAPlayerInMotion() => false;
    public bool IsThereAPlayerInMotionNearTheQB() => false;
    public void WriteGameStatsToCsv() { }
}
