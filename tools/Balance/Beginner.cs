namespace OrvoFootball.Tools.Balance;

/// <summary>
/// A user in his first matches. He reacts late, calls what comes first, runs straight up, throws to just anybody, and
/// keeps the man he was given.
/// </summary>
/// <param name="throwAfter">Seconds from the snap for which he stands in the pocket.</param>
sealed class Beginner(int seed, float throwAfter) {
    readonly Dice dice = new((ulong)seed);
    /// <summary>Where the ball was in each frame of this play.</summary>
    readonly List<Vector3> ball = [];
    /// <summary>Frames until he reacts to what he sees.</summary>
    int reaction;
    int framesWithBall;
    float kickPower;

    /// <summary>
    /// Calls the play that the screen offers first, or any other. Returns false if he leaves the call to the coach, as
    /// he always does when there may be something to kick.
    /// </summary>
    public bool Call(Side side) {
        reaction = (int)(dice.Float(0.5f, 0.8f) / World.FrameSeconds);
        // The bar fills in a second. He waits for nine tenths of it, and is up to a tenth of a second off.
        kickPower = dice.Float(80, 99);
        ball.Clear();
        framesWithBall = 0;

        var screen = side.CallScreen;
        int choice = dice.Int(0, 3);
        bool isKick = screen.IsForKickoff || Game.IsRunningPAT || MatchManager.instance.down == 4;
        // While the screen fades out, or has just opened, it takes no presses.
        if (choice == 0 || isKick || !screen.IsOpen || screen.IsTooEarlyToPress) return false;
        if (choice == 1) {
            screen.SelectFormation();
            screen.SelectPlay(0);
            return true;
        }
        // The last formation has the kicks.
        int formation = dice.Int(0, (side.IsOnOffense ? screen.offPlaybook : screen.defPlaybook).Count - 1);
        if (side.IsOnOffense) screen.SelectOffFormation(formation);
        else screen.SelectDefFormation(formation);
        screen.SelectPlay(dice.Int(0, screen.playsInFormation));
        return true;
    }

    public void Kick(Hand hand) {
        if (MatchManager.instance.IsSnapAllowed && GUIManager.instance.kickMeter.GetKickPower() >= kickPower)
            hand.Snap();
    }

    /// <summary>
    /// Throws to the most open man or to just anybody. Returns false while it is too early or nobody is offered: in a
    /// spike, and after a fumble that the passer has picked up.
    /// </summary>
    public bool Pass(Hand hand, float time) {
        if (time < throwAfter) return false;
        var buttons = MatchUIManager.instance.receiverButtons;
        int[] receivers = [.. Enumerable.Range(0, buttons.Length).Where(i => buttons[i].IsVisible())];
        if (receivers.Length == 0) return false;
        int receiver = dice.Int(0, 2) == 0 ? Steered.OpenMan(0) : receivers[dice.Int(0, receivers.Length)];
        hand.Throw(Math.Max(0, receiver));
        return true;
    }

    /// <summary>Runs straight up: at once if he called a run, but only after a moment if he caught the ball.</summary>
    public void Run(Hand hand) {
        if (!Game.IsRun && ++framesWithBall < reaction) return;
        hand.Push(Steered.Up);
        hand.Sprint();
    }

    /// <summary>Runs to where he has seen the ball.</summary>
    public void Chase(Hand hand, PlayerAI man) {
        ball.Add(BallManager.instance.GetPosition());
        int seen = ball.Count - 1 - reaction;
        if (seen >= 0) hand.PushTo(man.trans.Position, ball[seen]);
    }
}
