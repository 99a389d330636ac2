namespace OrvoFootball;

/// <summary>
/// The quarterback's calls. They come from the ball's second sound source, because he stands close to the ball.
/// </summary>
public sealed class QBAudio {
    const string rootFolder = "qbaudio/", TeamFolder = "DEFAULT/";

    sealed record Calls(AudioPath Audible, AudioPath Cadence, AudioPath Snap) {
        internal static Calls From(string folder) => new(
            new(rootFolder + folder + "AUDIBLE"),
            new(rootFolder + folder + "CADENCE"),
            new(rootFolder + folder + "SNAP"));
    }

    Calls? playerOneCalls, playerTwoCalls;

    Calls? OffenseCalls => Sides.Offense.IsUser ? playerOneCalls : playerTwoCalls;
    static SoundSource audioSource => BallManager.instance.qbAudioSource;
    public bool IsCalling => audioSource.IsPlaying;

    internal IEnumerable<AudioPath> Families {
        get {
            foreach (var calls in (Calls?[])[playerOneCalls, playerTwoCalls]) {
                if (calls is null) continue;
                yield return calls.Audible;
                yield return calls.Cadence;
                yield return calls.Snap;
            }
        }
    }

    public void LoadAudioPaths() => SetPaths(TeamFolder, TeamFolder);

    public void SetPaths(string teamFolderP1, string teamFolderP2) {
        playerOneCalls = Calls.From(teamFolderP1);
        playerTwoCalls = Calls.From(teamFolderP2);
    }

    public void PlayAudible() => PlayRandomCall(OffenseCalls?.Audible);
    public void PlaySnap() => PlayRandomCall(OffenseCalls?.Snap);

    /// <summary>Calls the cadence, unless another call is still heard.</summary>
    public void PlayCadence() {
        if (!IsCalling) PlayRandomCall(OffenseCalls?.Cadence);
    }

    void PlayRandomCall(AudioPath? family) {
        if (family is not null) PlayAudioClip(AudioManager.self.GetAnyClip(family));
    }

    public void PlayAudioClip(Sound? audioClip) {
        if (audioClip is null) return;
        audioSource.Sound = audioClip;
        audioSource.Play();
    }

    public void SetVolume(float vol) => audioSource.Volume = vol;
}
