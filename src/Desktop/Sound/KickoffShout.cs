using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>
/// The crowd's "oh", rising while a kicker runs up, and the "hey!" at his kick. Then all hold their breath.
/// </summary>
sealed class KickoffShout : IDisposable {
    /// <summary>Second of the clip at which the shout comes.</summary>
    const float ShoutAt = 5.4f;
    /// <summary>Seconds of the "oh" that are played before the shout, and in which it fades in.</summary>
    const float SecondsBeforeShout = 1.7f, RiseFadeSeconds = 0.6f;
    /// <summary>Seconds after the kick between which the crowd holds its breath.</summary>
    const float BreathHeldFrom = 0.7f, BreathHeldUntil = 1.9f;

    readonly Func<float> randomPitch;
    readonly Raylib_cs.Sound? rise, shout;
    ClipVoice? voice;
    float sinceClipBegan, sinceKick = BreathHeldUntil, pitch;
    bool wasKickComing, wasKicked;

    /// <param name="randomPitch">Gives each kickoff a pitch of its own.</param>
    internal KickoffShout(Engine.Sound? sound, Func<float> randomPitch) {
        this.randomPitch = randomPitch;
        if (sound is not null) (rise, shout) = ClipStore.Split(sound.Path, ShoutAt - SecondsBeforeShout, ShoutAt);
    }

    /// <summary>Whether the crowd holds its breath, just after a kickoff.</summary>
    internal bool IsBreathHeld => sinceKick is > BreathHeldFrom and < BreathHeldUntil;

    internal void Follow(float level, bool pause, float seconds) {
        if (BallManager.instance is not { } ball) return;
        if (!pause) {
            sinceKick += seconds;
            sinceClipBegan += seconds;
        }

        bool isLive = Game.IsKickoff && Game.IsPlayActive;
        bool isComing = isLive && ball.ballState == BallState.OnTee;
        bool isKicked = isLive && ball.ballState == BallState.Kick;
        if (isComing && !wasKickComing) {
            pitch = randomPitch();
            Begin(rise);
        } else if (isKicked && !wasKicked) {
            sinceKick = 0;
            Begin(shout);
        }
        wasKickComing = isComing;
        wasKicked = isKicked;
        bool isRising = sinceKick > BreathHeldUntil;
        voice?.Follow(isRising ? level * Math.Min(1, sinceClipBegan / RiseFadeSeconds) : level, pause);
    }

    void Begin(Raylib_cs.Sound? part) {
        End();
        sinceClipBegan = 0;
        if (part is { } clip) voice = new(clip, pitch);
    }

    void End() {
        voice?.Dispose();
        voice = null;
    }

    public void Dispose() {
        End();
        foreach (var part in (Raylib_cs.Sound?[])[rise, shout]) if (part is { } clip) Raylib.UnloadSound(clip);
    }
}
