using System.Text;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;
using OrvoFootball.Tools.Logos;

// Draws each team's mark in the sizes that the game asks for, and what players choose from for teams of their own. Takes no arguments.
string content = Content.FindFolder(), marks = Path.GetFullPath(Path.Combine(content, "..", "tools", "marks"));
Masks.Make(Path.GetFullPath(Path.Combine(marks, "..", "art")), content);
var teams = File.ReadLines(Path.Combine(marks, "..", "Uniforms", "kits.txt")).Where(line => line.Length > 0 && char.IsDigit(line[0]))
    .Select(line => line.Split(' '));
Parallel.ForEach(teams, team => {
    string folder = Path.Combine(content, "teams", "team_" + team[0]);
    var mark = XDocument.Load(Path.Combine(marks, team[1] + ".svg"));
    foreach (string name in (ReadOnlySpan<string>)["large_logo", "large_logo_no_word_art"]) Draw(mark, 1024, Path.Combine(folder, name + ".png"));
    Draw(mark, 256, Path.Combine(folder, "medium_logo.png"));
    Draw(mark, 128, Path.Combine(folder, "small_logo.png"));
    Simplify(mark);
    Draw(mark, 64, Path.Combine(folder, "tiny_logo.png"));
});

// What is too small to be seen would only blur, and the dark contour must hold the shape together.
static void Simplify(XDocument mark) {
    foreach (var path in mark.Descendants().Where(e => e.Name.LocalName == "path").ToList()) {
        if (path.Attribute("stroke-width") is { Value: "8" } contour) contour.Value = "10";
        if (path.Attribute("stroke") is null && SKPath.ParseSvgPathData(path.Attribute("d")!.Value) is { } shape
            && Math.Min(shape.Bounds.Width, shape.Bounds.Height) < 10) path.Remove();
    }
}

static void Draw(XDocument mark, int size, string path) {
    using var svg = new SKSvg();
    using var text = new MemoryStream(Encoding.UTF8.GetBytes(mark.ToString()));
    using var picture = svg.Load(text) ?? throw new InvalidDataException($"A mark for {path} cannot be read.");
    using var bitmap = new SKBitmap(size, size, SKColorType.Rgba8888, SKAlphaType.Unpremul);
    using (var surface = SKSurface.Create(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul))) {
        surface.Canvas.Clear(SKColors.Transparent);
        surface.Canvas.Scale(size / 256f);
        surface.Canvas.DrawPicture(picture);
        surface.ReadPixels(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes, 0, 0);
    }
    using var pixels = bitmap.PeekPixels();
    using var file = File.Create(path);
    pixels.Encode(file, new SKPngEncoderOptions(SKPngEncoderFilterFlags.AllFilters, 9));
}
