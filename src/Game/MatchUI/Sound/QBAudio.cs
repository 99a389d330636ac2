namespace OrvoFootball;

/// <summary>The quarterback's calls, on the ball's second source: he stands over it.</summary>
public sealed class QBAudio {
    public void SetPaths(string teamFolderP1, string teamFolderP2) { }
    public void PlayAudible() { }
    public void PlaySnap() { }
    /// <summary>Calls the cadence. It waits for its turn: another call is not cut off.</summary>
    public void PlayCadence() { }
    public void PlayAudioClip(Sound? audioClip) { }
    public void SetVolume(float vol) { }
    public void UnloadAudio() { }
}
