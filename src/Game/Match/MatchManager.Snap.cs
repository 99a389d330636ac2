namespace OrvoFootball;

// Whether the ball may be snapped, and the snap.
public partial class MatchManager {
    public bool IsSnapAllowed => allowSnap;
    public bool CanPerformSnapOrKickAction => IsSnapAllowed && allowKickAction;

    /// <summary>At once, or after so many frames.</summary>
    public void AllowSnap(int framesToWaitBeforeAllowingSnap) => allowSnap = true;
    public void DisallowSnap() => allowSnap = false;

    public void Action1WasPressed(Player userIndex) { }
    public void KeyDown(int code) { }
    public void GetMouseInputDown() { }
    /// <summary>The quarterback calls to draw the defence offside.</summary>
    public void LeftStickButtonWasPressed(Player userIndex) => RunHardCountCadence(userIndex);
    public void RunHardCountCadence(Player userIndex) { }

    public void PerformKickActionForPlayerOneIfNeeded() { }
    public void KickStateAction(Vector2 inputPosition) { }
    public void SnapBallWithButton() { }
    public void KickBallFromButton() { }

    /// <param name="inputPosition">Where on the screen the pointer is, for the pass target.</param>
    public void SnapBall(Vector2 inputPosition) { }
}
