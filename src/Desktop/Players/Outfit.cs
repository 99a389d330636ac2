using OrvoFootball.Engine;
using Raylib_cs;
using Color = OrvoFootball.Engine.Color;

namespace OrvoFootball.Desktop;

/// <summary>What one man wears, as the graphics card has it: his texture, and the colors of all that has none.</summary>
sealed class Outfit : IDisposable {
    /// <summary>From the lightest to the darkest, as the game's tables give them.</summary>
    static readonly Color[] SkinTones = [
        Color.FromBytes(255, 255, 255), Color.FromBytes(214, 194, 177), Color.FromBytes(169, 146, 115), Color.FromBytes(155, 125, 90),
        Color.FromBytes(71, 61, 42), Color.FromBytes(55, 40, 24), Color.FromBytes(38, 20, 6)];

    readonly Vector4[] pieces = new Vector4[PlayerShader.Pieces], arms = new Vector4[2];

    internal Outfit() {
        this[Piece.Jersey] = new(1, 1, 1, 0.25f);
        this[Piece.Trousers] = this[Piece.Sock] = new(1, 1, 1, 0.2f);
        this[Piece.Helmet] = new(1, 1, 1, 0.9f);
        this[Piece.Strap] = new(0.05f, 0.05f, 0.055f, 0.3f);
        this[Piece.Dark] = new(0.012f, 0.012f, 0.016f, 0);
        this[Piece.Sole] = new(0.05f, 0.05f, 0.055f, 0.2f);
        Paint(Piece.Bars, Color.FromBytes(66, 66, 74), 0.5f);
        Paint(Piece.Glove, Color.Black, 0.3f);
        Paint(Piece.Shoe, Color.White, 0.4f);
        Skin(3);
    }

    /// <summary>Made by <see cref="UniformAtlas"/>; belongs to this outfit.</summary>
    internal Texture2D Texture { get; set; }
    internal bool HasVisor { get; private set; }
    internal ReadOnlySpan<Vector4> Pieces => pieces;
    internal ReadOnlySpan<Vector4> Arms => arms;

    Vector4 this[Piece piece] { get => pieces[(int)piece]; set => pieces[(int)piece] = value; }

    internal void Paint(Piece piece, Color color, float gloss) => this[piece] = new(Linear(color), gloss);

    /// <summary>A tone from 0 to 6. The tones alone look ashen: blood shines through.</summary>
    internal void Skin(int tone) {
        var color = Linear(SkinTones[Math.Clamp(tone, 0, SkinTones.Length - 1)]) * new Vector3(1.32f, 0.90f, 0.68f);
        this[Piece.Arm] = new(color, 0.35f);
        this[Piece.Neck] = this[Piece.Face] = new(color, 0.25f);
    }

    internal void Visor(Color? color) {
        HasVisor = color is not null;
        this[Piece.Visor] = new(Vector3.Lerp(new(0.012f, 0.012f, 0.016f), Linear(color ?? Color.Black), color?.A ?? 0), 1);
    }

    /// <summary>Gloves, shoes and face mask go with the cloth: the belt's dark, and light or dark against the trousers and the helmet.</summary>
    internal void Match(Picture helmet, Picture jersey, Picture trousers) {
        static Color At(Picture picture, float x, float y) => picture.Pixels[(int)(y * picture.Height) * picture.Width + (int)(x * picture.Width)] is var p ? Color.FromBytes(p.R, p.G, p.B) : default;
        static float Brightness(Color color) => 0.3f * color.R + 0.6f * color.G + 0.1f * color.B;
        Color belt = At(trousers, 0.02f, 0.97f), leg = At(trousers, 0.02f, 0.7f), shell = At(helmet, 0.98f, 0.02f);
        Paint(Piece.Glove, Brightness(At(jersey, 0.02f, 0.02f)) > 0.6f ? leg : belt, 0.3f);
        Paint(Piece.Shoe, Brightness(leg) > 0.5f ? Color.FromBytes(240, 238, 230) : Color.FromBytes(30, 32, 36), 0.4f);
        Paint(Piece.Bars, Brightness(shell) > 0.35f ? Color.FromBytes(52, 52, 58) : Color.FromBytes(190, 194, 200), 0.5f);
    }

    internal void Sleeves(Color? color) => arms[0] = color is { } worn ? new(Linear(worn), 1) : default;
    internal void Bands(Color? color) => arms[1] = color is { } worn ? new(Linear(worn), 1) : default;

    static Vector3 Linear(Color color) => new(MathF.Pow(color.R, 2.2f), MathF.Pow(color.G, 2.2f), MathF.Pow(color.B, 2.2f));

    public void Dispose() => Raylib.UnloadTexture(Texture);
}
