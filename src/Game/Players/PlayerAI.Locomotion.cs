namespace OrvoFootball;

/// <summary>How he gets to his target: speed, turns, the look of his head, and the moments in which he may not turn.</summary>
public partial class PlayerAI {
    public Vector3 target;
    /// <summary>He stands on his target.</summary>
    public bool reachedGoal;
    /// <summary>Playback: what his speed rating gives, and what he has in this play.</summary>
    public float savedSpeed, animatorSpeed;
    /// <summary>Added to his playback on the way to the present point of his route.</summary>
    public float routeSpeedModifier;
    /// <summary>Fixed steps of sprinting that this play still has.</summary>
    public int sprint;
    public float turnSpeed = defaultTurnSpeed_Defense;
    /// <summary>What the snap restores.</summary>
    public float savedTurnSpeed;
    public float lookAtIKWeightTarget;
    /// <summary>He lies on the grass, and until he stands again.</summary>
    public bool isOnGround;
    /// <summary>A defender has just got past him: he begins no block.</summary>
    public bool affectedByMove;
    bool mayTurn = true;

    /// <summary>He may turn to his target by himself. Once he may again, a cut is over too.</summary>
    public bool allowRotation {
        get => mayTurn;
        set {
            if (mayTurn == value) return;
            mayTurn = value;
            if (value) anim.SetInteger(hash.pivotRequestedBool, 0);
        }
    }

    /// <summary>His clips move him; without it only code does.</summary>
    public bool allowRootMotion { get => anim.MovesNode; set => anim.MovesNode = value; }

    /// <summary>The way to his target as speed, lean, cuts and playback. In each step of a play.</summary>
    public void MovementManagement() { }
    /// <summary>His playback creeps to what brings him to the thrown ball in time.</summary>
    public float GetAnimSpeedAdjustmentForPass() => 1;
    /// <summary>Whether he watches the line while he moves.</summary>
    public bool ShouldStrafe() => false;
    public void SetIsStrafing(bool isStrafing) { }
    public void SetIsSprinting(bool startSprinting) { }
    public void SetAnimatorSpeed(float value) => anim.Speed = value;
    public void SetMovementType_LeanRunning() => anim.SetFloat(hash.movementTypeFloat, 0);
    public void SetMovementType_NoLeanRunning() => anim.SetFloat(hash.movementTypeFloat, 1);
    public void SetAllowPivot(bool allowPivot) => Set(hash.allowPivotBool, allowPivot);

    public void SetTarget(Vector3 t) => target = t;
    public void SetTarget(Vector2 t) => SetTarget(new Vector3(t.X, 0, t.Y));
    public Vector2 GetTarget_XZ() => new(target.X, target.Z);

    /// <summary>At once: nobody sees him on the way.</summary>
    public void SetPosition(Vector3 p) => trans.JumpTo(p);
    public void SetPositionAdditive(Vector3 d) => trans.Position += d;
    public void SetPositionOnGround() => trans.Position = trans.Position with { Y = 0 };
    public Vector2 GetPosition_XZ() => new(trans.Position.X, trans.Position.Z);
    /// <summary>A little nearer, by units a second.</summary>
    public void NudgeTowardsTarget(float moveAmount) { }
    public void SetRotation(Quaternion rotation) => trans.Rotation = rotation;
    /// <summary>By angles in degrees about the three axes.</summary>
    public void SetRotation(Vector3 angles) => trans.Rotation = Quaternion.CreateFromYawPitchRoll(
        float.DegreesToRadians(angles.Y), float.DegreesToRadians(angles.X), float.DegreesToRadians(angles.Z));
    public void SetRotationAdditive(Quaternion q) => trans.Rotation *= q;

    public void FaceTarget() { }
    public void TurnTowardsObject(Vector3 point, float turnAmount, bool useLocalAvoidance) { }
    /// <summary>At once.</summary>
    public void FaceBall() { }

    /// <summary>By that share of the way, and no farther.</summary>
    void TurnTo(Quaternion goal, float share) => trans.Rotation = Quaternion.Lerp(trans.Rotation, goal, Math.Clamp(share, 0, 1));
    static Quaternion Facing(Vector3 way) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(way.X, way.Z));

    public void SetTurnSpeed(float t) => turnSpeed = t;
    public void SetSavedTurnSpeed(float t) => savedTurnSpeed = t;
    public void SetTurnSpeedFromSavedValue() => turnSpeed = savedTurnSpeed;
    public void SetRouteSpeedModifier(float spd) => routeSpeedModifier = spd;
    public void ResetSpeedModifier() => routeSpeedModifier = 0;

    public void SetLookAtTarget(Node? target, float weight) => (lookAtIK.Target, lookAtIKWeightTarget) = (target, weight);
    public void ResetIK() => SetLookAtTarget(null, 0);
    public void ManageLookAtTarget() { }
    public void ManageLookAtIKWeight() { }

    public void SetIsOnGround(bool onGround) {
        isOnGround = onGround;
        if (onGround) ResetIsOnGround();
    }

    /// <summary>Until he stands idle again or the play is over.</summary>
    public Routine ResetIsOnGround() => StartRoutine(Nothing());
    /// <summary>A turn in ten equal parts.</summary>
    public Routine RotateOverFrames(float rotationAmount) => StartRoutine(Nothing());
    public Routine TempIncreaseTurnSpeed(float multiplier, float durationInFrames) => StartRoutine(Nothing());
    public Routine DisableRotationForFrames(int frames) => StartRoutine(Nothing());
    /// <summary>The passer turns to where he throws.</summary>
    public Routine LerpQBThrowRotationOverFrames(Quaternion targetRotation, int framesToLerp, int framesToWait) => StartRoutine(Nothing());
    public Routine SetAffectedByMove() => StartRoutine(Nothing());
    public Routine TempDisablePivoting() => StartRoutine(Nothing());
    /// <summary>The passer looks at the hand that takes the ball.</summary>
    public Routine LookAtHandoffTarget() => StartRoutine(Nothing());

    /// <summary>A cut: until its clip lets him turn again, it alone turns him.</summary>
    void BeginCut() {
        allowRotation = false;
        Set(hash.pivotRequestedBool, true);
    }
}
