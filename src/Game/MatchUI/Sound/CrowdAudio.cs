namespace OrvoFootball;

/// <summary>The crowd: a sound that never ends, and its reactions, of which a new one cuts off the last.</summary>
public sealed class CrowdAudio : Component {
    const string rootFolder = "crowdaudio/";

    public required SoundSource mainCrowdAudio, changingCrowdAudio;
    public readonly AudioPath crowdCheer = new(rootFolder + "CROWD_CHEER", 1), crowdDefenseChants = new(rootFolder + "CROWD_DEFENSE", 5);
    public readonly AudioPath crowdDisappointed = new(rootFolder + "CROWD_DISAPPOINTED", 4);

    public Sound? GetCrowdCheerSound() => null;
    public Sound? GetCrowdDefenseChantSound() => null;
    public Sound? GetCrowdDisappointed() => null;
    public void PlayCrowdCheer() { }
    public void PlayCrowdDefenseChant() { }
    public void PlayCrowdDisappointed() { }
    public void PlayChangingCrowdAudio() { }
    public void SetVolume(float vol) => mainCrowdAudio.Volume = changingCrowdAudio.Volume = vol;
    public void PauseAllAudio() { }
    public void ResumeAllAudio() { }
    public void UnloadAudio() { }
}
