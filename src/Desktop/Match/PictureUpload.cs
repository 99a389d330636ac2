using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>Brings painted pixels to the graphics card, with all their smaller copies.</summary>
static class PictureUpload {
    internal static unsafe Texture2D Make(Pixel[] pixels, int width, int height) {
        fixed (Pixel* first = pixels) {
            var texture = Raylib.LoadTextureFromImage(
                new() { Data = first, Width = width, Height = height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
            Raylib.GenTextureMipmaps(ref texture);
            Raylib.SetTextureFilter(texture, TextureFilter.Trilinear);
            return texture;
        }
    }

    /// <summary>The same for a picture behind which its smaller copies lie already: the graphics card would first finish all that was drawn before.</summary>
    internal static unsafe Texture2D MakeWithCopies(Pixel[] sheets, int width, int height) {
        fixed (Pixel* first = sheets) {
            var texture = Raylib.LoadTextureFromImage(new() {
                Data = first, Width = width, Height = height, Mipmaps = Smaller.CopiesOf(width, height), Format = PixelFormat.UncompressedR8G8B8A8,
            });
            Raylib.SetTextureFilter(texture, TextureFilter.Trilinear);
            return texture;
        }
    }
}
