using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>One clip that is being heard.</summary>
abstract class Voice : IDisposable {
    float volume = -1;
    bool isPaused;

    /// <summary>Which start of its source this is.</summary>
    internal required int Start { get; init; }
    /// <summary>The last picture in which its source was there.</summary>
    internal long Seen { get; set; }

    internal void Follow(float wanted, bool pause) {
        if (volume != wanted) SetVolume(volume = wanted);
        if (isPaused != pause) SetPaused(isPaused = pause);
        Feed();
    }

    protected abstract void SetVolume(float to);
    protected abstract void SetPaused(bool to);
    protected virtual void Feed() { }
    public abstract void Dispose();
}

/// <summary>A short clip, played from memory. All voices of a clip share its samples.</summary>
sealed class ClipVoice : Voice {
    readonly Raylib_cs.Sound alias;

    internal ClipVoice(Raylib_cs.Sound clip) {
        alias = Raylib.LoadSoundAlias(clip);
        Raylib.PlaySound(alias);
    }

    protected override void SetVolume(float to) => Raylib.SetSoundVolume(alias, to);

    protected override void SetPaused(bool to) {
        if (to) Raylib.PauseSound(alias);
        else Raylib.ResumeSound(alias);
    }

    public override void Dispose() => Raylib.UnloadSoundAlias(alias);
}

/// <summary>Music and loops, read from the file while they play.</summary>
sealed class StreamVoice : Voice {
    readonly Music music;

    internal StreamVoice(string path, bool loops) {
        music = Raylib.LoadMusicStream(path) with { Looping = loops };
        if (Raylib.IsMusicValid(music)) Raylib.PlayMusicStream(music);
    }

    protected override void SetVolume(float to) => Raylib.SetMusicVolume(music, to);

    protected override void SetPaused(bool to) {
        if (to) Raylib.PauseMusicStream(music);
        else Raylib.ResumeMusicStream(music);
    }

    protected override void Feed() => Raylib.UpdateMusicStream(music);

    public override void Dispose() {
        if (Raylib.IsMusicValid(music)) Raylib.UnloadMusicStream(music);
    }
}
