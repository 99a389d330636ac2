using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>Dresses men in the uniforms of the built-in teams.</summary>
/// <param name="scale">2 makes textures of double size.</param>
/// <param name="hasFolds">Folds are painted on, for all that is not drawn in the finest way.</param>
sealed class Wardrobe(Content content, int scale = 1, bool hasFolds = true) {
    readonly JerseyNumbers numbers = new(scale);

    /// <summary>A team's uniform by its name, "HOME" or "AWAY", with a number on it.</summary>
    internal Outfit Dress(int team, string name, int number) {
        var bundle = content.Open($"teamuniforms/team_{team}") ?? throw new InvalidOperationException($"Team {team} has no uniforms.");
        var uniform = bundle.LoadAll<string>().Select(text => UniformConfig.FromText(text, (_, _) => true)).First(u => u?.UniformSetName == name)!;
        Picture Piece(string piece) => bundle.Load<Picture>(piece) ?? throw new InvalidOperationException($"Team {team} has no {piece}.");
        Picture helmet = Piece("helmets_" + uniform.HelmetName), jersey = Piece("jerseys_" + uniform.JerseyName), pants = Piece("pants_" + uniform.PantName);
        var numbered = numbers.Paint(jersey, number, uniform.GetNumberFillColor(), uniform.JerseyHasNumberOuterOutline() ? uniform.GetNumberOuterOutlineColor() : uniform.GetNumberFillColor());
        var outfit = new Outfit { Texture = Upload(UniformAtlas.Make(numbered, pants, helmet, scale, hasFolds), scale) };
        outfit.Match(helmet, jersey, pants);
        return outfit;
    }

    static unsafe Texture2D Upload(Pixel[] pixels, int scale) {
        fixed (Pixel* first = pixels) {
            var texture = Raylib.LoadTextureFromImage(new() { Data = first, Width = UniformAtlas.Width * scale, Height = UniformAtlas.Height * scale, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
            Raylib.GenTextureMipmaps(ref texture);
            Raylib.SetTextureFilter(texture, TextureFilter.Trilinear);
            return texture;
        }
    }
}
