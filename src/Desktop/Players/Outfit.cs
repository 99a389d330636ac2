using Raylib_cs;
using Color = OrvoFootball.Engine.Color;

namespace OrvoFootball.Desktop;

/// <summary>One man's clothes: his team's kit, and what only he has, such as his number, skin and sleeves.</summary>
sealed class Outfit {
    /// <summary>Where the shader finds the man's face and number, behind the colors of the pieces.</summary>
    const int FaceIndex = 14, NumberIndex = 15;

    readonly Vector4[] pieces = new Vector4[PlayerShader.Pieces], arms = new Vector4[2];

    internal Outfit(Kit kit) {
        Kit = kit;
        // Pieces with a texture need no color, so the colors of the number are stored in their place.
        this[Piece.Jersey] = new(kit.NumberFill.R, kit.NumberFill.G, kit.NumberFill.B, 0.25f);
        this[Piece.Pants] = new(kit.NumberEdge.R, kit.NumberEdge.G, kit.NumberEdge.B, 0.2f);
        var outer = kit.NumberOuterEdge ?? kit.NumberEdge;
        this[Piece.Sock] = new(outer.R, outer.G, outer.B, 0.2f);
        this[Piece.Helmet] = new(1, 1, 1, UniformMaterial.Lacquer);
        this[Piece.Strap] = this[Piece.Sole] = new(0.05f, 0.05f, 0.055f, 0.3f);
        this[Piece.Dark] = new(0.012f, 0.012f, 0.016f, 0);
        SetColor(Piece.Glove, kit.Glove, 0.3f);
        SetColor(Piece.Shoe, kit.Shoe, 0.4f);
        SetColor(Piece.Bars, kit.Bars, 0.5f);
    }

    internal Kit Kit { get; }
    internal Texture2D Texture => Kit.Texture;
    internal bool HasVisor { get; private set; }
    internal ReadOnlySpan<Vector4> Pieces => pieces;
    internal ReadOnlySpan<Vector4> Arms => arms;

    Vector4 this[Piece piece] { set => pieces[(int)piece] = value; }

    /// <summary>Updates the colors that a user may change at any time.</summary>
    internal void Follow(UniformManager worn) {
        SetNumberAndSkin(worn.jerseyNumber, worn.skinRenderer.Shared().color);
        this[Piece.Helmet] = new(1, 1, 1, worn.helmetRenderer.Shared(1).gloss);
        var visor = worn.helmetRenderer.Shared().color;
        HasVisor = visor.A > 0;
        // A visor takes on a color, but never gets as bright as paint: a white one is clear.
        var tint = Air.Linear(visor);
        tint /= 1 + 7 * MathF.Max(tint.X, MathF.Max(tint.Y, tint.Z));
        this[Piece.Visor] = new(Vector3.Lerp(new(0.012f, 0.012f, 0.016f), tint, visor.A), 1);
        arms[0] = ColorOnArm(worn.armSleevesRenderer);
        arms[1] = ColorOnArm(worn.armBandsRenderer);
    }

    /// <summary>Sets the man's number and skin.</summary>
    internal void SetNumberAndSkin(int number, Color tone) {
        // The plain tones look ashen, so they are made redder. The lightest are too light for skin, and get darker.
        var skin = Air.Linear(tone) * new Vector3(1.32f, 0.84f, 0.65f);
        skin /= 1 + 0.55f * skin.X * skin.X;
        this[Piece.Arm] = new(skin, 0.35f);
        this[Piece.Neck] = this[Piece.Face] = new(skin, 0.25f);
        // No two faces are quite alike: a beard for some, eye black for others.
        float beard = number * 37 % 10 * 0.07f;
        float eyeBlack = number * 53 % 10 < 5 ? 1 : 0;
        float ownLooks = (number * 0.618034f + tone.R * 3.7f) % 1;
        pieces[FaceIndex] = new(beard, eyeBlack, ownLooks, 0);

        pieces[NumberIndex] = Kit.HasNumbers ? DigitsOf(Math.Clamp(number, 0, 99)) : default;
    }

    /// <summary>How many digits a number has, and which.</summary>
    static Vector4 DigitsOf(int number) =>
        number < 10 ? new(1, number, 0, 0) : new(2, number / 10, number % 10, 0);

    /// <summary>Turns a player's outfit into one of the staff, with bare hands and a cloth cap.</summary>
    internal void TakeOffArmor() {
        this[Piece.Glove] = pieces[(int)Piece.Arm];
        this[Piece.Helmet] = new(1, 1, 1, 0.2f);
    }

    static Vector4 ColorOnArm(UniformRenderer renderer) {
        if (!renderer.enabled) return default;
        var color = renderer.Shared().color;
        return new(color.R, color.G, color.B, 1);
    }
    void SetColor(Piece piece, Color color, float gloss) => this[piece] = new(Air.Linear(color), gloss);
}
