using OrvoFootball.Engine;
using Raylib_cs;
using Color = OrvoFootball.Engine.Color;

namespace OrvoFootball.Desktop;

/// <summary>The pictures of the game as textures, as long as they are shown.</summary>
sealed class Pictures : IDisposable {
    const int FramesKept = 600;

    sealed class Held { internal Texture2D Texture; internal int Version; internal long LastShown; }

    readonly Dictionary<Picture, Held> held = [];
    long frame;

    Texture2D Get(Picture picture) {
        if (!held.TryGetValue(picture, out var found)) held[picture] = found = new() { Texture = Load(picture), Version = picture.Version };
        else if (found.Version != picture.Version) {
            Raylib.UnloadTexture(found.Texture);
            (found.Texture, found.Version) = (Load(picture), picture.Version);
        }
        found.LastShown = frame;
        return found.Texture;
    }

    internal void Draw(Element element, Picture picture, Color color, Matrix3x2 placed) {
        var texture = Get(picture);
        Vector2 size = element.Size, shape = new(texture.Width, texture.Height), from = Vector2.Zero, to = size, first = Vector2.Zero, last = shape;
        if (element.Fit != PictureFit.Stretch) {
            Vector2 ratio = size / shape, part = shape * (element.Fit == PictureFit.Whole ? Math.Min(ratio.X, ratio.Y) : Math.Max(ratio.X, ratio.Y));
            if (element.Fit == PictureFit.Whole) (from, to) = ((size - part) / 2, (size + part) / 2);
            else (first, last) = ((part - size) / 2 / part * shape, (part + size) / 2 / part * shape);
        }
        (to.X, last.X) = (from.X + (to.X - from.X) * element.Fill, first.X + (last.X - first.X) * element.Fill);
        Vector2 At(float x, float y) => Vector2.Transform(new(x, y), placed);
        Brush.Picture(texture, At(from.X, from.Y), At(from.X, to.Y), At(to.X, to.Y), At(to.X, from.Y), first, last, color);
    }

    internal void EndFrame() {
        if (++frame % 60 != 0) return;
        foreach (var (picture, old) in held) {
            if (old.LastShown > frame - FramesKept) continue;
            Raylib.UnloadTexture(old.Texture);
            held.Remove(picture);
        }
    }

    static unsafe Texture2D Load(Picture picture) {
        int width = picture.Width, height = picture.Height;
        var upright = new Pixel[width * height];
        for (int row = 0; row < height; row++) Array.Copy(picture.Pixels, row * width, upright, (height - 1 - row) * width, width);
        fixed (Pixel* pixels = upright) {
            var texture = Raylib.LoadTextureFromImage(new Image { Data = pixels, Width = width, Height = height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
            Raylib.GenTextureMipmaps(ref texture);
            Raylib.SetTextureFilter(texture, TextureFilter.Trilinear);
            Raylib.SetTextureWrap(texture, TextureWrap.Clamp);
            return texture;
        }
    }

    public void Dispose() {
        foreach (var old in held.Values) Raylib.UnloadTexture(old.Texture);
        held.Clear();
    }
}
