using OrvoFootball.Desktop;

namespace OrvoFootball.Tests;

/// <summary>The menus as they appear in the window.</summary>
public sealed class MenuPictureTests : IDisposable {
    readonly string saves = Directory.CreateTempSubdirectory("orvo-menus-").FullName;

    public void Dispose() => Directory.Delete(saves, recursive: true);

    static readonly Pixel Blue = new(10, 124, 186), White = new(255, 255, 255);

    /// <summary>
    /// Checks a few points of each screen: enough to notice one that is empty, upside down or half drawn.
    /// </summary>
    [Fact]
    public void AllScreensFromTheSplashToTheMainMenuAreDrawn() {
        using var log = new LogFile(saves);
        using var window = new GameWindow(new Options { SaveFolder = saves, Size = (1280, 720), Seed = 3 }, log);
        var world = window.World;
        Directory.CreateDirectory(Path.Combine(saves, "seen"));
        int pictures = 0;
        Func<int, int, Pixel> Look() {
            string name = $"{pictures++}";
            window.SaveScreenshot(Path.Combine(saves, "seen", name + ".png"));
            var seen = new Content(saves, world.Log).Open("seen")!.Load<Picture>(name)!;
            return (x, y) => seen.Pixels[(seen.Height - 1 - y) * seen.Width + x];
        }

        world.RunFor(1);
        // The logo is blue, and the helmet stands out from the dark background.
        var splash = Look();
        Assert.Equal(Blue, splash(72, 356));
        Assert.True(splash(870, 120).B > 60);

        static bool IsNearlyLoaded() => LoadingScreenManager.self is { IsOpen: true, loadingBar_Img.Fill: > 0.95f };
        Assert.True(world.RunUntil(IsNearlyLoaded, 8));
        var loader = Look();
        Assert.Equal(Blue, loader(100, 664));
        Assert.True(loader(640, 300).G > 25);

        Assert.True(world.RunUntil(() => TitleScreenManager.instance.startScreen.allowUserToProceed, 10));
        world.RunFor(0.5);
        Assert.Equal(White, Look()(72, 600));

        world.Input.Press(0, Keys.Return);
        world.RunFor(1);
        var focus = world.Focus!.ToScreen(new(6, 30));
        Assert.Equal(White, Look()((int)focus.X, (int)focus.Y));
        Assert.DoesNotContain(world.Log.Lines, line => line.StartsWith("Error: ", StringComparison.Ordinal));
    }
}
