using OrvoFootball.Engine;
using Raylib_cs;
using Color = OrvoFootball.Engine.Color;

namespace OrvoFootball.Desktop;

/// <summary>What one man wears, as the graphics card has it: his texture, and the colors of all that has none.</summary>
sealed class Outfit : IDisposable {
    /// <summary>Where the shader finds how a face looks, behind the colors of the pieces.</summary>
    const int Face = 14;

    readonly Vector4[] pieces = new Vector4[PlayerShader.Pieces], arms = new Vector4[2];

    /// <summary>The texture is made by <see cref="UniformAtlas"/> from the pictures, and belongs to this outfit.</summary>
    internal Outfit(Texture2D texture, Picture jersey, Picture trousers, Picture helmet) {
        Texture = texture;
        this[Piece.Jersey] = new(1, 1, 1, 0.25f);
        this[Piece.Trousers] = this[Piece.Sock] = new(1, 1, 1, 0.2f);
        this[Piece.Helmet] = new(1, 1, 1, 0.9f);
        this[Piece.Strap] = this[Piece.Sole] = new(0.05f, 0.05f, 0.055f, 0.3f);
        this[Piece.Dark] = new(0.012f, 0.012f, 0.016f, 0);

        // Gloves, shoes and face mask go with the cloth: the belt's dark, and light or dark beside trousers and helmet.
        Color belt = At(trousers, 0.02f, 0.97f), leg = At(trousers, 0.02f, 0.7f), shell = At(helmet, 0.98f, 0.02f);
        Paint(Piece.Glove, Brightness(At(jersey, 0.02f, 0.02f)) > 0.6f ? leg : belt, 0.3f);
        Paint(Piece.Shoe, Brightness(leg) > 0.5f ? Color.FromBytes(240, 238, 230) : Color.FromBytes(30, 32, 36), 0.4f);
        Paint(Piece.Bars, Brightness(shell) > 0.2f && Brightness(leg) > 0.5f ? Color.FromBytes(52, 52, 58) : Color.FromBytes(190, 194, 200), 0.5f);
    }

    internal Texture2D Texture { get; }
    internal bool HasVisor { get; private set; }
    internal ReadOnlySpan<Vector4> Pieces => pieces;
    internal ReadOnlySpan<Vector4> Arms => arms;

    Vector4 this[Piece piece] { set => pieces[(int)piece] = value; }

    /// <summary>Takes over the colors that a player may change at any time.</summary>
    internal void Follow(UniformManager worn) {
        // The tones alone look ashen: blood shines through. No skin is as light as the lightest tone.
        var skin = Linear(worn.skinRenderer.Shared().color) * new Vector3(1.32f, 0.84f, 0.65f);
        skin /= 1 + 0.55f * skin.X * skin.X;
        this[Piece.Arm] = new(skin, 0.35f);
        this[Piece.Neck] = this[Piece.Face] = new(skin, 0.25f);
        var visor = worn.helmetRenderer.Shared().color;
        HasVisor = visor.A > 0;
        // No two faces are quite alike: a beard for some, black under the eyes for others.
        float own = (worn.jerseyNumber * 0.618034f + worn.skinRenderer.Shared().color.R * 3.7f) % 1;
        pieces[Face] = new(worn.jerseyNumber * 37 % 10 * 0.07f, worn.jerseyNumber * 53 % 10 < 5 ? 1 : 0, own, 0);
        this[Piece.Visor] = new(Vector3.Lerp(new(0.012f, 0.012f, 0.016f), Linear(visor), visor.A), 1);
        arms[0] = OnArm(worn.armSleevesRenderer);
        arms[1] = OnArm(worn.armBandsRenderer);
    }

    static Vector4 OnArm(UniformRenderer renderer) => renderer.enabled ? new(Linear(renderer.Shared().color), 1) : default;
    void Paint(Piece piece, Color color, float gloss) => this[piece] = new(Linear(color), gloss);
    static Color At(Picture picture, float x, float y) => picture.Pixels[(int)(y * picture.Height) * picture.Width + (int)(x * picture.Width)] is var p ? Color.FromBytes(p.R, p.G, p.B) : default;
    static float Brightness(Color color) => 0.3f * color.R + 0.6f * color.G + 0.1f * color.B;
    static Vector3 Linear(Color color) => new(MathF.Pow(color.R, 2.2f), MathF.Pow(color.G, 2.2f), MathF.Pow(color.B, 2.2f));

    public void Dispose() => Raylib.UnloadTexture(Texture);
}
