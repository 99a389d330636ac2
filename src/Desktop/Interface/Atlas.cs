using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>A mask's place in the atlas, and its offset from the point at which it is drawn.</summary>
readonly record struct Spot(int X, int Y, int Width, int Height, int Left, int Top);

/// <summary>A letter, an icon or a rounded plate at one size. The kind decides what the other fields mean.</summary>
readonly record struct ShapeKey(object Kind, char Sign, float Width, float Height = 0, float Part = 0);

/// <summary>
/// All letters and shapes in one texture, so that a whole screen is drawn in one go. Each is made when it is first
/// shown, at just its size.
/// </summary>
sealed class Atlas : IDisposable {
    internal const int Side = 2048;
    /// <summary>Pixels between two masks, so that none bleeds into the next.</summary>
    const int Gap = 1;
    internal const int ShadowSide = 64;

    readonly Texture2D texture;
    readonly Dictionary<ShapeKey, Spot> spots = [];
    int nextX, nextY, rowHeight;
    bool isStretched;

    internal Atlas() {
        texture = Load(new byte[2 * Side * Side], Side);
        var corner = new byte[2 * ShadowSide * ShadowSide];
        for (int i = 0; i < corner.Length; i += 2) {
            corner[i] = 255;
            float darkness = 255 * ShadowDarkness(i / 2 % ShadowSide) * ShadowDarkness(i / 2 / ShadowSide);
            corner[i + 1] = (byte)(darkness + 0.5f);
        }
        Shadow = Load(corner, ShadowSide);
        Raylib.SetTextureFilter(Shadow, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(Shadow, TextureWrap.Clamp);
        Clear();
    }

    static unsafe Texture2D Load(byte[] pixels, int side) {
        fixed (byte* first = pixels) {
            var image = new Image {
                Data = first,
                Width = side,
                Height = side,
                Mipmaps = 1,
                Format = PixelFormat.UncompressedGrayAlpha
            };
            return Raylib.LoadTextureFromImage(image);
        }
    }

    internal uint Id => texture.Id;
    /// <summary>
    /// Whether the next shapes are drawn at another size than their masks. Only then is the texture filtered, which
    /// makes all drawing 50% slower.
    /// </summary>
    internal bool IsStretched {
        set {
            if (isStretched == value) return;
            isStretched = value;
            Rlgl.DrawRenderBatchActive();
            Raylib.SetTextureFilter(texture, value ? TextureFilter.Bilinear : TextureFilter.Point);
        }
    }
    /// <summary>A point where the atlas is solid, for drawing plain areas.</summary>
    internal static Vector2 Solid => new Vector2(2, 2) / Side;
    /// <summary>
    /// One corner of a shadow, clear at its upper left and full at its lower right. It makes shadows of any size.
    /// </summary>
    internal Texture2D Shadow { get; }

    /// <summary>
    /// Empties the atlas when it is nearly full. Only between frames: shapes that wait to be drawn still need it.
    /// </summary>
    internal void BeginFrame() {
        if (nextY > Side * 3 / 4) Clear();
        IsStretched = false;
    }

    void Clear() {
        spots.Clear();
        nextX = 0;
        nextY = 0;
        rowHeight = 0;
        Put(4, 4, Enumerable.Repeat((byte)255, 16).ToArray());
    }

    /// <summary>
    /// Darkness of a shadow from its edge inward: close to the integral of a bell curve, and flat at both ends.
    /// </summary>
    static float ShadowDarkness(int at) {
        float t = at / (ShadowSide - 1f);
        return t * t * t * (t * (6 * t - 15) + 10);
    }

    internal bool Has(in ShapeKey key, out Spot spot) => spots.TryGetValue(key, out spot);

    internal Spot Add(in ShapeKey key, Mask mask) {
        if (Put(mask.Width, mask.Height, mask.Coverage) is not var (left, top)) return default;
        return spots[key] = new(left, top, mask.Width, mask.Height, mask.Left, mask.Top);
    }

    (int X, int Y)? Put(int width, int height, byte[] coverage) {
        // An empty line to the right and below erases what lay there before.
        int wide = width + Gap;
        int high = height + Gap;
        if (nextX + wide > Side) {
            nextX = 0;
            nextY += rowHeight;
            rowHeight = 0;
        }
        // The mask is missing for this frame; the next one begins with an empty atlas.
        if (wide > Side || nextY + high > Side) return null;
        var pixels = new byte[2 * wide * high];
        for (int i = 0; i < pixels.Length; i += 2) pixels[i] = 255;
        for (int i = 0; i < coverage.Length; i++) pixels[2 * (i / width * wide + i % width) + 1] = coverage[i];
        Raylib.UpdateTextureRec(texture, new(nextX, nextY, wide, high), pixels);
        var place = (nextX, nextY);
        nextX += wide;
        rowHeight = Math.Max(rowHeight, high);
        return place;
    }

    public void Dispose() {
        Raylib.UnloadTexture(texture);
        Raylib.UnloadTexture(Shadow);
    }
}
