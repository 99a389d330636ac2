using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>
/// What the quality means for a match. Until the player has chosen one, it is measured: the first match draws some pictures behind the loader, and what they
/// cost decides.
/// </summary>
sealed class Quality {
    /// <summary>How many pictures are measured; the first ones still bring things to the graphics card.</summary>
    const int Pictures = 14, Warm = 4;
    /// <summary>Milliseconds of a picture in medium quality: above the first only low is fluent, below the second the high one is worth a try.</summary>
    const double Slow = 11, Fast = 4;
    /// <summary>What a picture in high quality may take: the rules, the sound and a match's great moments need time, too.</summary>
    const double Fluent = 8;

    readonly System.Diagnostics.Stopwatch watch = new();
    /// <summary>The quality that is measured: medium first, and high where that leaves room.</summary>
    int tried = 1;
    /// <summary>Whether the people in the first rows are still left out: painting them is work for nothing where the picture is slow without them.</summary>
    bool isPlain = true;
    int pictures;
    double best = double.MaxValue;

    /// <summary>An index of <see cref="Display.Qualities"/>.</summary>
    internal int Level { get; private set; }

    /// <summary>Whether four samples are taken of each pixel.</summary>
    internal bool IsSmooth => Level >= 2;
    /// <summary>Whether men cast shadows as they are held, also on each other and on themselves.</summary>
    internal bool HasShadows => Level >= 2;
    /// <summary>Whether the camera focuses on somebody once a play is over.</summary>
    internal bool HasLens => Level >= 3;
    /// <summary>How near a man must be, in units, to be drawn finely.</summary>
    internal float Near => Level switch { 0 => 0, 1 => 4.3f, 2 => 9, _ => 16 };

    /// <summary>From which share of the picture's height on a man has a face and real folds. On the finest level all have, so that nobody changes.</summary>
    internal float FineFrom => Level switch { < 2 => float.MaxValue, 2 => 0.25f, _ => 0 };
    /// <summary>How many of those beside the field are drawn as bodies, and how near they must be, in units. The others are cards.</summary>
    internal (int Most, float Near) Beside => Level switch { < 2 => (8, 3.5f), 2 => (24, 9), _ => (64, 24) };

    internal void Follow(Display display) => Level = display.Quality;

    /// <summary>True while pictures still have to be measured.</summary>
    internal bool IsMeasuring => pictures < Pictures && SavedGameManager.self is { gameSettings.isQualityChosen: false };

    /// <summary>Whether the next match needs them. They are too much for the plainest quality.</summary>
    internal bool HasFrontRows(Display display) => display.Quality > 0 && !(isPlain && IsMeasuring);

    internal void Begin() {
        Level = tried;
        watch.Restart();
    }

    /// <summary>What is chosen when pictures of a quality take so many milliseconds; none while the next one has to be tried.</summary>
    internal static int? Choose(int tried, double cost) => tried == 2 ? cost <= Fluent ? 2 : 1 : cost > Slow ? 0 : cost > Fast ? 1 : null;

    /// <summary>The picture has been drawn.</summary>
    internal void End(Display display) {
        Rlgl.DrawRenderBatchActive();
        // Reading a pixel waits until all is drawn.
        unsafe { Raylib.MemFree(Rlgl.ReadScreenPixels(1, 1)); }
        if (++pictures > Warm) best = Math.Min(best, watch.Elapsed.TotalMilliseconds);
        if (isPlain && best <= Slow) {
            (isPlain, pictures, best) = (false, 0, double.MaxValue);
            return;
        }
        if (pictures < Pictures) return;
        if (Choose(tried, best) is not { } chosen) {
            (tried, pictures, best) = (2, 0, double.MaxValue);
            return;
        }
        var settings = SavedGameManager.self.gameSettings;
        display.Quality = settings.GraphicsQuality = chosen;
        settings.isQualityChosen = true;
        SavedGameManager.self.SaveGameSettings();
    }
}
