using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>All clips that have been heard or soon will be. Those of a match are read behind the loader: during a play the disk stays still.</summary>
sealed class ClipStore(Log log) : IDisposable {
    const double PortionSeconds = 0.008;

    readonly Dictionary<string, Raylib_cs.Sound> clips = [];
    readonly Queue<string> expected = [];

    internal bool IsReady => expected.Count == 0;

    internal void Expect(IEnumerable<Engine.Sound> sounds) {
        foreach (var sound in sounds) expected.Enqueue(sound.Path);
    }

    /// <summary>Reads a few of those that are expected.</summary>
    internal void Read() {
        var watch = System.Diagnostics.Stopwatch.StartNew();
        while (expected.Count > 0 && watch.Elapsed.TotalSeconds < PortionSeconds) Get(expected.Dequeue());
    }

    internal bool Has(string path) => clips.ContainsKey(path);

    /// <summary>The clip; none, told once, where its file cannot be played.</summary>
    internal Raylib_cs.Sound? Get(string path) {
        if (!clips.TryGetValue(path, out var clip)) {
            clips.Add(path, clip = Raylib.LoadSound(path));
            if (!Raylib.IsSoundValid(clip)) log.Warning($"The sound '{path}' cannot be played.");
        }
        return Raylib.IsSoundValid(clip) ? clip : null;
    }

    /// <summary>A part of a clip, from one second to another, as a clip of its own that belongs to the caller.</summary>
    internal static Raylib_cs.Sound? Part(string path, float from, float to) {
        var wave = Raylib.LoadWave(path);
        if (!Raylib.IsWaveValid(wave)) return null;
        int At(float second) => Math.Min((int)(second * wave.SampleRate), (int)wave.SampleCount);
        Raylib.WaveCrop(ref wave, At(from), At(to));
        var part = Raylib.LoadSoundFromWave(wave);
        Raylib.UnloadWave(wave);
        return Raylib.IsSoundValid(part) ? part : null;
    }

    public void Dispose() {
        foreach (var clip in clips.Values) if (Raylib.IsSoundValid(clip)) Raylib.UnloadSound(clip);
    }
}
