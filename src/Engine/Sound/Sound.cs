namespace OrvoFootball.Engine;

/// <summary>
/// A sound clip: its file, which the window plays, and its length, which the game needs even without a sound device.
/// </summary>
public sealed class Sound(string name, string path, float seconds) {
    public string Name { get; } = name;
    public string Path { get; } = path;
    public float Seconds { get; } = seconds;
}
