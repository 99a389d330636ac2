using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>
/// Scale and place of the interface in the window. Its 1280 x 720 points are as large as they fit, and centered.
/// </summary>
readonly record struct Fit(float Scale, Vector2 Offset) {
    internal static Fit Into(int width, int height) {
        float scale = Math.Min(width / Theme.Screen.X, height / Theme.Screen.Y);
        return new(scale, (new Vector2(width, height) - Theme.Screen * scale) / 2);
    }

    /// <summary>
    /// Converts a pixel of the window to a point of the field's view, which goes on beside the interface.
    /// </summary>
    internal Vector2 ToField(Vector2 pixel) => (pixel - Offset) / Scale;

    /// <summary>
    /// Converts a pixel of the window to a point of the interface. Beside the interface the nearest point counts, so
    /// that a button that reaches the window's edge can be clicked there, too.
    /// </summary>
    internal Vector2 ToInterface(Vector2 pixel) =>
        Vector2.Clamp(ToField(pixel), Vector2.Zero, Theme.Screen - Vector2.One);
}
