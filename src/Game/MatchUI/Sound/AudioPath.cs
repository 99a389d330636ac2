namespace OrvoFootball;

/// <summary>A family of short clips that stand for the same event: a folder of the content and how many it holds.</summary>
public sealed class AudioPath(string path, int count) {
    public readonly string path = path;
    public readonly int count = count;
}
