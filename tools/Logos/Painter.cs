using System.Runtime.InteropServices;
using System.Text;
using SkiaSharp;
using Svg.Skia;

namespace OrvoFootball.Tools.Logos;

/// <summary>Turns drawings (SVG) into pictures (PNG).</summary>
static class Painter {
    /// <param name="isMask">Whether the picture has few colors: another PNG filter then gives a smaller file.</param>
    public static void Save(string text, string path, int width, int height, bool isMask = false) {
        const SKPngEncoderFilterFlags forMasks = SKPngEncoderFilterFlags.None | SKPngEncoderFilterFlags.Up;
        using var bitmap = Draw(text, width, height, SKAlphaType.Unpremul);
        Write(bitmap, path, isMask ? forMasks : SKPngEncoderFilterFlags.AllFilters);
    }

    /// <summary>
    /// Saves a logo that is drawn with a rim of one color. Transparent pixels get that color, too: they mix with the
    /// edge when the logo is scaled down.
    /// </summary>
    /// <param name="softensEdges">Smooths a drawing that has hard edges.</param>
    public static void SaveLogo(string text, string path, int size, SKColor rim, bool softensEdges = false) {
        int drawnSize = softensEdges ? 4 * size : size;
        using var large = Draw(text, drawnSize, drawnSize, SKAlphaType.Premul);
        using var logo = new SKBitmap(size, size, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using (var drawn = large.PeekPixels()) {
            drawn.ScalePixels(logo.PeekPixels(), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }

        var pixels = MemoryMarshal.Cast<byte, uint>(logo.GetPixelSpan());
        uint clear = (uint)(rim.Red | rim.Green << 8 | rim.Blue << 16);
        foreach (ref uint pixel in pixels) {
            if (pixel >> 24 == 0) pixel = clear;
        }
        Write(logo, path, SKPngEncoderFilterFlags.AllFilters);
    }

    static SKBitmap Draw(string text, int width, int height, SKAlphaType alpha) {
        using var svg = new SKSvg();
        using var stream = new MemoryStream(Encoding.UTF8.GetBytes(text));
        using var picture = svg.Load(stream)
            ?? throw new InvalidDataException($"This drawing cannot be read: {text[..Math.Min(text.Length, 200)]}");
        var bitmap = new SKBitmap(width, height, SKColorType.Rgba8888, alpha);
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Clear(SKColors.Transparent);
        surface.Canvas.Scale(width / picture.CullRect.Width, height / picture.CullRect.Height);
        surface.Canvas.DrawPicture(picture);
        surface.ReadPixels(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes, 0, 0);
        return bitmap;
    }

    static void Write(SKBitmap bitmap, string path, SKPngEncoderFilterFlags filters) {
        using var pixels = bitmap.PeekPixels();
        using var file = File.Create(path);
        pixels.Encode(file, new SKPngEncoderOptions(filters, 9));
    }
}
