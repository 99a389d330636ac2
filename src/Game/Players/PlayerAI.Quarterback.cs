namespace OrvoFootball;

/// <summary>The passer: whom he sees open, where he throws, and how his body does it.</summary>
public partial class PlayerAI {
    public ThrowAnimation throwAnimation;

    /// <summary>In each step in which the computer's passer stands behind the line and may still throw.</summary>
    void RunPocket() { }

    /// <summary>Throws to the best receiver once he is good enough, or away.</summary>
    public static void FindOpenReceiver(bool imminentDanger, bool forceThrowBallAway) { }
    public int GetReceiverOpenessScore(PlayerAI receiver) => 0;
    /// <summary>Where the ball should come down for that receiver, with the passer's error.</summary>
    public Vector3 GetPassLocation(PlayerAI receiver, bool bulletPass) => receiver.trans.Position;
    /// <summary>Where the nearest free rusher is; the zero point is none.</summary>
    public Vector3 FindPassRushers() => default;
    public static bool IsQBBetweenTackles() => true;
    public static void TellQBToScramble() { }
    public void FindAndSetQBThrowAnimation() { }

    public void SetThrowAnimation(ThrowAnimation throwAnim) {
        throwAnimation = throwAnim;
        anim.SetInteger(hash.throwAnimationInt, (int)throwAnim);
    }
}
