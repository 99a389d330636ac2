namespace OrvoFootball;

/// <summary>Lets the sound of its node come and go.</summary>
public sealed class AudioFadeScript : Component {
    /// <summary>Which way the sound goes: 1 is louder, -1 softer, 0 as it is.</summary>
    public int fadeDir;
    public float maxVol = 1;

    public void FadeIn() => fadeDir = 1;
    public void FadeOut() => fadeDir = -1;
}
