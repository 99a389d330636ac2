namespace OrvoFootball;

// How the ball leaves a hand or a foot: aim, steepness and speed.
public partial class BallManager {
    /// <summary>
    /// Downward acceleration of each kind of ball, in units a second squared. One that falls faster is thrown harder.
    /// Kicks hang longer than a thrown ball would, and punts longest; a kickoff is low enough to be returned. A hard
    /// pass gets there before the defenders, and sometimes before the receiver.
    /// </summary>
    const float PassGravity = 7.5f, HardPassGravity = 9.2f;
    const float KickGravity = 9.81f / 2, KickoffGravity = 7, PuntGravity = 3.6f;
    /// <summary>
    /// The least range of a throw, in units. For a target close by and far below, the formula gives less than 0.
    /// </summary>
    const float LeastRange = 0.1f;
    const float PitchSpeed = 10, OnsideKickAngle = 20;

    Vector3 velocity, spin;
    float gravity = PassGravity;
    /// <summary>
    /// Whether the ball was just thrown, pitched, kicked or snapped. It leaves the hand in the next step, when its
    /// state is known.
    /// </summary>
    bool isJustReleased;

    public void Snap() {
        gravity = PassGravity;
        tossTarget = Game.IsPunt ? Game.Punter : Game.OffensiveQB;
        SetBallState(BallState.InAirSnap);
        isJustReleased = true;
    }

    /// <param name="passD">The distance from the ball to the target, in units.</param>
    /// <param name="throwPower">The passer's rating.</param>
    public void Throw(Vector3 target, float passD, bool bulletPass, int throwPower) {
        // A near receiver has not run far yet, so he gets a softer pass.
        const float softPassDistance = 8, leastGravityShare = 0.6f;
        gravity = (bulletPass ? HardPassGravity : PassGravity)
            * MathF.Min(1, leastGravityShare + (1 - leastGravityShare) * passD / softPassDistance);
        passTarget = target;

        float fiveYards = MathF.Round(passD / (5 * FieldManager.ONE_YARD));
        float angle = 10 + (bulletPass ? 0 : 3) + (1.6f + (throwPower - 50) / -50f * 0.5f) * fiveYards;
        if (CatchingLabManager.instance is { } lab && lab.OverrideThrowAngle()) passAngle = lab.GetPassAngle();
        else if (Game.IsRun) passAngle = 25;
        else passAngle = Math.Clamp(angle, 15, 35);
        isJustReleased = true;
    }

    /// <param name="kickAngle">In degrees. Onside kicks have an angle of their own.</param>
    public void Kick(Vector3 target, float kickAngle) {
        PlayBallSound(KickSound);
        gravity = Play.playType switch {
            PlayType.Punt => PuntGravity,
            PlayType.Kickoff => KickoffGravity,
            _ => KickGravity,
        };
        passAngle = Game.IsOnsidesKick ? OnsideKickAngle : kickAngle;
        passTarget = target;
        isJustReleased = true;
    }

    /// <summary>Pitches the ball to a man. It doesn't drop on its way.</summary>
    public void Toss(PlayerAI target) {
        gravity = 0;
        tossTarget = target;
        toss = true;
        isJustReleased = true;
    }

    void LeaveHand() {
        isJustReleased = false;
        if (ballState == BallState.PlayersHands || !Game.IsPlayActive) return;
        SetParent(null);
        if (ballState == BallState.InAirSnap) return;
        velocity = spin = default;
        SetAngles(FieldManager.DEFENSE_TOWARDS_LOS_VECTOR);
        if (Game.IsSpecialTeamsPlay) {
            if (passTarget != default) LaunchKick();
        } else if (Game.IsPass || ballState == BallState.InAirPass) {
            if (passTarget != default) LaunchPass();
        } else if (ballState == BallState.InAirToss && tossTarget is { } back) LaunchPitch(back);
    }

    void LaunchPass() {
        velocity = BallisticVel(passTarget, passAngle);
        framesBallHasBeenInAir = 0;
        float distance = Vector3.Distance(Node.Position, passTarget);
        framesToGetBallToDestination = (int)MathF.Round(distance / (velocity.Length() * World.StepSeconds));
        SetAngles(new(-passAngle, HeadingTo(passTarget), 0));
        const float spiralDegreesPerSecond = 2400;
        spin = new(0, 0, spiralDegreesPerSecond);
    }

    void LaunchPitch(PlayerAI back) {
        const float handsHeight = 0.6f;
        var hands = back.trans.Position + new Vector3(0, handsHeight, 0);
        velocity = PitchVelocity(back, hands - Node.Position);
        SetAngles(new(0, HeadingTo(Node.Position + velocity), 0));
    }

    /// <summary>Velocity of a pitch, aimed ahead of the back by the distance that he runs until it arrives.</summary>
    /// <param name="way">From the ball to where his hands are now.</param>
    static Vector3 PitchVelocity(PlayerAI back, Vector3 way) =>
        Vector3.Normalize(way + back.capCollider.Velocity * (way.Length() / PitchSpeed)) * PitchSpeed;

    void LaunchKick() {
        // A field goal begins higher, to get over the men who try to block it.
        if (Game.IsFG) SetPosition(Node.Position + Vector3.UnitY);
        velocity = BallisticVel(passTarget, passAngle);
        SetAngles(new(0, HeadingTo(passTarget), 0));
        const float tumbleDegreesPerSecond = 900;
        spin = new(-tumbleDegreesPerSecond, 0, 0);
    }

    float HeadingTo(Vector3 point) =>
        float.RadiansToDegrees(MathF.Atan2(point.X - Node.Position.X, point.Z - Node.Position.Z));

    /// <summary>The launch velocity that brings the ball down at the target.</summary>
    /// <param name="angle">Angle of the launch, in degrees.</param>
    public Vector3 BallisticVel(Vector3 target, float angle) {
        var way = target - Node.Position;
        float radians = float.DegreesToRadians(angle);
        float rise = MathF.Tan(radians);
        float along = (way with { Y = 0 }).Length();
        float range = MathF.Max(along + way.Y / rise, LeastRange);
        if (along == 0) return default;
        var direction = Vector3.Normalize(way with { Y = along * rise });
        float speed = MathF.Sqrt(range * (gravity > 0 ? gravity : PassGravity) / MathF.Sin(2 * radians));
        return direction * speed * (ballState == BallState.InAirToss ? 0.65f : 1);
    }

    public void FumbleBall() {
        var place = Node.Position;
        var dice = World.Current.Dice;
        velocity = spin = default;
        SetParent(null);
        SetAngles(new(0, 0, 1));
        SetPosition(new(place.X + dice.Float(-0.5f, 0.5f), BALL_ON_GROUND_HEIGHT, place.Z + dice.Float(-0.5f, 0.5f)));
        SetBallState(BallState.OnGround);
    }

    /// <summary>Bounces an onside kick in a random direction, which gives the kicking team its chance.</summary>
    public void SetBallBounceForOnsideKick() {
        var dice = World.Current.Dice;
        float speed = dice.Float(3, 5) * Game.OffensiveFieldDirection;
        var (across, along) = MathF.SinCos(float.DegreesToRadians(dice.Float(-97, 97)));
        velocity = new Vector3(across, 0, along) * speed;
    }

    /// <summary>
    /// The point where the receiver's path crosses the ball's, as x and z; (0, 0) if they run side by side.
    /// </summary>
    public Vector2 GetIntersectionPointWithPass(PlayerAI receiver) {
        var from = receiver.GetPosition_XZ();
        var ball = GetPosition_XZ();
        var run = receiver.GetTarget_XZ() - from;
        var (across, along) = MathF.SinCos(float.DegreesToRadians(angles.Y));
        float between = run.X * along - run.Y * across;
        if (MathF.Abs(between) < 1e-5f) return default;
        var way = ball - from;
        return from + run * ((way.X * along - way.Y * across) / between);
    }

    /// <summary>Seconds until the flying ball is nearest to a point, and where it is then.</summary>
    public (float Seconds, Vector3 Place) ClosestApproachTo(Vector3 point) {
        var way = point - Node.Position;
        var mean = velocity;
        float seconds = 0f;
        for (int i = 0; i < 3; i++) {
            seconds = MathF.Max(0, Vector3.Dot(way, mean) / MathF.Max(mean.LengthSquared(), 1e-3f));
            mean = velocity - new Vector3(0, gravity * seconds / 2, 0);
        }
        return (seconds, Node.Position + mean * seconds);
    }

    public float GetPassHeight() => FieldManager.ONE_YARD * 1.7f;

    public Vector3 GetVelocity() => velocity;

    /// <summary>The ball's position after this many seconds if nobody touches it.</summary>
    public Vector3 PlaceAfter(float seconds) {
        var place = Node.Position + velocity * seconds;
        return place with { Y = MathF.Max(0, place.Y - gravity * seconds * seconds / 2) };
    }

    public void SetVelocity(Vector3 v) => velocity = v;
    public void SetAngularVelocity(Vector3 v) => spin = v;
}
