using System.Diagnostics;

namespace OrvoFootball.Desktop;

/// <summary>
/// Fades out voices that were stopped: cut off at once they would click, and music would end in the middle of a bar. It
/// has a thread of its own, because the window is busy when a new scene loads.
/// </summary>
sealed class FadingVoices : IDisposable {
    /// <summary>Seconds of fading: for music and the crowd, and for a sound on the field.</summary>
    internal const float SlowSeconds = 0.6f, QuickSeconds = 0.05f;
    const int StepMs = 8;

    readonly List<(Voice Voice, float Seconds)> voices = [];

    /// <summary>Takes over a voice. The caller must not touch it anymore.</summary>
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
