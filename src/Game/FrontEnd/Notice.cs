namespace OrvoFootball;

/// <summary>A message that disappears after some seconds. A new one gets the full time again.</summary>
sealed class Notice(float seconds, Element title_Txt, Element? message_Txt = null, Action? cleared = null) {
    const float LettersReadInSecond = 20;

    Routine? countdown;

    /// <param name="message">Where the notice has no element for it, the window shows it elsewhere.</param>
    internal void Show(Color color, string title, string message = "") {
        ShowUntilNext(color, title, message);
        countdown = World.Current.Run(ClearLater((title.Length + message.Length) / LettersReadInSecond));
    }

    /// <summary>Shows a problem that the user has to solve first. It stays until the next message.</summary>
    internal void ShowUntilNext(Color color, string title, string message = "") {
        countdown?.Stop();
        title_Txt.Colored(color).Text = title;
        message_Txt?.Text = message;
    }

    internal void Clear() {
        ShowUntilNext(title_Txt.Color, "");
        cleared?.Invoke();
    }

    /// <param name="secondsToRead">Long texts stay longer than the notice's usual time.</param>
    IEnumerator<Wait> ClearLater(float secondsToRead) {
        // Real time, so that the message disappears in a paused match, too.
        yield return Wait.RealSeconds(Math.Max(seconds, secondsToRead));
        Clear();
    }
}
