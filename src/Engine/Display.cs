namespace OrvoFootball.Engine;

/// <summary>
/// What the game wants of its window. The game sets it and the window follows; what the player does to the window
/// shows here too. Without a window it is plain state, so that an options page works the same in a test.
/// </summary>
public sealed class Display {
    /// <summary>The names of the qualities, from the plainest to the finest.</summary>
    public static readonly IReadOnlyList<string> Qualities = ["Low", "Medium", "High", "Ultra"];

    /// <summary>The sizes that a window can have on the player's screen, smallest first.</summary>
    public IReadOnlyList<(int Width, int Height)> WindowSizes { get; set; } = [(1280, 720), (1600, 900), (1920, 1080)];
    /// <summary>The size of the picture: of the window, or of the whole screen in full screen.</summary>
    public (int Width, int Height) Resolution { get; set; } = (1280, 720);
    /// <summary>Sets the wanted size, or the largest below it that the screen has room for.</summary>
    public void Fit((int Width, int Height) wanted) =>
        Resolution = WindowSizes.Where(r => r.Width <= wanted.Width && r.Height <= wanted.Height).DefaultIfEmpty(WindowSizes[0]).Max();
    /// <summary>Sets the largest size that the screen has room for.</summary>
    public void Fill() => Resolution = WindowSizes[^1];
    public bool IsFullScreen { get; set; }
    /// <summary>The chosen quality, an index of <see cref="Qualities"/>.</summary>
    public int Quality { get; set; } = 2;
    /// <summary>Whether the game goes on while another window has the keyboard.</summary>
    public bool RunsInBackground { get; set; } = true;
    /// <summary>Pictures a second, at most. The game's own time does not depend on it.</summary>
    public int FrameRate { get; set; } = 60;
    public bool IsCursorVisible { get; set; } = true;
    /// <summary>True while the window still makes what a scene needs to be drawn: whoever covers the screen keeps it covered.</summary>
    public bool IsPreparing { get; set; }
}
