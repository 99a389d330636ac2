using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>Makes heard what the game's sound sources hold. Without a sound device the game is silent, nothing else.</summary>
sealed class SoundPlayer : IDisposable {
    /// <summary>Longer clips, in seconds, are read while they play.</summary>
    const float LongestInMemory = 4;
    /// <summary>How many samples of music are read ahead: a third of a second, so that it outlasts a scene change.</summary>
    const int StreamBuffer = 16384;
    const double Ring = 0.3;

    readonly World world;
    readonly Dictionary<SoundSource, Voice> voices = [];
    readonly Dictionary<string, Raylib_cs.Sound> clips = [];
    readonly bool isHeard;
    long picture;

    internal SoundPlayer(World world) {
        this.world = world;
        isHeard = SoundDevice.Open();
        if (isHeard) Raylib.SetAudioStreamBufferSizeDefault(StreamBuffer);
        else world.Log.Warning("There is no sound device: the game is silent.");
    }

    internal int VoiceCount => voices.Count;

    /// <summary>Follows the game's sources, once for each picture.</summary>
    internal void Follow(bool isStanding) {
        if (!isHeard) return;
        picture++;
        foreach (var source in world.FindAll<SoundSource>()) {
            if (voices.TryGetValue(source, out var voice) && voice.Start != source.Starts) {
                voice.Dispose();
                voices.Remove(source);
                voice = null;
            }
            if (voice is null) {
                if (!source.IsPlaying || Begin(source) is not { } begun) continue;
                voices.Add(source, voice = begun);
            }
            // What was stopped falls silent at once; what came to its end by itself rings out.
            if (source.Playing is { } playing && (source.Loops || source.Time < playing.Seconds + Ring)) voice.Seen = picture;
            voice.Follow(source.Volume, source.IsPaused || isStanding);
        }
        foreach (var (source, voice) in voices) {
            if (voice.Seen == picture) continue;
            voice.Dispose();
            voices.Remove(source);
        }
    }

    Voice? Begin(SoundSource source) {
        var sound = source.Playing!;
        if (source.Loops || sound.Seconds > LongestInMemory) return new StreamVoice(sound.Path, source.Loops) { Start = source.Starts };
        if (!clips.TryGetValue(sound.Path, out var clip)) {
            clips.Add(sound.Path, clip = Raylib.LoadSound(sound.Path));
            if (!Raylib.IsSoundValid(clip)) world.Log.Warning($"The sound '{sound.Path}' cannot be played.");
        }
        return Raylib.IsSoundValid(clip) ? new ClipVoice(clip) { Start = source.Starts } : null;
    }

    public void Dispose() {
        foreach (var voice in voices.Values) voice.Dispose();
        foreach (var clip in clips.Values) if (Raylib.IsSoundValid(clip)) Raylib.UnloadSound(clip);
        if (isHeard) Raylib.CloseAudioDevice();
    }
}
