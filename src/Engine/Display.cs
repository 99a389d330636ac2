namespace OrvoFootball.Engine;

/// <summary>
/// Settings of the window. The game sets them and the window follows; changes that the user makes to the window appear
/// here, too. Without a window they are plain values, so that an options page works the same in a test.
/// </summary>
public sealed class Display {
    /// <summary>Names of the graphics qualities, lowest first.</summary>
    public static readonly IReadOnlyList<string> Qualities = ["Low", "Medium", "High", "Ultra"];

    /// <summary>Window sizes that fit on the user's screen, smallest first.</summary>
    public IReadOnlyList<(int Width, int Height)> WindowSizes { get; set; } = [(1280, 720), (1600, 900), (1920, 1080)];
    /// <summary>Size of the window, or of the whole screen in full screen.</summary>
    public (int Width, int Height) Resolution { get; set; } = (1280, 720);
    /// <summary>Sets the wanted size, or the largest below it that the screen has room for.</summary>
    public void SetResolution((int Width, int Height) wanted) =>
        Resolution = WindowSizes.Where(r => r.Width <= wanted.Width && r.Height <= wanted.Height)
            .DefaultIfEmpty(WindowSizes[0]).Max();
    /// <summary>Sets the largest size that the screen has room for.</summary>
    public void SetLargestResolution() => Resolution = WindowSizes[^1];
    public bool IsFullScreen { get; set; }
    /// <summary>The chosen quality, an index of <see cref="Qualities"/>.</summary>
    public int Quality { get; set; } = 2;
    /// <summary>Whether the game goes on while another window has the keyboard.</summary>
    public bool RunsInBackground { get; set; } = true;
    /// <summary>Maximum number of drawn frames a second. Game time does not depend on it.</summary>
    public int FrameRate { get; set; } = 60;
    public bool IsCursorVisible { get; set; } = true;
    /// <summary>
    /// Whether the window is still loading what the scene needs. Loading screens stay up until it is done.
    /// </summary>
    public bool IsPreparing { get; set; }
}
