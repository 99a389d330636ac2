namespace OrvoFootball;

// AfterPlay: somebody who celebrates, or the ball.
public sealed partial class CameraMovement {
    const float aerialViewDelay = 7, manDegrees = 34, ballDegrees = 38, chest = 0.72f;
    /// <summary>Of the way round a scorer, in radians a second.</summary>
    const float arcSpeed = 0.14f;

    /// <summary>Who is framed is drawn apart from how: he lets go of the ball, and that must not depend on the view.</summary>
    readonly Dice choices = new(2), views = new(3);
    Routine? aerialView;
    float afterPlayDegrees = ballDegrees;
    bool isOnArc;
    /// <summary>Who had the ball last, or kicked it.</summary>
    PlayerAI? lastInPlay;
    /// <summary>How far from the ball men must be for it to lie alone.</summary>
    const float company = 5;

    public Node? afterPlayFaceTarget;
    /// <summary>Where the camera stands, seen from what it frames.</summary>
    public Vector3 afterPlayView;
    /// <summary>Around what the camera stands: where somebody was framed, and then a few steps behind him if he walks off.</summary>
    Vector3 framedPlace;
    const float leash = 1.4f;
    public float afterPlayPlayerViewZoom;
    public Vector3 afterPlayCameraMovement;
    public readonly List<PlayerAI> celebratingPlayers = [];

    public void SetAfterPlayCameraPosition(bool forceAerialView) {
        if (!forceAerialView) {
            CancelAerialViewCoroutine();
            aerialView = StartRoutine(LookAtBallLater());
        }
        var tag = GUIManager.instance.playerFocusDisplay;
        if (!forceAerialView && ChooseCelebrating() is { } man) {
            man.anim.SetInteger(PlayerAI.hash.hasBallBool, 0);
            Frame(man);
            isOnArc = man.celebrations.GetCelebrationCategory() == CelebrationCategory.Touchdown || MatchManager.instance.isDecided;
            // On a slow way round who scored it, or who has won.
            if (isOnArc) afterPlayView = Round(afterPlayView, -3 * arcSpeed);
            tag.SetPlayerDisplay(man);
        } else if (lastInPlay is { } last && IsBallAlone) {
            Frame(last);
            isOnArc = false;
            tag.Hide();
        } else {
            afterPlayFaceTarget = BallManager.instance.Node;
            isOnArc = false;
            // In the direction in which the camera looks already: whoever watches keeps his bearings. Low enough for the stands to be seen behind the men.
            var back = -Node.Forward;
            afterPlayView = MathF.Abs(back.X) > MathF.Abs(back.Z)
                ? new(views.Float(7, 11) * MathF.Sign(back.X), views.Float(2.4f, 3.6f), views.Float(-4, 4))
                : new(views.Float(-3, 3), views.Float(2.4f, 3.6f), views.Float(7, 10) * MathF.Sign(back.Z));
            afterPlayDegrees = ballDegrees;
            tag.Hide();
        }
        afterPlayView = BeforeTheStands(afterPlayFaceTarget!.Position, afterPlayView);
        afterPlayCameraMovement = AnyDirection() * 10;
        SetCameraType(CameraMoveType.AfterPlay);
    }

    /// <summary>Where the first rows would be in the way, the camera comes nearer and looks down more.</summary>
    static Vector3 BeforeTheStands(Vector3 place, Vector3 view) {
        const float side = FieldManager.OUT_OF_BOUNDS + 3, end = 31, rise = 0.7f;
        Vector3 eye = place + view, inside = new(Math.Clamp(eye.X, -side, side), eye.Y,
            Math.Clamp(eye.Z, FieldManager.MIDFIELD - end, FieldManager.MIDFIELD + end));
        return inside - place + Vector3.UnitY * (rise * Vector3.Distance(eye, inside));
    }

    void Frame(PlayerAI man) {
        afterPlayFaceTarget = man.trans;
        framedPlace = man.trans.Position;
        afterPlayPlayerViewZoom = views.Float(4, 5);
        // From low down, against the crowd: higher up one sees nothing but grass behind him.
        afterPlayView = new Vector3(0, views.Float(1.2f, 1.6f), 0) + man.trans.Forward * afterPlayPlayerViewZoom;
        afterPlayDegrees = manDegrees;
    }

    /// <summary>After a kick that scored, the ball already lies where the next play begins: nobody wants to look at grass.</summary>
    static bool IsBallAlone {
        get {
            var (men, ball) = (PlayersManager.instance, BallManager.instance.GetPosition());
            return !men.curUserScriptRef.Concat(men.curCompScriptRef).Any(man => Vector3.Distance(man.trans.Position, ball) < company);
        }
    }

    static Vector3 Round(Vector3 view, float angle) => Vector3.Transform(view, Quaternion.CreateFromAxisAngle(Vector3.UnitY, angle));

    /// <summary>Round a scorer; else it only drifts. Who walks off is followed: nobody likes to watch a back that gets smaller and smaller.</summary>
    void GoOnAfterPlay(float seconds) {
        var walked = WalkWithFramed();
        if (isOnArc) {
            smooth = 2;
            afterPlayView = Round(afterPlayView, arcSpeed * seconds);
            destination = framedPlace + BeforeTheStands(framedPlace, afterPlayView);
        } else destination = Node.Position + afterPlayCameraMovement * seconds + walked / (smooth * seconds);
    }

    Vector3 WalkWithFramed() {
        if (afterPlayFaceTarget is not { } framed || framed == BallManager.instance.Node) return default;
        var away = (framed.Position - framedPlace) with { Y = 0 };
        float length = away.Length();
        if (length <= leash) return default;
        var step = away * ((length - leash) / length);
        framedPlace += step;
        return step;
    }

    Vector3 AnyDirection() {
        Vector3 way;
        do way = views.InUnitSphere(); while (way.LengthSquared() < 0.01f);
        return Vector3.Normalize(way);
    }

    IEnumerator<Wait> LookAtBallLater() {
        yield return Wait.Seconds(aerialViewDelay);
        SetAfterPlayCameraPosition(forceAerialView: true);
    }

    /// <summary>Who has scored goes before everybody else.</summary>
    PlayerAI? ChooseCelebrating() {
        celebratingPlayers.Clear();
        var men = PlayersManager.instance;
        for (int slot = 0; slot < 11; slot++)
            foreach (var man in (ReadOnlySpan<PlayerAI>)[men.curUserScriptRef[slot], men.curCompScriptRef[slot]]) {
                var category = man.celebrations.GetCelebrationCategory();
                if (category == CelebrationCategory.Touchdown) return man;
                if (category != CelebrationCategory.None) celebratingPlayers.Add(man);
            }
        return celebratingPlayers.Count == 0 ? null : celebratingPlayers[choices.Int(0, celebratingPlayers.Count)];
    }

    public void CancelAerialViewCoroutine() {
        aerialView?.Stop();
        aerialView = null;
    }
}
