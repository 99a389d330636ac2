using System.Diagnostics;

namespace OrvoFootball.Desktop;

/// <summary>
/// Voices that were stopped. Cut off in the middle of a wave they would crack, and music would break off in the middle of a bar. They fade on a thread
/// of their own: what ends with a scene still plays while the window is busy with the next one.
/// </summary>
sealed class Farewell : IDisposable {
    /// <summary>How long music and the crowd take to fall silent, and a sound on the field, in seconds.</summary>
    internal const float Slow = 0.6f, Quick = 0.05f;
    const int StepMs = 8;

    readonly List<(Voice Voice, float Seconds)> voices = [];

    /// <summary>Takes a voice over: nobody else touches it any more.</summary>
    internal void Add(Voice? voice, float seconds) {
        if (voice is not { IsPlaying: true }) {
            voice?.Dispose();
            return;
        }
        lock (voices) {
            voices.Add((voice, seconds));
            if (voices.Count == 1) new Thread(Fade) { IsBackground = true, Name = "Fading sounds" }.Start();
        }
    }

    void Fade() {
        var watch = Stopwatch.StartNew();
        for (bool isHeard = true; isHeard;) {
            Thread.Sleep(StepMs);
            float passed = (float)watch.Elapsed.TotalSeconds;
            watch.Restart();
            lock (voices) {
                voices.RemoveAll(leaving => {
                    if (leaving.Voice.Fade(passed / leaving.Seconds)) return false;
                    leaving.Voice.Dispose();
                    return true;
                });
                isHeard = voices.Count > 0;
            }
        }
    }

    public void Dispose() {
        lock (voices) {
            foreach (var (voice, _) in voices) voice.Dispose();
            voices.Clear();
        }
    }
}
