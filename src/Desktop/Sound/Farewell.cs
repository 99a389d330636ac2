namespace OrvoFootball.Desktop;

/// <summary>Voices that were stopped. Cut off in the middle of a wave they would crack, and music would break off in the middle of a bar.</summary>
sealed class Farewell : IDisposable {
    /// <summary>How long music and the crowd take to fall silent, and a sound on the field, in seconds.</summary>
    internal const float Slow = 0.6f, Quick = 0.05f;

    readonly List<(Voice Voice, float Seconds)> voices = [];

    internal void Add(Voice? voice, float seconds) {
        if (voice is not null) voices.Add((voice, seconds));
    }

    internal void Follow(float seconds) => voices.RemoveAll(leaving => {
        if (leaving.Voice.Fade(seconds / leaving.Seconds)) return false;
        leaving.Voice.Dispose();
        return true;
    });

    public void Dispose() => Follow(float.MaxValue);
}
