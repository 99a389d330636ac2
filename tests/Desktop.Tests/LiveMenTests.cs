using OrvoFootball.Desktop;
using Raylib_cs;

namespace OrvoFootball.Tests;

/// <summary>The men who turn around in the menus.</summary>
public sealed class LiveMenTests : IDisposable {
    readonly string folder = Directory.CreateTempSubdirectory("orvo-men-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>Sum of all differences in brightness between two pictures, of which one may be moved.</summary>
    static long Difference(byte[,] first, byte[,] second, int right = 0, int down = 0) =>
        Enumerable.Range(1, first.GetLength(1) - 2).Sum(row => DifferenceInRow(row, first, second, right, down));

    static long DifferenceInRow(int row, byte[,] first, byte[,] second, int right = 0, int down = 0) {
        long sum = 0;
        for (int x = 1; x < first.GetLength(0) - 1; x++) sum += Math.Abs(first[x, row] - second[x + right, row + down]);
        return sum;
    }

    /// <summary>
    /// While a player stands still, a sharper picture of him is drawn, strip by strip. If he turns meanwhile, he must
    /// turn at once. Odd sizes leave a last strip that overlaps the one before.
    /// </summary>
    [Theory]
    [InlineData(136, 320)]
    [InlineData(135, 317)]
    public void APlayersPictureInAMenuDoesNotShiftWhenASharperOneReplacesIt(int width, int height) {
        using var log = new LogFile(folder);
        var options = new Options { SaveFolder = folder, Scene = Scenes.Transition, Size = (640, 360) };
        using var window = new GameWindow(options, log);
        var man = new PreviewMan { turn = 20 };
        var (config, helmet, jersey, pants) = PersistentData.FindUniform(TeamDataCache.GetTeam(13), "HOME");
        man.uniform.SetHelmet(config!, helmet!);
        man.uniform.SetJersey(config!, jersey!, "", 12, UniformAssetType.TEMP);
        man.uniform.SetPants(pants!);
        using var men = new LiveMen();
        using var finished = new LiveMen();

        byte[,] Draw(LiveMen by, bool isScreenshot = false) {
            window.World.Frame();
            Raylib.BeginDrawing();
            Raylib.ClearBackground(Raylib_cs.Color.Black);
            by.Prepare(man, new(width, height), isScreenshot);
            by.Draw(man, new(width, height), Matrix3x2.Identity, 1);
            Rlgl.DrawRenderBatchActive();
            var picture = Raylib.LoadImageFromScreen();
            Raylib.EndDrawing();
            by.EndFrame();
            byte[,] light = new byte[width, height];
            for (int y = 0; y < height; y++) {
                for (int x = 0; x < width; x++) light[x, y] = Raylib.GetImageColor(picture, x, y).G;
            }
            Raylib.UnloadImage(picture);
            return light;
        }

        byte[,] fine = Draw(finished, isScreenshot: true);
        byte[,] usual = Draw(men);
        byte[,] last = usual;
        // The cloth is made on other threads, which may take a while.
        for (int i = 0; i < 3000 && Difference(last, fine) > 0; i++) {
            usual = last;
            last = Draw(men);
            Thread.Sleep(5);
        }
        Assert.Equal(fine, last);
        // The frame before shows nothing of the fine picture yet, neither its head nor its feet.
        int[] changedRows = [.. Enumerable.Range(1, height - 2).Where(row => DifferenceInRow(row, usual, fine) > 0)];
        Assert.True(changedRows[0] < height / 8 && changedRows[^1] > height * 7 / 8,
            $"Only rows {changedRows[0]} to {changedRows[^1]} change.");
        long change = Difference(usual, fine);
        foreach (var (right, down) in ((int, int)[])[(1, 0), (-1, 0), (0, 1), (0, -1)])
            Assert.True(change < Difference(usual, fine, right, down), $"The fine picture is moved: {right}, {down}.");

        // Some of these turns come while the fine picture is being drawn.
        for (int framesAtRest = 10; framesAtRest < 20; framesAtRest++) {
            for (int i = 0; i < framesAtRest; i++) last = Draw(men);
            man.turn += 15;
            byte[,] turned = Draw(men);
            byte[,] expected = Draw(finished, isScreenshot: true);
            Assert.True(Difference(turned, expected) < Difference(turned, last),
                $"After {framesAtRest} frames at rest, he turns too late.");
        }
    }
}
