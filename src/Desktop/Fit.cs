using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>How the interface's 1280 x 720 lie in the window: as large as they fit, in the middle.</summary>
readonly record struct Fit(float Scale, Vector2 Offset) {
    internal static Fit Into(int width, int height) {
        float scale = Math.Min(width / Theme.Screen.X, height / Theme.Screen.Y);
        return new(scale, (new Vector2(width, height) - Theme.Screen * scale) / 2);
    }

    /// <summary>What is drawn out to the window's edge is pressed there too: beside the interface, its nearest point counts.</summary>
    internal Vector2 ToInterface(Vector2 pixel) => Vector2.Clamp((pixel - Offset) / Scale, Vector2.Zero, Theme.Screen - Vector2.One);
}
