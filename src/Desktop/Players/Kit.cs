using System.Collections.Concurrent;
using OrvoFootball.Engine;
using Raylib_cs;
using Color = OrvoFootball.Engine.Color;

namespace OrvoFootball.Desktop;

/// <summary>
/// A whole team's clothes: one texture for all its men, painted on another thread, and colors for all other pieces.
/// </summary>
sealed class Kit : IDisposable {
    /// <summary>Everything that a kit's texture is made from.</summary>
    internal readonly record struct Cloth(Picture? Jersey, Picture? Pants, Picture? Helmet, int Changes,
        UniformConfig? Numbers) {
        internal static Cloth Of(UniformManager worn) {
            Picture? jersey = worn.upperBodyRenderer.Shared().mainTexture;
            Picture? pants = worn.lowerBodyRenderer.Shared().mainTexture;
            Picture? helmet = worn.helmetRenderer.Shared(1).mainTexture;
            int changes = (jersey?.Version ?? 0) + (pants?.Version ?? 0) + (helmet?.Version ?? 0);
            return new(jersey, pants, helmet, changes, worn.numberConfig);
        }
    }

    readonly record struct Made(Pixel[] Pixels, Color Glove, Color Shoe, Color Bars, Color Shirt, Color Leg);

    static readonly Picture WhitePicture = new(1, 1, () => [new(235, 235, 235)]);

    readonly int scale;
    readonly ConcurrentBag<Pixel[]>? spareArrays;
    Task<Made> sewing;
    Texture2D texture;

    /// <param name="spareArrays">
    /// Pixel arrays of earlier kits with the same scale, of which this kit borrows one. Null if it makes its own.
    /// </param>
    internal Kit(Cloth cloth, int scale, bool hasFolds, ConcurrentBag<Pixel[]>? spareArrays) {
        this.scale = scale;
        this.spareArrays = spareArrays;
        IReadOnlyList<Picture> digits = [];
        if (cloth.Numbers is { } numbers) {
            NumberFill = numbers.GetNumberFillColor();
            NumberOuterEdge = numbers.JerseyHasNumberOuterOutline() ? numbers.GetNumberOuterOutlineColor() : null;
            NumberEdge = numbers.JerseyHasNumberInnerOutline()
                ? numbers.GetNumberInnerOutlineColor()
                : NumberOuterEdge ?? NumberFill;
            HasNumbers = true;
            digits = UniformWriter.LoadTextures(numbers.GetNumberFontType());
        }
        sewing = Task.Run(() => Sew(cloth, digits, hasFolds));
    }

    /// <summary>False while the uniform's texture is still being painted.</summary>
    internal bool IsReady => sewing.IsCompleted;
    internal bool HasNumbers { get; }
    internal Color NumberFill { get; }
    internal Color NumberEdge { get; }
    internal Color? NumberOuterEdge { get; }
    // The colors of gloves, shoes and face mask are chosen to match the cloth.
    internal Color Glove => sewing.Result.Glove;
    internal Color Shoe => sewing.Result.Shoe;
    internal Color Bars => sewing.Result.Bars;
    /// <summary>Color of the jersey as seen from afar.</summary>
    internal Color Shirt => sewing.Result.Shirt;
    /// <summary>Color of the pants as seen from afar.</summary>
    internal Color Leg => sewing.Result.Leg;

    /// <summary>Waits for the texture if it is still being painted.</summary>
    internal Texture2D Texture {
        get {
            if (texture.Id == 0) {
                var made = sewing.Result;
                texture = PictureUpload.Make(made.Pixels, UniformAtlas.Width * scale, UniformAtlas.Height * scale);
                spareArrays?.Add(made.Pixels);
                // From now on only the colors are needed.
                sewing = Task.FromResult(made with { Pixels = [] });
            }
            return texture;
        }
    }

    Made Sew(in Cloth cloth, IReadOnlyList<Picture> digits, bool hasFolds) {
        Picture jersey = PictureOrWhite(cloth.Jersey);
        Picture pants = PictureOrWhite(cloth.Pants);
        Picture helmet = PictureOrWhite(cloth.Helmet);
        int width = UniformAtlas.Width * scale;
        int height = UniformAtlas.Height * scale;
        if (spareArrays?.TryTake(out var pixels) is not true) pixels = new Pixel[Mipmaps.PixelsOf(width, height)];
        byte[] numbers = JerseyNumbers.Of(digits, scale,
            hasOuter: cloth.Numbers?.JerseyHasNumberOuterOutline() ?? false,
            hasInner: cloth.Numbers?.JerseyHasNumberInnerOutline() ?? false);
        UniformAtlas.Paint(pixels, jersey, pants, helmet, numbers, scale, hasFolds);
        Mipmaps.Fill(pixels, width, height);

        // Gloves take the color of the pants or the belt. Shoes and face mask are light or dark, to go with the rest.
        Color shirt = ColorAt(jersey, 0.02f, 0.02f);
        Color belt = ColorAt(pants, 0.02f, 0.97f);
        Color leg = ColorAt(pants, 0.02f, 0.7f);
        Color shell = ColorAt(helmet, 0.98f, 0.02f);
        bool hasLightLegs = Brightness(leg) > 0.5f;
        bool hasDarkBars = Brightness(shell) > 0.2f && hasLightLegs;
        return new(pixels,
            Glove: Brightness(shirt) > 0.6f ? leg : belt,
            Shoe: hasLightLegs ? Color.FromBytes(240, 238, 230) : Color.FromBytes(30, 32, 36),
            Bars: hasDarkBars ? Color.FromBytes(52, 52, 58) : Color.FromBytes(190, 194, 200),
            shirt, leg);
    }

    /// <summary>
    /// White if the piece is missing, or if its picture is fully transparent, as when its file cannot be read.
    /// </summary>
    static Picture PictureOrWhite(Picture? piece) =>
        piece is not null && Array.Exists(piece.Pixels, pixel => pixel.A > 0) ? piece : WhitePicture;

    static Color ColorAt(Picture picture, float x, float y) {
        var pixel = picture.Pixels[(int)(y * picture.Height) * picture.Width + (int)(x * picture.Width)];
        return Color.FromBytes(pixel.R, pixel.G, pixel.B);
    }
    static float Brightness(Color color) => 0.3f * color.R + 0.6f * color.G + 0.1f * color.B;

    public void Dispose() {
        if (texture.Id != 0) Raylib.UnloadTexture(texture);
        else if (sewing.IsCompletedSuccessfully) spareArrays?.Add(sewing.Result.Pixels);
    }
}
