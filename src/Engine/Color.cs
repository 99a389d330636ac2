using System.Runtime.CompilerServices;

namespace OrvoFootball.Engine;

/// <summary>A color of the interface and of the rules, channels from 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1) {
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    public static Color FromBytes(int r, int g, int b, int a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);
    public Color WithAlpha(float a) => this with { A = a };
    public static Color Lerp(Color a, Color b, float t) =>
        new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);

    /// <summary>Markup that shows part of a text in this color.</summary>
    public string MarkUp(string part) => $"<color=#{ToByte(R):X2}{ToByte(G):X2}{ToByte(B):X2}>{part}</color>";
    static int ToByte(float channel) => (int)MathF.Round(channel * 255);
}

public readonly record struct Pixel(byte R, byte G, byte B, byte A = 255) {
    // Compares the four bytes as one number, which is fast for whole pictures.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public bool Equals(Pixel other) => Unsafe.BitCast<Pixel, uint>(this) == Unsafe.BitCast<Pixel, uint>(other);
    public override int GetHashCode() => Unsafe.BitCast<Pixel, int>(this);
}
