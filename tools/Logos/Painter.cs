using System.Text;
using SkiaSharp;
using Svg.Skia;

namespace OrvoFootball.Tools.Logos;

/// <summary>Turns a drawing into a picture.</summary>
static class Painter {
    /// <param name="isMask">Large areas of a few colors: another filter makes the smaller file.</param>
    public static void Save(string text, string path, int width, int height, bool isMask = false) {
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
        var filters = isMask ? SKPngEncoderFilterFlags.None | SKPngEncoderFilterFlags.Up : SKPngEncoderFilterFlags.AllFilters;
        pixels.Encode(file, new SKPngEncoderOptions(filters, 9));
    }
}
