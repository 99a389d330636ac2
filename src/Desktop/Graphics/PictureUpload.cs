using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>
/// Brings painted pixels to the graphics card, with all their smaller copies. Whoever paints beside the window's thread makes the copies there, too: the
/// card would first finish all that was drawn before, and without a card it takes a second for a stadium.
/// </summary>
static class PictureUpload {
    /// <summary>The picture with its smaller copies behind it, where there may be room for them already.</summary>
    internal static Pixel[] WithCopies(Pixel[] pixels, int width, int height) {
        if (pixels.Length == width * height) Array.Resize(ref pixels, Smaller.PixelsOf(width, height));
        Smaller.Fill(pixels, width, height);
        return pixels;
    }

    /// <param name="pixels">With or without the smaller copies behind them.</param>
    internal static Texture2D Make(Pixel[] pixels, int width, int height) {
        if (pixels.Length == width * height) pixels = WithCopies(pixels, width, height);
        return Make(pixels, width, height, Smaller.CopiesOf(width, height), TextureFilter.Trilinear);
    }

    /// <summary>Without smaller copies, for what is always drawn as large as it is.</summary>
    internal static Texture2D MakeAlone(Pixel[] pixels, int width, int height) => Make(pixels, width, height, 1, TextureFilter.Bilinear);

    static unsafe Texture2D Make(Pixel[] pixels, int width, int height, int copies, TextureFilter filter) {
        fixed (Pixel* first = pixels) {
            var texture = Raylib.LoadTextureFromImage(new() {
                Data = first,
                Width = width,
                Height = height,
                Mipmaps = copies,
                Format = PixelFormat.UncompressedR8G8B8A8,
            });
            Raylib.SetTextureFilter(texture, filter);
            return texture;
        }
    }
}
