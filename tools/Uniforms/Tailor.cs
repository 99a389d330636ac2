/*
 * Turns one kit into two uniforms, HOME and AWAY, each with three pictures and a text file that
 * names them. The public Make picks the cloth colors, and the private one paints, saves and
 * describes a uniform. Paint asks a function of Cut where each sample lies and Cut.Band which band
 * covers it, and falls back to the background where none does. The helmet gets its marks between
 * painting and saving. The fields are only read after construction.
 */
using System.Runtime.InteropServices;
using SkiaSharp;
using Svg.Skia;

namespace OrvoFootball.Tools.Uniforms;

/// <summary>
/// Paints a team's helmets, jerseys and pants, and writes the files that go with them. A picture is the cloth laid
/// flat, 512 by 512, counted from the lower left. The models of the players use the same layout.
/// </summary>
sealed class Tailor(Kit kit, string marks, int scale) {
    const int Samples = 3;
    static readonly Vector3 Buckle = new(0.62f, 0.63f, 0.66f);
    readonly Palette palette = new(kit);

    public void Make(string folder) {
        Directory.CreateDirectory(folder);
        Make(folder, "HOME", ColorOf("jersey", kit.Primary), ColorOf("pants", palette.Light),
            ColorOf("helmet", kit.Primary * 0.86f), 1);
        // Away pants repeat the primary color only if it stands out from the light jersey;
        // otherwise they are dark.
        var pants = Palette.Contrast(kit.Primary, palette.Light) > 1.8f ? kit.Primary : palette.Dark;
        Make(folder, "AWAY", palette.Light, pants, ColorOf("helmet", kit.Primary * 0.86f), 2);
    }

    Vector3 ColorOf(string piece, Vector3 usual) =>
        kit.OwnColors.TryGetValue(piece, out char color) ? palette[color, usual] : usual;

    /// <summary>
    /// The lowercase name ends the picture files and is also the value of HELMET_NAME, JERSEY_NAME
    /// and PANT_NAME, so both must change together.
    /// </summary>
    void Make(string folder, string name, Vector3 jersey, Vector3 pants, Vector3 helmet, int order) {
        string piece = name.ToLowerInvariant();
        Save(Path.Combine(folder, $"jerseys_{piece}.png"), Paint(jersey, (_, _) => jersey, Cut.Jersey));
        Save(Path.Combine(folder, $"pants_{piece}.png"), Paint(pants, ColorOfPants, Cut.Pants));
        using var shell = Paint(helmet, (_, _) => helmet, Cut.Helmet);
        PasteMarks(shell);
        Save(Path.Combine(folder, $"helmets_{piece}.png"), shell);

        bool isHome = name == "HOME";
        var fill = isHome ? palette.Light : kit.Primary;
        if (isHome && kit.OwnColors.TryGetValue("number", out char color)) fill = palette[color, jersey];
        // From far away, a number is readable only with a strong color or a dark edge.
        var edge = palette.Dark;
        var trim = palette.Visible('S', jersey);
        // Only a light or dark enough contrast between number and away jersey allows a colored
        // edge, and one equal to the fill would not show as an edge.
        if (!isHome && Palette.Contrast(fill, jersey) > 8 && trim != fill) edge = trim;
        File.WriteAllText(Path.Combine(folder, $"{order}_{piece}.txt"), string.Join('\n',
            $"UNIFORM_NAME={name}",
            $"HELMET_NAME={piece}",
            $"JERSEY_NAME={piece}",
            $"PANT_NAME={piece}",
            $"NUMBER_FONT_INDEX={(int)kit.Font}",
            $"NUMBER_FILL_COLOR={Text(fill)}",
            $"NUMBER_OUTLINE1_COLOR={Text(edge)}",
            "NUMBER_OUTLINE2_COLOR=N",
            $"LETTER_FONT_INDEX={(kit.Font == FontType.Block ? 1 : 0)}",
            $"LETTER_FILL_COLOR={Text(fill)}",
            $"LETTER_OUTLINE_COLOR={Text(edge)}",
            $"VISOR_COLOR={Text(new(0.08f, 0.1f, 0.13f))}",
            $"ARM_SLEEVE_COLOR={Text(isHome ? kit.Primary : palette.Light)}",
            $"ARM_BAND_COLOR={Text(isHome ? palette.Light : kit.Primary)}",
            "HAS_SLEEVE_NUMBERS=N",
            "HAS_SHOULDER_NUMBERS=N",
            "HELMET_TYPE=N",
            "LOGO_ON_HELMET=N"));

        // Counted from below: socks, pants, then a dark strip with two buckle pieces, at x 210 to
        // 223 and 289 to 302. The limit of 200 goes with the sock color in Paint.
        Vector3 ColorOfPants(float x, float y) {
            if (y < 200) return kit.Primary;
            if (y < 489) return pants;
            bool isBuckle = y is > 490.5f and < 498.5f && MathF.Abs(x - 256) is > 33 and < 46;
            return isBuckle ? Buckle : palette.Dark;
        }

        static string Text(Vector3 c) => FormattableString.Invariant($"{c.X * 255:0}, {c.Y * 255:0}, {c.Z * 255:0}");
    }

    /// <summary>Paints a picture. Each pixel is the mean of several samples, for soft edges.</summary>
    SKBitmap Paint(Vector3 cloth, Func<float, float, Vector3> background, Func<float, float, (Spot, Spot?)> spots) {
        int size = 512 * scale;
        var picture = new SKBitmap(size, size, SKColorType.Rgba8888, SKAlphaType.Opaque);
        var pixels = new Pixel[size * size];
        // Worked out once per picture, in the order of kit.Bands, because Cut.Band returns an
        // index into that list. Sock bands must show against the primary color, which lies behind
        // them, not against the pants.
        Vector3[] colors = [.. kit.Bands.Select(band => palette.Visible(band.Color,
            band.Place == Place.Sock ? kit.Primary : cloth))];
        for (int i = 0; i < pixels.Length; i++) {
            var sum = Vector3.Zero;
            for (int sample = 0; sample < Samples * Samples; sample++) {
                // Samples sit in the middle of a 3 by 3 grid's cells: at scale 1, the first pixel
                // is sampled at x 0.17, 0.5 and 0.83. Rows run downward but y upward, hence 512
                // minus the row.
                float x = (i % size + (sample % Samples + 0.5f) / Samples) / scale;
                float y = 512 - (i / size + (sample / Samples + 0.5f) / Samples) / scale;
                var (spot, other) = spots(x, y);
                int band = Cut.Band(kit.Bands, spot, other);
                sum += band < 0 ? background(x, y) : colors[band];
            }
            // The cast cuts off decimals, so the added half makes it round: a mean of 0.5 gives
            // 127.5 + 0.5 = 128.
            sum = sum * 255 / (Samples * Samples) + new Vector3(0.5f);
            pixels[i] = new((byte)sum.X, (byte)sum.Y, (byte)sum.Z);
        }
        // Counts on a Pixel being four bytes in the order of Rgba8888.
        MemoryMarshal.AsBytes(pixels.AsSpan()).CopyTo(picture.GetPixelSpan());
        return picture;
    }

    /// <summary>Pastes the logo upright on both sides, facing forward, above the dark ear hole.</summary>
    void PasteMarks(SKBitmap helmet) {
        using var svg = new SKSvg();
        using var picture = svg.Load(Path.Combine(marks, kit.Mark + ".svg"))
            ?? throw new InvalidDataException($"The mark {kit.Mark} cannot be read.");
        using var canvas = new SKCanvas(helmet);
        using var hole = new SKPaint { Color = new(14, 14, 18), IsAntialias = true };
        // From here on, coordinates are those of the 512 layout, whatever the scale.
        canvas.Scale(scale);
        foreach (var (x, y, side) in Cut.Marks) {
            canvas.Save();
            canvas.Translate(x, 512 - y);
            canvas.RotateDegrees(20 * side);
            // Drawn before the mark, which therefore covers it where they overlap.
            canvas.DrawCircle(-2 * side, 62, 4.5f, hole);
            // A negative side mirrors the mark. The picture is first moved by -128, so that its
            // point (128, 128) becomes the center, then shrunk from 256 units to 92.
            canvas.Scale(side * 92 / 256f, 92 / 256f);
            canvas.Translate(-128, -128);
            canvas.DrawPicture(picture);
            canvas.Restore();
        }
    }

    /// <summary>
    /// Replaces an existing file. The folder must exist, which the public Make sees to first.
    /// </summary>
    static void Save(string path, SKBitmap picture) {
        using var pixmap = picture.PeekPixels();
        using var file = File.Create(path);
        pixmap.Encode(file, new SKPngEncoderOptions(SKPngEncoderFilterFlags.AllFilters, 9));
    }
}
