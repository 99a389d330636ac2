namespace OrvoFootball;

/// <summary>A text that tells how something went, and goes by itself after a while. The next one stays its whole time, too.</summary>
sealed class Notice(float seconds, Element title_Txt, Element? message_Txt = null, Action? cleared = null) {
    Routine? waiting;

    internal void Show(Color color, string title, string message = "") {
        Keep(color, title, message);
        waiting = World.Current.Run(Wait());
    }

    /// <summary>For what the player has to see to first: it stays until something else is said.</summary>
    internal void Keep(Color color, string title, string message = "") {
        waiting?.Stop();
        title_Txt.Colored(color).Text = title;
        message_Txt?.Text = message;
    }

    internal void Clear() {
        Keep(title_Txt.Color, "");
        cleared?.Invoke();
    }

    IEnumerator<Wait> Wait() {
        // Also in a match that is paused.
        yield return Engine.Wait.RealSeconds(seconds);
        Clear();
    }
}
