namespace OrvoFootball;

/// <summary>
/// The menu music: all tracks in a shuffled order, one after the other. It plays on the sound source of its own node.
/// </summary>
public class BackgroundMusicManager : Component {
    /// <summary>The first manager created; later ones are ignored.</summary>
    public static BackgroundMusicManager instance {
        get => Door<BackgroundMusicManager>.Value;
        private set => Door<BackgroundMusicManager>.Value = value;
    }

    const string rootFolder = "backgroundmusic";
    const float timeBetweenTracks = 0.5f;

    /// <summary>The order of the tracks, as positions in <see cref="loadedClips"/>.</summary>
    public readonly List<int> trackOrder = [];
    public IReadOnlyList<Sound> loadedClips = [];
    /// <summary>The position in <see cref="trackOrder"/>; -1 before the first track.</summary>
    public int trackIndex = -1;
    SoundSource? source;
    Routine? delayCoroutine;

    public int numberOfTracks => loadedClips.Count;

    protected override void Created() {
        if (instance is not null) return;
        instance = this;
        source = Node.Get<SoundSource>();
    }

    protected override void Started() =>
        loadedClips = PersistentData.instance.LoadBundle(rootFolder)?.LoadAll<Sound>() ?? [];

    public void StartWithRandom() {
        ShuffleTrackOrder();
        StartWithFirst();
    }

    public void StartWithFirst() {
        trackIndex = -1;
        PlayNextTrack();
    }

    public void PlayNext() => PlayNextTrack();

    public void PlayPrev() {
        trackIndex -= 2;
        if (trackIndex <= -2) trackIndex = numberOfTracks - 2;
        PlayNextTrack();
    }

    public void Stop() {
        source?.Stop();
        delayCoroutine?.Stop();
    }

    public bool IsPlaying() => source is { IsPlaying: true };
    public bool Owns(SoundSource other) => source == other;

    public void SetVolume(float v) {
        if (source is not null) source.Volume = v;
    }

    /// <summary>The name of the track that plays; empty before the first one.</summary>
    public string GetCurrentTrackName() =>
        trackIndex >= 0 && trackIndex < trackOrder.Count ? loadedClips[trackOrder[trackIndex]].Name : "";

    public void ShuffleTrackOrder() {
        trackOrder.Clear();
        while (trackOrder.Count < numberOfTracks) {
            int track = World.Current.Dice.Int(0, numberOfTracks);
            if (!trackOrder.Contains(track)) trackOrder.Add(track);
        }
    }

    void PlayNextTrack() {
        if (source is null || numberOfTracks == 0) return;
        if (trackOrder.Count == 0) ShuffleTrackOrder();
        trackIndex = (trackIndex + 1) % numberOfTracks;
        source.Sound = loadedClips[trackOrder[trackIndex]];
        source.Play();
        delayCoroutine?.Stop();
        delayCoroutine = StartRoutine(PlayNextAfterEndOf(source));
    }

    /// <summary>
    /// Waits in real time, so that neither a pause nor the game speed cuts a track or stretches the silence after it.
    /// </summary>
    IEnumerator<Wait> PlayNextAfterEndOf(SoundSource track) {
        while (track.IsPlaying) yield return Wait.Frame;
        yield return Wait.RealSeconds(timeBetweenTracks);
        PlayNextTrack();
    }
}
