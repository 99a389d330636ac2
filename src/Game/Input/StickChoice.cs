namespace OrvoFootball;

/// <summary>
/// Reads choices from a stick. If it was already pushed when the choice was offered, that picks nothing until the user
/// releases it or pushes it elsewhere.
/// </summary>
sealed class StickChoice(float threshold) {
    /// <summary>The push when the choice was offered; zero once it is over.</summary>
    Vector2? heldBefore;
    /// <summary>The push as it was last returned.</summary>
    Vector2 lastPush;

    /// <summary>Called before the next choice is offered.</summary>
    internal void Forget() {
        heldBefore = null;
        lastPush = default;
    }

    /// <summary>Returns the push, straightened, or zero while it is still the one from before.</summary>
    internal Vector2 ReadNewPush(Vector2 stick) {
        heldBefore ??= stick;
        bool isReleased = stick.Length() <= threshold || Vector2.Dot(stick, heldBefore.Value) <= 0;
        if (isReleased) heldBefore = Vector2.Zero;
        lastPush = heldBefore == Vector2.Zero ? Steady(stick) : default;
        return lastPush;
    }

    /// <summary>
    /// Straightens the push. It keeps its direction until it is clearly over, or clearly another one: a thumb trembles.
    /// </summary>
    Vector2 Steady(Vector2 stick) {
        var straight = Straighten(stick);
        bool hasOneDirection = lastPush.X == 0 != (lastPush.Y == 0);
        if (!hasOneDirection || lastPush.Length() <= threshold) return straight;
        var along = lastPush.X == 0 ? new Vector2(0, stick.Y) : new(stick.X, 0);
        float least = Math.Max(threshold, straight.Length()) - InterfaceInput.StickSlack;
        if (Vector2.Dot(along, lastPush) <= 0 || along.Length() <= least) return straight;
        return along.Length() > threshold ? along : lastPush;
    }

    /// <summary>
    /// Turns a slanted push into the nearer direction, because nobody pushes a stick exactly to the side. Two keys at
    /// once stay two directions.
    /// </summary>
    internal static Vector2 Straighten(Vector2 stick) {
        float aside = MathF.Abs(stick.X);
        float along = MathF.Abs(stick.Y);
        if (aside == along) return stick;
        return aside > along ? new(stick.X, 0) : new(0, stick.Y);
    }
}
