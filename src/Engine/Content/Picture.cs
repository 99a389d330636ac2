namespace OrvoFootball.Engine;

/// <summary>A picture in memory. Row 0 is at the bottom; the pixels are made when first read.</summary>
public sealed class Picture(int width, int height, Func<Pixel[]> make) {
    Pixel[]? pixels;

    public string Name { get; init; } = "";
    public int Width { get; } = width;
    public int Height { get; } = height;
    public Pixel[] Pixels => pixels ??= make();
    /// <summary>Frees the pixels, unless they were changed. The next read makes them again.</summary>
    public void Forget() {
        if (Version == 0) pixels = null;
    }
    /// <summary>Whether no pixel is transparent.</summary>
    public bool IsOpaque { get; init; }
    /// <summary>Goes up when the pixels have been changed, so that the window uploads them again.</summary>
    public int Version { get; private set; }
    public void Changed() => Version++;
}
