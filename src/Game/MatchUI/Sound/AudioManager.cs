namespace OrvoFootball;

/// <summary>The sounds of a match: who needs a clip asks one of its three sets and plays it on a source of his own.</summary>
public sealed class AudioManager : Component {
    public static AudioManager self { get => Door<AudioManager>.Value; private set => Door<AudioManager>.Value = value; }

    public readonly GameAudio gameAudio = new();
    public readonly QBAudio qbAudio = new();
    public readonly CommentaryManager commentary = new();
    public required CrowdAudio crowdAudio;
    public float gameSFXVolume;

    protected override void Created() => self = this;
    protected override void Started() => gameSFXVolume = SavedGameManager.self.gameSettings.GameSFXVolume;

    /// <param name="index">From 1.</param>
    public Sound? GetAudioClip(AudioPath audioPath, int index) => null;
    public Sound? LoadAudio(AudioPath audioPath, int index) => null;
    public static string ConvertToFileString(int i) => i.ToString("00");

    public float GetGameSFXVolume() => gameSFXVolume;
    /// <summary>Sets how loud everything is that is heard on the field and around it.</summary>
    public void SetGameSFXVolume(float value) => gameSFXVolume = value;

    public void UnloadAudio() { }
    public void PauseAllAudio() { }
    public void ResumeAllAudio() { }
}
