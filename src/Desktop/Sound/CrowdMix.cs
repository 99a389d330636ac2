using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>
/// What the crowd sounds like: talk, a long "oh" and the wall of noise, mixed by how excited it is; its chants against the visitors; the gasp at a hard hit;
/// and the whistle, which is blown harder against a loud crowd.
/// </summary>
sealed class CrowdMix(World world, ClipStore clips, Farewell farewell) : IDisposable {
    enum Part { Loops, Chant, Kickoff, Whistle, Gasp }

    const float SwellSeconds = 2.5f, ChantAfter = 1, ChantFade = 0.3f, WhistleAfter = 0.15f, KickoffShare = 0.65f;
    /// <summary>How hard a tackle takes the stadium's breath away, and for how many seconds after that, or after a score, it stays calm.</summary>
    const float HardHit = 0.85f, GaspEvery = 30;
    const int Gasp = 2;

    readonly Random chance = new(2);
    /// <summary>Parts that have failed. They stay silent until the next match.</summary>
    readonly HashSet<Part> failed = [];
    CrowdAudio? crowd;
    /// <summary>The match's sounds. It is kept because the window still asks for them in the frame after the match has gone.</summary>
    AudioManager match = null!;
    StreamVoice? murmur, swell, roar;
    /// <summary>The three loops, as they are unpacked behind the loader: that takes half a second, and none of it may fall into a play.</summary>
    Task<byte[]?[]>? unpacking;
    ClipVoice? chant, whistle, gasp;
    KickoffShout? kickoff;
    /// <summary>How much of the crowd is there yet: it comes while the loader goes.</summary>
    float presence;
    float duck = 1, chantLevel, wantsStopFor, sinceWhistle;
    /// <summary>How often the match has whistled.</summary>
    int whistles;

    /// <summary>Seconds since a hit or a score last took its breath away.</summary>
    internal float SinceGasp { get; private set; }

    /// <summary>How many whistles have been begun.</summary>
    internal int Whistled { get; private set; }

    /// <summary>A sound that it plays in its own way.</summary>
    internal bool Owns(SoundSource source) => crowd is not null && (crowd.mainCrowdAudio == source || match.whistle == source);

    /// <summary>Goes with the running match. The loops are read at its beginning.</summary>
    internal void Follow(CrowdHeat heat, bool isStanding, float seconds) {
        if (AudioManager.self?.crowdAudio is not { mainCrowdAudio.Playing: not null } running) {
            if (crowd is not null) Silence();
            return;
        }
        if (running != crowd) Begin(running);
        var clock = world.Clock;
        var main = running.mainCrowdAudio;
        if (!world.Display.IsPreparing) presence = Math.Min(1, presence + seconds / SwellSeconds);
        // A call cuts through, and a menu is not shouted at.
        bool isCalled = BallManager.instance is { qbAudioSource.IsPlaying: true };
        float wanted = clock.IsPaused ? 0.5f : kickoff is { IsBreathHeld: true } ? 0.4f : isCalled ? 0.71f : 1;
        duck += (wanted - duck) * (1 - MathF.Exp(-seconds / (wanted < duck ? 0.08f : 0.4f)));

        float h = heat.Value, level = main.Volume * duck * presence * presence;
        bool pause = main.IsPaused || isStanding;
        float Wander(double period) => level * MathF.Pow(10, 1.5f * (float)Math.Sin(clock.RealTime / period * Math.Tau) / 20);
        Try(Part.Loops, () => {
            if (unpacking is { IsCompleted: true }) BeginLoops(unpacking.GetAwaiter().GetResult());
            murmur?.Follow(Wander(7) * 0.28f, pause);
            swell?.Follow(Wander(11) * 0.55f * h * (1.4f - 0.7f * h), pause);
            roar?.Follow(Wander(13) * MathF.Pow(Math.Max(0, (h - 0.35f) / 0.65f), 1.5f), pause);
        });

        float own = running.changingCrowdAudio.Volume * presence;
        Try(Part.Chant, () => Chant(heat, own, pause, seconds));
        Try(Part.Kickoff, () => {
            kickoff ??= new(match.GetAudioClip(running.crowdDefenseChants, running.crowdDefenseChants.count), Vary);
            kickoff.Follow(own * KickoffShare, pause || clock.IsPaused, seconds);
        });
        Try(Part.Whistle, () => Whistle(own * (0.5f + 0.45f * h), pause || clock.IsPaused, seconds));
        if (!pause) SinceGasp += seconds;
        if (running.changingCrowdAudio.IsPlaying) GiveWay();
        Try(Part.Gasp, () => Follow(ref gasp, own * 0.6f, pause));
    }

    /// <summary>When a part fails, it alone falls silent.</summary>
    void Try(Part part, Action follow) {
        if (failed.Contains(part) || world.Try(this, follow)) return;
        failed.Add(part);
        End(part);
    }

    void End(Part part) {
        switch (part) {
            case Part.Loops:
                foreach (var loop in (Voice?[])[murmur, swell, roar]) farewell.Add(loop, Farewell.Slow);
                (murmur, swell, roar, unpacking) = (null, null, null, null);
                break;
            case Part.Chant: End(ref chant); break;
            case Part.Whistle: End(ref whistle); break;
            case Part.Gasp: End(ref gasp); break;
            case Part.Kickoff:
                kickoff?.Dispose();
                kickoff = null;
                break;
        }
    }

    void Begin(CrowdAudio running) {
        Silence();
        (crowd, match) = (running, AudioManager.self);
        whistles = match.whistle.Starts;
        string?[] loops = [running.Loops.Murmur?.Path, running.Loops.Swell?.Path, running.Loops.Roar?.Path];
        unpacking = Task.Run(() => Array.ConvertAll(loops, path => path is null ? null : Unpacked.Read(path)));
    }

    void BeginLoops(byte[]?[] loops) {
        unpacking = null;
        (murmur, swell, roar) = (Loop(loops[0]), Loop(loops[1]), Loop(loops[2]));
    }

    StreamVoice? Loop(byte[]? unpacked) => unpacked is null ? null : new(unpacked, Unpacked.Ending, chance.NextSingle());

    ClipVoice? Play(Engine.Sound? sound) => sound is not null && clips.Get(sound.Path) is { } clip ? new(clip, Vary()) : null;

    /// <summary>No crowd shouts twice in the same voice, and no official blows twice alike.</summary>
    float Vary() => 0.96f + 0.08f * chance.NextSingle();

    /// <summary>How much higher than written a sound without a place begins.</summary>
    internal float Vary(SoundSource source) => crowd is not null && crowd.changingCrowdAudio == source ? Vary() : 1;

    /// <summary>Against the visitors' third and fourth down, not every time; the snap cuts it off.</summary>
    void Chant(CrowdHeat heat, float level, bool pause, float seconds) {
        float before = wantsStopFor;
        wantsStopFor = heat.WantsStop ? wantsStopFor + seconds : 0;
        if (before < ChantAfter && wantsStopFor >= ChantAfter && chant is null && chance.Next(3) > 0) {
            // The last of the family belongs to kickoffs.
            chant = Play(match.GetAudioClip(crowd!.crowdDefenseChants, chance.Next(1, crowd.crowdDefenseChants.count)));
            chantLevel = 1;
        }
        if (Game.IsPlayActive) chantLevel -= seconds / ChantFade;
        if (chantLevel <= 0) End(ref chant);
        Follow(ref chant, level * Math.Max(0, chantLevel), pause);
    }

    void Whistle(float level, bool pause, float seconds) {
        var official = match.whistle;
        if (official.Starts != whistles) (whistles, sinceWhistle) = (official.Starts, 0);
        float before = sinceWhistle;
        sinceWhistle += seconds;
        if (before < WhistleAfter && sinceWhistle >= WhistleAfter) {
            End(ref whistle);
            whistle = Play(official.Playing);
            if (whistle is not null) Whistled++;
        }
        Follow(ref whistle, level, pause);
    }

    /// <summary>A tackle that the whole stadium feels.</summary>
    internal void Hear(SoundSource source) {
        if (crowd is null || SinceGasp < GaspEvery || source.Force < HardHit
            || source.Node.Get<PlayerAI>() is not { heard: GameSFX.Tackle }) return;
        SinceGasp = 0;
        Try(Part.Gasp, () => {
            End(ref gasp);
            gasp = Play(match.GetAudioClip(crowd.crowdDisappointed, Gasp));
        });
    }

    /// <summary>Who cheers or boos no longer gasps.</summary>
    void GiveWay() {
        SinceGasp = 0;
        farewell.Add(gasp, Farewell.Slow);
        gasp = null;
    }

    static void Follow(ref ClipVoice? voice, float level, bool pause) {
        voice?.Follow(level, pause);
        if (!pause && voice is { IsPlaying: false }) End(ref voice);
    }

    static void End(ref ClipVoice? voice) {
        voice?.Dispose();
        voice = null;
    }

    void Silence() {
        foreach (var voice in (Voice?[])[murmur, swell, roar, chant, whistle, gasp]) farewell.Add(voice, Farewell.Slow);
        kickoff?.Dispose();
        (murmur, swell, roar, chant, whistle, gasp, kickoff, unpacking, crowd) = (null, null, null, null, null, null, null, null, null);
        failed.Clear();
        (presence, sinceWhistle, wantsStopFor, SinceGasp) = (0, 1, 0, GaspEvery);
    }

    public void Dispose() => Silence();
}
