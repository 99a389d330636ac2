using System.Runtime.CompilerServices;
using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>
/// A tile of grass blades that lightens and darkens the field's colors. A value of one half leaves them as they are.
/// </summary>
static class GrassBlades {
    internal const int Size = 512;
    const int BladeCount = 15_000;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal static Pixel[] Paint() {
        var light = new float[Size * Size];
        Array.Fill(light, 0.40f);
        var dice = new Dice(5);
        for (int i = 0; i < BladeCount; i++) {
            float x = dice.Float(0, Size);
            float y = dice.Float(0, Size);
            float turn = dice.Float(-0.7f, 0.7f);
            float shade = dice.Float(0.22f, 0.80f);
            int length = dice.Int(9, 22);
            // Blades get lighter toward their tips, which catch more light.
            for (int step = 0; step < length; step++) {
                int column = (int)(x + step * turn) & (Size - 1);
                int row = (int)(y + step) & (Size - 1);
                ref float under = ref light[row * Size + column];
                under = float.Lerp(under, shade * (0.65f + 0.5f * step / length), 0.75f);
            }
        }
        float mean = light.Sum() / light.Length;
        return Array.ConvertAll(light, one => {
            byte part = (byte)Math.Clamp((0.5f + (one - mean) * 0.85f) * 255 + 0.5f, 0, 255);
            return new Pixel(part, part, part);
        });
    }
}
