/*
 * Draws the height map of each side of the coin, which Metal then lights. Draw lays down the disc,
 * rim, beads, word and diamonds that both sides share, lets the emblem from Faces draw on top, and
 * blurs the result into a second bitmap. Later shapes replace the gray beneath them instead of
 * adding to it, so the order of drawing decides the final height. The faces are drawn in parallel,
 * so working state must stay in locals.
 */
using SkiaSharp;

namespace OrvoFootball.Tools.Coin;

/// <summary>Height of the coin's metal, as a drawing in grays. White is the highest.</summary>
static class Relief {
    internal const int Side = 640;
    const float Middle = Side / 2f;

    /// <summary>
    /// The key is both the word on the coin and the name of the picture file.
    /// </summary>
    internal static readonly IReadOnlyDictionary<string, Action<SKCanvas>> Faces =
        new Dictionary<string, Action<SKCanvas>> { ["heads"] = DrawHelmet, ["tails"] = DrawBall };

    internal static SKBitmap Draw(string word, Action<SKCanvas> emblem) {
        var sharp = new SKBitmap(Side, Side, SKColorType.Gray8, SKAlphaType.Opaque);
        using (var canvas = new SKCanvas(sharp)) {
            canvas.Clear(SKColors.Black);
            canvas.DrawCircle(Middle, Middle, 316, FillPaint(0x55));
            // The stroke is centered on its radius, so this ring covers 287 to 313 and stays
            // within the disc of 316.
            canvas.DrawCircle(Middle, Middle, 300, LinePaint(0xFF, 26));
            // 72 beads, one every 5 degrees.
            for (int i = 0; i < 72; i++) {
                var (sin, cos) = MathF.SinCos(i * MathF.PI / 36);
                canvas.DrawCircle(Middle + 268 * cos, Middle + 268 * sin, 6, FillPaint(0xDD));
            }
            WriteAroundRim(canvas, word.ToUpperInvariant());
            DrawDiamonds(canvas);
            // Emblems move, scale or rotate the canvas, and the restore undoes that.
            canvas.Save();
            emblem(canvas);
            canvas.Restore();
        }

        // A minted coin has no sharp edges.
        var soft = new SKBitmap(Side, Side, SKColorType.Gray8, SKAlphaType.Opaque);
        // The blur needs a second bitmap as its target. The caller must dispose the one returned,
        // which Metal.Light does.
        using var onto = new SKCanvas(soft);
        using var blur = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(2.2f, 2.2f) };
        onto.DrawBitmap(sharp, 0, 0, SKSamplingOptions.Default, blur);
        sharp.Dispose();
        return soft;
    }

    /// <summary>
    /// The gray value is the height: 0x55 is read by Metal as a third of the full height.
    /// </summary>
    static SKPaint FillPaint(byte height) => new() { Color = new(height, height, height), IsAntialias = true };
    static SKPaint LinePaint(byte height, float width) => new() {
        Color = new(height, height, height),
        IsAntialias = true,
        IsStroke = true,
        StrokeWidth = width,
        StrokeCap = SKStrokeCap.Round,
        StrokeJoin = SKStrokeJoin.Round
    };

    /// <summary>Writes a word along the upper rim, letter by letter.</summary>
    static void WriteAroundRim(SKCanvas canvas, string word) {
        const float radius = 196, spacing = 8;
        using var stream = typeof(Content).Assembly.GetManifestResourceStream("fonts/Condensed-ExtraBold.ttf")!;
        using var face = SKTypeface.FromStream(stream);
        using var font = new SKFont(face, 58);
        float[] widths = [.. word.Select(letter => font.MeasureText($"{letter}") + spacing)];
        // The last letter's spacing is left out, so that the word is centered. Letters 30 and 40
        // wide take 38 + 48 - 8 = 78, and the first starts at -39.
        float at = -(widths.Sum() - spacing) / 2;
        for (int i = 0; i < word.Length; i++) {
            canvas.Save();
            // Arc length divided by the radius gives the angle to the letter's middle. In that
            // example the middles lie at -24 and 19, so the letters turn by about -0.12 and 0.10
            // radians.
            canvas.RotateRadians((at + (widths[i] - spacing) / 2) / radius, Middle, Middle);
            canvas.DrawText($"{word[i]}", Middle, Middle - radius, SKTextAlign.Center, font, FillPaint(0xFF));
            canvas.Restore();
            at += widths[i];
        }
    }

    static void DrawDiamonds(SKCanvas canvas) {
        for (int i = -2; i <= 2; i++) {
            // Half sizes: the middle diamond is 40 wide and 48 high, the others 26 by 32.
            float high = i == 0 ? 24 : 16;
            float wide = i == 0 ? 20 : 13;
            canvas.Save();
            // A negative angle turns counterclockwise, which moves a shape at the bottom to the
            // right.
            canvas.RotateDegrees(-18 * i, Middle, Middle);
            // Path data needs a plain minus sign and decimal point, which some cultures write
            // differently. The path starts at the top corner, so the diamond's center lies 214
            // below the coin's.
            using var shape = SKPath.ParseSvgPathData(FormattableString.Invariant(
                $"M{Middle} {Middle + 214 - high}l{wide} {high}l{-wide} {high}l{-wide} {-high}Z"));
            canvas.DrawPath(shape, FillPaint(0xEE));
            canvas.Restore();
        }
    }

    static void DrawHelmet(SKCanvas canvas) {
        canvas.Translate(184, 196);
        canvas.Scale(1.02f);
        DrawShape(canvas,
            "M14 150C2 70 54 12 132 10C206 8 256 58 258 128L258 150L196 152C180 154 172 166 172 180L172 206"
                + "C150 226 106 230 70 216C40 206 20 190 14 150Z",
            FillPaint(0xEE));
        DrawShape(canvas, "M176 186L262 196L272 150M190 160L272 164M182 222L254 226L262 196", LinePaint(0xEE, 12));
        // Lower than the shell around it, so it looks like a hole. It has to be drawn after the
        // shell.
        canvas.DrawCircle(118, 166, 14, FillPaint(0x77));
        DrawShape(canvas, "M40 66C80 30 170 18 226 62", LinePaint(0x99, 12));
    }

    static void DrawBall(SKCanvas canvas) {
        // The ball's path is centered on the origin. Moving before rotating makes it turn about
        // the coin's center.
        canvas.Translate(Middle, Middle);
        canvas.RotateDegrees(-32);
        DrawShape(canvas, "M-150 0C-110 -84 110 -84 150 0C110 84 -110 84 -150 0Z", FillPaint(0xEE));
        // The stripes and laces are lower than the ball's 0xEE, so they look like grooves.
        DrawShape(canvas, "M-96 -50Q-78 0 -96 50M96 -50Q78 0 96 50M-52 0H52M-36 -16V16M-12 -16V16M12 -16V16M36 -16V16",
            LinePaint(0x77, 12));
    }

    static void DrawShape(SKCanvas canvas, string path, SKPaint paint) {
        using var shape = SKPath.ParseSvgPathData(path);
        canvas.DrawPath(shape, paint);
    }
}
