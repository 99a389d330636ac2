using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>
/// Brings painted pixels to the graphics card, with all their mipmaps. If they were painted on another thread, the
/// mipmaps should be made there, too: the card would first finish everything drawn so far, which can take a second.
/// </summary>
static class PictureUpload {
    /// <summary>Returns the picture with its mipmaps behind it. The array may have room for them already.</summary>
    internal static Pixel[] WithMipmaps(Pixel[] pixels, int width, int height) {
        if (pixels.Length == width * height) {
            var alone = pixels;
            pixels = LargeMemory.NewArray<Pixel>(Mipmaps.PixelsOf(width, height));
            alone.CopyTo(pixels, 0);
        }
        Mipmaps.Fill(pixels, width, height);
        return pixels;
    }

    /// <param name="pixels">With or without the mipmaps behind them.</param>
    internal static Texture2D Make(Pixel[] pixels, int width, int height) {
        if (pixels.Length == width * height) pixels = WithMipmaps(pixels, width, height);
        return Make(pixels, width, height, Mipmaps.CountOf(width, height), TextureFilter.Trilinear);
    }

    /// <summary>Makes a texture without mipmaps, for a picture that is always drawn at its own size.</summary>
    internal static Texture2D MakeWithoutMipmaps(Pixel[] pixels, int width, int height) =>
        Make(pixels, width, height, count: 1, TextureFilter.Bilinear);

    // OpenGL's constants that the drawing library does not define.
    const uint Target2D = 0x0DE1, MaxLevel = 0x813D, Rgba8 = 0x8058, Rgba = 0x1908, Bytes = 0x1401;

    /// <summary>Addresses of OpenGL's commands, found once after the window has been opened.</summary>
    static class Commands {
        internal static readonly nint Create = OpenGL.Find("glGenTextures"),
            SetParameter = OpenGL.Find("glTexParameteri"),
            Upload = OpenGL.Find("glTexImage2D");
    }

    /// <summary>Makes a texture to draw into, with room for its mipmaps. At first its contents are random.</summary>
    internal static Texture2D MakeEmpty(int width, int height) =>
        Make([], width, height, Mipmaps.CountOf(width, height), TextureFilter.Trilinear);

    /// <param name="count">Number of mipmaps, counting the picture itself.</param>
    static unsafe Texture2D Make(Pixel[] pixels, int width, int height, int count, TextureFilter filter) {
        uint id;
        int pixelCount = count > 1 ? Mipmaps.PixelsOf(width, height) : width * height;
        DriverMemory.MakeRoomFor(pixelCount * 4L);
        ((delegate* unmanaged<int, uint*, void>)Commands.Create)(1, &id);
        Rlgl.EnableTexture(id);
        // When told how many mipmaps will come, the driver makes room for all at once. Otherwise it begins with the
        // picture alone, and moves it when the first mipmap comes.
        ((delegate* unmanaged<uint, uint, int, void>)Commands.SetParameter)(Target2D, MaxLevel, count - 1);
        var upload = (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)Commands.Upload;
        fixed (Pixel* first = pixels) {
            var from = first;
            for (int level = 0, wide = width, high = height; level < count; level++) {
                upload(Target2D, level, (int)Rgba8, wide, high, 0, Rgba, Bytes, from);
                if (from is not null) from += wide * high;
                wide = Math.Max(1, wide / 2);
                high = Math.Max(1, high / 2);
            }
        }
        Rlgl.DisableTexture();
        var texture = new Texture2D {
            Id = id,
            Width = width,
            Height = height,
            Mipmaps = count,
            Format = PixelFormat.UncompressedR8G8B8A8
        };
        Raylib.SetTextureFilter(texture, filter);
        return texture;
    }
}
