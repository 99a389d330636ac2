using System.Runtime.CompilerServices;
using OrvoFootball.Engine;
using Color = OrvoFootball.Engine.Color;

namespace OrvoFootball.Desktop;

/// <summary>The default end zone: the team's name on its color, with stripes on both sides.</summary>
sealed class NamedEndZone(in Club team) {
    readonly Lettering name = new(team.Name, wide: 41, high: 5.9f, edge: 0.3f);
    readonly Vector3 backgroundColor = PaintColor(team.First), letterColor = LetterColor(team);

    /// <summary>Linear color of paint on grass, which is never quite as bright as cloth.</summary>
    internal static Vector3 PaintColor(Color color) => Air.Linear(color) * 0.78f + new Vector3(0.004f);

    /// <summary>The team's color that stands out most from its first, or white or black where none does.</summary>
    static Vector3 LetterColor(in Club club) {
        static float Light(Color color) => 0.3f * color.R + 0.6f * color.G + 0.1f * color.B;
        float background = Light(club.First);
        float second = MathF.Abs(Light(club.Second) - background);
        float third = MathF.Abs(Light(club.Third) - background);
        if (MathF.Max(second, third) < 0.35f) return background > 0.5f ? new(0.012f) : new(0.62f);
        return PaintColor(second >= third ? club.Second : club.Third);
    }

    /// <summary>
    /// Color of the paint at a point, in yards to the right of the end zone's center and above it. Midfield is below.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal Vector3 At(float right, float up) {
        float aside = MathF.Abs(right);
        bool isBesideName = aside > 21.8f && aside < FieldPicture.Side - 0.6f && MathF.Abs(up) < 4.2f;
        if (isBesideName && (aside * 0.9f + up * 0.55f) % 2.1f < 0.85f) return letterColor;
        var (inside, all) = name.At(right, up);
        return Vector3.Lerp(Vector3.Lerp(backgroundColor, new(0.012f), all), letterColor, inside);
    }

    /// <summary>A picture of the end zone, with the goal line at the bottom.</summary>
    internal Picture Paint(int width, int height) {
        var pixels = new Pixel[width * height];
        float wide = 2 * FieldPicture.Side / width;
        float high = (FieldPicture.End - FieldPicture.Goal) / height;
        for (int i = 0; i < pixels.Length; i++) {
            float right = (i % width + 0.5f - width / 2f) * wide;
            float up = (i / width + 0.5f - height / 2f) * high;
            var color = (At(right, up) - new Vector3(0.004f)) / 0.78f;
            pixels[i] = TextureUtility.ToPixel(
                new(MathF.Pow(color.X, 1 / 2.2f), MathF.Pow(color.Y, 1 / 2.2f), MathF.Pow(color.Z, 1 / 2.2f)));
        }
        return new(width, height, () => pixels);
    }
}
