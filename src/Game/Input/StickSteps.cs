namespace OrvoFootball;

/// <summary>
/// Turns a stick or the arrow keys into steps through a menu. Each new push is a step at once; while it is held,
/// another follows every fifth of a second.
/// </summary>
/// <param name="isRight">Reads the right stick, which the arrow keys don't push.</param>
/// <param name="threshold">Longest push that is no step yet.</param>
sealed class StickSteps(bool isRight = false, float threshold = InterfaceInput.StickThreshold) {
    const float RepeatSeconds = 0.2f;

    (int X, int Y) lastDirection;
    double nextStepTime;

    /// <summary>Whether the last step came from a push that had already made one.</summary>
    internal bool IsHeld { get; private set; }

    /// <summary>
    /// Called when a menu opens, so that it takes no steps from a stick or key that is held since before.
    /// </summary>
    internal void IgnoreHeldPush(int user) {
        ReadStep(user);
        nextStepTime = double.PositiveInfinity;
    }

    /// <summary>The step in this frame: 1 is right or up, -1 left or down. A step is never diagonal.</summary>
    internal (int X, int Y) ReadStep(int user) {
        var users = UserManager.instance;
        double time = World.Current.Clock.RealTime;
        float x = isRight ? users.RightStickX(user) : users.LeftStickX(user);
        float y = isRight ? users.RightStickY(user) : users.LeftStickY(user);
        (int X, int Y) before = lastDirection;
        (int X, int Y) now = (DirectionOf(x, before.X), DirectionOf(y, before.Y));
        lastDirection = now;
        bool isNewX = now.X != 0 && now.X != before.X;
        bool isNewY = now.Y != 0 && now.Y != before.Y;
        if (now == default || !isNewX && !isNewY && time < nextStepTime) return default;
        nextStepTime = time + RepeatSeconds;
        IsHeld = !isNewX && !isNewY;
        bool isAlongX = isNewX == isNewY ? MathF.Abs(x) > MathF.Abs(y) : isNewX;
        return isAlongX ? (now.X, 0) : (0, now.Y);
    }

    int DirectionOf(float push, int before) {
        int direction = MathF.Sign(push);
        float mostIdle = direction == before ? threshold - InterfaceInput.StickSlack : threshold;
        return MathF.Abs(push) > mostIdle ? direction : 0;
    }
}
