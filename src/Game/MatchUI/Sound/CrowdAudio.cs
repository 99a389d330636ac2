namespace OrvoFootball;

/// <summary>
/// The crowd's sounds: a constant noise, and reactions to the match. Each reaction cuts off the one before.
/// </summary>
public sealed class CrowdAudio : Component {
    const string rootFolder = "crowdaudio/";

    public required SoundSource mainCrowdAudio, changingCrowdAudio;
    public readonly AudioPath crowdCheer = new(rootFolder + "CROWD_CHEER", 1);
    public readonly AudioPath crowdDefenseChants = new(rootFolder + "CROWD_DEFENSE", 5);
    public readonly AudioPath crowdDisappointed = new(rootFolder + "CROWD_DISAPPOINTED", 4);

    internal IEnumerable<AudioPath> Families => [crowdCheer, crowdDefenseChants, crowdDisappointed];

    /// <summary>Constant sounds, mixed by the crowd's mood: talk, a long "oh" of suspense, a wall of noise.</summary>
    public (Sound? Murmur, Sound? Swell, Sound? Roar) Loops { get; private set; }

    protected override void Started() {
        var loops = PersistentData.instance.LoadBundle(rootFolder + "loops");
        Loops = (loops?.Load<Sound>("murmur"), loops?.Load<Sound>("swell"), loops?.Load<Sound>("roar"));
        mainCrowdAudio.Sound = Loops.Murmur;
        mainCrowdAudio.Play();
    }

    public Sound? GetCrowdCheerSound() => AudioManager.self.GetAnyClip(crowdCheer);
    public Sound? GetCrowdDefenseChantSound() => AudioManager.self.GetAnyClip(crowdDefenseChants);
    public Sound? GetCrowdDisappointed() => AudioManager.self.GetAnyClip(crowdDisappointed);
    public void PlayCrowdCheer() => PlayReaction(GetCrowdCheerSound());
    public void PlayCrowdDefenseChant() => PlayReaction(GetCrowdDefenseChantSound());
    public void PlayCrowdDisappointed() => PlayReaction(GetCrowdDisappointed());

    /// <summary>The crowd cheers for the home team.</summary>
    public void ReactTo(bool isGoodForHome) {
        if (Game.IsSoundOff) return;
        if (isGoodForHome) PlayCrowdCheer();
        else PlayCrowdDisappointed();
    }

    void PlayReaction(Sound? clip) {
        changingCrowdAudio.Sound = clip;
        PlayChangingCrowdAudio();
    }

    public void PlayChangingCrowdAudio() {
        if (changingCrowdAudio.Sound is not null) changingCrowdAudio.Play();
    }

    public void SetVolume(float vol) => mainCrowdAudio.Volume = changingCrowdAudio.Volume = vol;

    public void PauseAllAudio() {
        mainCrowdAudio.Pause();
        changingCrowdAudio.Pause();
    }

    public void ResumeAllAudio() {
        mainCrowdAudio.Resume();
        changingCrowdAudio.Resume();
    }
}
