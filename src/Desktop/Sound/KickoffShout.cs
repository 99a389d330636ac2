using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>The crowd's "oh", rising while a kicker gets ready, and the "hey!" that comes with his kick. Then all hold their breath.</summary>
sealed class KickoffShout : IDisposable {
    /// <summary>Where in the clip the shout comes, and when the breath for what leads up to it is gone, in seconds.</summary>
    const float ShoutAt = 5.33f, Breath = 4.6f, BreathFade = 0.35f;
    const float HeldFrom = 0.7f, HeldUntil = 1.9f;

    readonly Raylib_cs.Sound? rise, shout;
    ClipVoice? voice;
    float sung, sinceKick = HeldUntil;
    bool wasKicked;

    internal KickoffShout(Engine.Sound? sound) {
        if (sound is not null) (rise, shout) = ClipStore.Split(sound.Path, ShoutAt);
    }

    /// <summary>Whether the ball of a kickoff has just gone up, and the stadium listens.</summary>
    internal bool IsBreathHeld => sinceKick is > HeldFrom and < HeldUntil;

    internal void Follow(float level, bool pause, float seconds) {
        if (BallManager.instance is not { } ball) return;
        if (!pause) {
            sinceKick += seconds;
            sung += seconds;
        }
        bool isKicked = Game.IsKickoff && Game.IsPlayActive && ball.ballState == BallState.Kick;
        bool isComing = Game.IsKickoff && ball.ballState == BallState.OnTee && (Game.IsPlayActive || MatchManager.instance.allowSnap);
        if (isKicked && !wasKicked) {
            sinceKick = 0;
            Begin(shout);
        } else if (isComing && (voice is null || sung > Breath)) Begin(rise);
        else if (!isComing && !isKicked && sinceKick > HeldUntil) End();
        wasKicked = isKicked;
        // Who waits for long takes breath and begins again.
        bool isRising = sinceKick > HeldUntil;
        voice?.Follow(isRising ? level * Math.Clamp((Breath - sung) / BreathFade, 0, 1) : level, pause);
    }

    void Begin(Raylib_cs.Sound? part) {
        End();
        sung = 0;
        if (part is { } clip) voice = new(clip);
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
