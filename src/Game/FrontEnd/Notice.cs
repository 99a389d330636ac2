namespace OrvoFootball;

/// <summary>A message that disappears after some seconds. A new one gets the full time again.</summary>
sealed class Notice(float seconds, Element title_Txt, Element? message_Txt = null, Action? cleared = null) {
    Routine? waiting;

    internal void Show(Color color, string title, string message = "") {
        Keep(color, title, message);
        waiting = World.Current.Run(Wait());
    }

    /// <summary>Shows a problem that the user has to solve first. It stays until the next message.</summary>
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
        // Real time, so that the message disappears in a paused match, too.
        yield return Engine.Wait.RealSeconds(seconds);
        Clear();
    }
}
