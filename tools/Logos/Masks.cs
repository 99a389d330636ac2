using System.Text;
using SkiaSharp;
using Svg.Skia;

namespace OrvoFootball.Tools.Logos;

/// <summary>
/// Draws the logos and end zones from which players choose for teams of their own: masks with hard edges, which the game fills with a
/// team's colors. Logos are twice as large as they are shown.
/// </summary>
static class Masks {
    const int LogoSize = 512;

    public static void Make(string art, string content) {
        foreach (string category in Directory.GetDirectories(Path.Combine(art, "logos")))
            DrawAll(category, Path.Combine(content, "custom_logos", Path.GetFileName(category)), LogoSize, LogoSize);
        // In end zones the second color takes the place of green, and the third that of blue; the drawings have them the other way round.
        DrawAll(Path.Combine(art, "end-zones"), Path.Combine(content, "custom_endzones"), 1024, 194, exchangesColors: true);
        var letters = CityNames.ReadLetters(Path.Combine(art, "logos", "letters.txt"));
        foreach (string city in Directory.GetDirectories(Path.Combine(content, "teams")).Select(CityOf).Distinct()) {
            string name = city.ToLowerInvariant().Replace(' ', '_').Replace(".", "");
            foreach (var (category, isArched) in ((string, bool)[])[("locations_1", false), ("locations_2", true)]) {
                string folder = Path.Combine(content, "custom_logos", category);
                Draw(CityNames.Write(letters, city.ToUpperInvariant(), isArched), Path.Combine(folder, name + ".png"), LogoSize, LogoSize);
            }
        }
    }

    static string CityOf(string team) =>
        File.ReadLines(Path.Combine(team, "TEAM.txt")).First(line => line.StartsWith("TeamCity="))["TeamCity=".Length..].Trim();

    static void DrawAll(string from, string to, int width, int height, bool exchangesColors = false) {
        Directory.CreateDirectory(to);
        Parallel.ForEach(Directory.GetFiles(from, "*.svg"), file => {
            string text = File.ReadAllText(file);
            if (exchangesColors) text = text.Replace("#0000FF", "#swap").Replace("#00FF00", "#0000FF").Replace("#swap", "#00FF00");
            Draw(text, Path.Combine(to, Path.GetFileNameWithoutExtension(file) + ".png"), width, height);
        });
    }

    static void Draw(string text, string path, int width, int height) {
        using var svg = new SKSvg();
        using var stream = new MemoryStream(Encoding.UTF8.GetBytes(text));
        using var picture = svg.Load(stream) ?? throw new InvalidDataException($"The drawing for {path} cannot be read.");
        using var bitmap = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using (var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul))) {
            surface.Canvas.Clear(SKColors.Transparent);
            surface.Canvas.Scale(width / picture.CullRect.Width, height / picture.CullRect.Height);
            surface.Canvas.DrawPicture(picture);
            surface.ReadPixels(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes, 0, 0);
        }
        using var pixels = bitmap.PeekPixels();
        using var file = File.Create(path);
        pixels.Encode(file, new SKPngEncoderOptions(SKPngEncoderFilterFlags.None | SKPngEncoderFilterFlags.Up, 9));
    }
}
