using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>Keeps the outfits of players as their uniforms say, and makes those anew that have changed.</summary>
/// <param name="scale">2 makes textures of double size.</param>
/// <param name="hasFolds">Folds are painted on, for all that is not drawn in the finest way.</param>
sealed class Wardrobe(int scale = 1, bool hasFolds = true) : IDisposable {
    /// <summary>All that a texture is made of.</summary>
    readonly record struct Cloth(Picture? Jersey, Picture? Trousers, Picture? Helmet, int Changes, UniformConfig? Numbers, int Number) {
        internal static Cloth Of(UniformManager worn) {
            Picture? jersey = worn.upperBodyRenderer.Shared().mainTexture, trousers = worn.lowerBodyRenderer.Shared().mainTexture, helmet = worn.helmetRenderer.Shared(1).mainTexture;
            return new(jersey, trousers, helmet, (jersey?.Version ?? 0) + (trousers?.Version ?? 0) + (helmet?.Version ?? 0), worn.numberConfig, worn.jerseyNumber);
        }
    }

    static readonly Picture White = new(1, 1, () => [new(235, 235, 235)]);

    readonly JerseyNumbers numbers = new(scale);
    readonly Dictionary<UniformManager, (Cloth Cloth, Outfit Outfit)> outfits = [];

    internal Outfit Of(UniformManager worn) {
        var cloth = Cloth.Of(worn);
        if (!outfits.TryGetValue(worn, out var known) || known.Cloth != cloth) {
            known.Outfit?.Dispose();
            ClearOut();
            outfits[worn] = known = (cloth, Sew(cloth));
        }
        known.Outfit.Follow(worn);
        return known.Outfit;
    }

    /// <summary>Throws away the clothes of players whose match is over.</summary>
    void ClearOut() {
        foreach (var (worn, (_, outfit)) in outfits) {
            if (!worn.IsDestroyed) continue;
            outfit.Dispose();
            outfits.Remove(worn);
        }
    }

    Outfit Sew(in Cloth cloth) {
        Picture jersey = cloth.Jersey ?? White, trousers = cloth.Trousers ?? White, helmet = cloth.Helmet ?? White;
        var finished = cloth.Numbers is { } config
            ? numbers.Paint(jersey, cloth.Number, config.GetNumberFillColor(), config.JerseyHasNumberOuterOutline() ? config.GetNumberOuterOutlineColor() : config.GetNumberFillColor())
            : jersey;
        return new(Upload(UniformAtlas.Make(finished, trousers, helmet, scale, hasFolds)), jersey, trousers, helmet);
    }

    unsafe Texture2D Upload(Pixel[] pixels) {
        fixed (Pixel* first = pixels) {
            var texture = Raylib.LoadTextureFromImage(new() { Data = first, Width = UniformAtlas.Width * scale, Height = UniformAtlas.Height * scale, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
            Raylib.GenTextureMipmaps(ref texture);
            Raylib.SetTextureFilter(texture, TextureFilter.Trilinear);
            return texture;
        }
    }

    public void Dispose() {
        foreach (var (_, outfit) in outfits.Values) outfit.Dispose();
    }
}
