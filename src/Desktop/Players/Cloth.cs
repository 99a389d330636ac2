using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>
/// Folds, painted on as shading: light falls from above, so cloth that slopes down is darker. Each of the 512 x 512
/// pixels of jersey and pants has a brightness; 128 leaves its color as it is.
/// </summary>
static class Cloth {
    static readonly Lazy<byte[]> OfJersey = new(() => Paint(JerseyFold)), OfPants = new(() => Paint(PantsFold));

    internal static byte[] Jersey => OfJersey.Value;
    internal static byte[] Pants => OfPants.Value;

    static byte[] Paint(Func<float, float, float> shade) {
        byte[] folds = new byte[512 * 512];
        Parallel.For(0, 512, y => {
            for (int x = 0; x < 512; x++) folds[y * 512 + x] = (byte)Math.Clamp(128 * shade(x, y), 60, 200);
        });
        return folds;
    }

    // Each part of a texture has its own coordinates: across the body, and down.
    static float JerseyFold(float x, float y) {
        if (x >= 236) {
            if (y < 250) return FoldShade(x - (x < 325 ? 290 : 360), 200 - y, depth: 0.9f);
            float sleeveDepth = float.Lerp(0.5f, 1, Math.Clamp((400 - y) / 100, 0, 1));
            return FoldShade((x - (x < 365 ? 300 : 430)) * 0.8f, 400 - y, sleeveDepth);
        }
        bool isChest = y >= 280;
        float down = isChest ? y - 300 : 186 - y;
        float depth = float.Lerp(0.2f, 1.2f, BodyWeights.SmoothStep(60, 150, down));
        return FoldShade(isChest ? 71 - x : x - 156, down, depth);
    }

    static float PantsFold(float x, float y) {
        if (y < 200 && x < 140) return FoldShade(x, 200 - y, 0.35f);
        float down = 500 - y;
        float knee = MathF.Exp(-(down - 205) * (down - 205) / 900);
        float hip = MathF.Exp(-(down - 60) * (down - 60) / 900);
        return FoldShade(x < 256 ? x - 128 : 384 - x, down, 0.14f + 0.75f * knee + 0.55f * hip);
    }

    static float FoldShade(float x, float down, float depth) =>
        1 + depth * (FoldHeight(x, down + 1.6f) - FoldHeight(x, down - 1.6f));
    static float FoldHeight(float x, float d) =>
        0.65f * Noise.Soft(0.035f * x + 3, 0.075f * d - 0.035f * MathF.Abs(x) + 9)
        + 0.35f * Noise.Soft(0.08f * x + 7, 0.16f * d + 0.05f * x);
}
