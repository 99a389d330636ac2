namespace OrvoFootball;

// How it flies.
public partial class BallManager {
    Vector3 velocity, angularVelocity;

    public void Snap() { }
    /// <param name="passD">From the ball to the target.</param>
    /// <param name="throwPower">The passer's rating.</param>
    public void Throw(Vector3 target, float passD, bool bulletPass, int throwPower) { }
    /// <param name="kickAngle">In degrees. An onside kick has its own.</param>
    public void Kick(Vector3 target, float kickAngle) { }
    /// <summary>A pitch.</summary>
    public void Toss(PlayerAI target) { }
    public void FumbleBall() { }
    /// <summary>The first bounce, which gives the kicking team its chance.</summary>
    public void SetBallBounceForOnsideKick() { }

    /// <summary>With which it comes down at the target.</summary>
    /// <param name="angle">Of the launch, in degrees.</param>
    public Vector3 BallisticVel(Vector3 target, float angle) => default;
    /// <summary>Where the receiver's way crosses that of the ball, as x and z.</summary>
    public Vector2 GetIntersectionPointWithPass(PlayerAI receiver) => GetPassDestination_XZ();
    public float GetPassHeight() => FieldManager.ONE_YARD * 1.7f;

    public Vector3 GetVelocity() => velocity;
    public void SetVelocity(Vector3 v) => velocity = v;
    public void SetAngularVelocity(Vector3 v) => angularVelocity = v;
}
