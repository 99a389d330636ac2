using System.Runtime.InteropServices;
using SkiaSharp;

namespace OrvoFootball.Tools.Uniforms;

/// <summary>
/// Paints the pieces of custom uniforms: masks in red, green, blue and white, which the game fills with a team's
/// colors. Their edges are hard, since a mixed pixel would get a wrong color: so they are drawn twice as large.
/// </summary>
static class Pieces {
    const int Size = 1024;

    public static void Make(string table, string content) {
        var pieces = new List<(string Name, Dictionary<string, char> Backgrounds, List<Band> Bands)>();
        foreach (string line in File.ReadLines(table)) {
            if (line.StartsWith('#') || line.Trim() == "") continue;
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (!line.StartsWith(' ')) pieces.Add((line.Trim(), [], []));
            else if (words is [var part, [var color]]) pieces[^1].Backgrounds[part] = color;
            else pieces[^1].Bands.AddRange(line.Split(';').Select(Band.Read));
        }
        foreach (string kind in (ReadOnlySpan<string>)["helmets", "jerseys", "pants"])
            Directory.CreateDirectory(Path.Combine(content, "custom_" + kind));
        Parallel.ForEach(pieces, piece => {
            var (kind, cut) = piece.Name[0] switch {
                'H' => ("helmets", (Func<float, float, (Spot, Spot?)>)Cut.WholeHelmet),
                'J' => ("jerseys", Cut.Jersey),
                _ => ("pants", Cut.Pants),
            };
            char BackgroundOf(string name) => piece.Backgrounds.GetValueOrDefault(name, 'R');
            char BackgroundAt(float y) => kind switch {
                "helmets" => BackgroundOf("helmet"),
                "jerseys" => BackgroundOf("jersey"),
                _ when y < 200 => BackgroundOf("sock"),
                _ when y < 489 => BackgroundOf("pants"),
                _ => 'W',
            };
            Save(Path.Combine(content, "custom_" + kind, piece.Name + ".png"), Size, Size, (column, row) => {
                float x = (column + 0.5f) * 512 / Size;
                float y = 512 - (row + 0.5f) * 512 / Size;
                var (spot, other) = cut(x, y);
                int band = Cut.Band(piece.Bands, spot, other);
                return Ink(band >= 0 ? piece.Bands[band].Color : BackgroundAt(y));
            });
        });
    }

    /// <summary>
    /// Mask color for a letter in the table. B and G are swapped: B is green (second color), G is blue (third).
    /// </summary>
    static Pixel Ink(char color) => color switch {
        'R' => new(255, 0, 0),
        'B' => new(0, 255, 0),
        'G' => new(0, 0, 255),
        'W' => new(255, 255, 255),
        _ => throw new InvalidDataException($"'{color}' is no color of a piece"),
    };

    /// <summary>Writes a picture with a few plain colors. Row 0 is the top one.</summary>
    internal static void Save(string path, int width, int height, Func<int, int, Pixel> at) {
        var pixels = new Pixel[width * height];
        for (int i = 0; i < pixels.Length; i++) pixels[i] = at(i % width, i / width);
        using var picture = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        MemoryMarshal.AsBytes(pixels.AsSpan()).CopyTo(picture.GetPixelSpan());
        using var pixmap = picture.PeekPixels();
        using var file = File.Create(path);
        pixmap.Encode(file, new SKPngEncoderOptions(SKPngEncoderFilterFlags.None | SKPngEncoderFilterFlags.Up, 9));
    }
}
