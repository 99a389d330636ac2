using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>
/// The camera's view of the field. The window draws with it, and rules use it to find out where on the screen a man is,
/// even without a window. Points of the screen are those of the interface. <paramref name="Shift"/> slides the view
/// down by that share of its height without turning the camera.
/// </summary>
/// <param name="Ahead">A direction of length 1.</param>
/// <param name="Degrees">Vertical angle of view.</param>
public readonly record struct Lens(Vector3 Eye, Vector3 Ahead, float Degrees, float Shift = 0) {
    public static Lens At(Vector3 eye, Vector3 look, float degrees, float shift = 0) =>
        new(eye, Vector3.Normalize(look - eye), degrees, shift);

    /// <summary>
    /// The same view for a window of that shape. In a tall window the interface stays in the middle, and more of the
    /// field is seen above and below it, so that labels stay with their men.
    /// </summary>
    public Lens In(float widthToHeight) {
        float share = widthToHeight * Theme.Screen.Y / Theme.Screen.X;
        if (share >= 1) return this;
        return this with {
            Degrees = MathF.Atan(MathF.Tan(Degrees * MathF.PI / 360) / share) * 360 / MathF.PI,
            Shift = Shift * share
        };
    }

    public Vector3 Right => Vector3.Normalize(Vector3.Cross(Vector3.UnitY, Ahead));
    public Vector3 Up => Vector3.Cross(Ahead, Right);

    /// <summary>Point of the screen that shows what is straight ahead of the camera.</summary>
    Vector2 Middle => Theme.Screen / 2 + new Vector2(0, Shift * Theme.Screen.Y);
    /// <summary>Size on the screen of one unit that is one unit away.</summary>
    float PixelsPerUnit => Theme.Screen.Y / 2 / MathF.Tan(Degrees * MathF.PI / 360);

    /// <summary>
    /// Finds where on the screen a point is, or how far outside it; false if it is behind the camera.
    /// </summary>
    public bool ToScreen(Vector3 point, out Vector2 screen) {
        var way = point - Eye;
        float depth = Vector3.Dot(way, Ahead);
        screen = default;
        if (depth < 0.01f) return false;
        screen = Middle + new Vector2(Vector3.Dot(way, Right), -Vector3.Dot(way, Up)) * (PixelsPerUnit / depth);
        return true;
    }

    /// <summary>Direction, of length 1, from the eye to what is seen at that point of the screen.</summary>
    public Vector3 ToRay(Vector2 screen) {
        var offset = (screen - Middle) / PixelsPerUnit;
        return Vector3.Normalize(Ahead + Right * offset.X - Up * offset.Y);
    }
}
