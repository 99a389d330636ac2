using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>
/// From where and how the field is seen: what a picture is drawn with, and what tells rules where on the screen a man is, with or
/// without a window. Points of the screen are those of the interface. <paramref name="Shift"/> slides the picture down by that share
/// of its height without turning the camera.
/// </summary>
/// <param name="Ahead">A direction of length 1.</param>
/// <param name="Degrees">Of the picture's height.</param>
public readonly record struct Lens(Vector3 Eye, Vector3 Ahead, float Degrees, float Shift = 0) {
    public static Lens At(Vector3 eye, Vector3 look, float degrees, float shift = 0) => new(eye, Vector3.Normalize(look - eye), degrees, shift);

    /// <summary>
    /// The same lens for a window of that shape. The interface lies in the middle of a high one: there more is seen above and below it, so that
    /// men and what the interface hangs over them stay together.
    /// </summary>
    public Lens In(float widthToHeight) {
        float share = widthToHeight * Theme.Screen.Y / Theme.Screen.X;
        return share >= 1 ? this : this with { Degrees = MathF.Atan(MathF.Tan(Degrees * MathF.PI / 360) / share) * 360 / MathF.PI, Shift = Shift * share };
    }

    public Vector3 Right => Vector3.Normalize(Vector3.Cross(Vector3.UnitY, Ahead));
    public Vector3 Up => Vector3.Cross(Ahead, Right);

    /// <summary>Where the middle of the view lies on the screen.</summary>
    Vector2 Middle => Theme.Screen / 2 + new Vector2(0, Shift * Theme.Screen.Y);
    /// <summary>On the screen, of what is one unit large and one unit away.</summary>
    float Unit => Theme.Screen.Y / 2 / MathF.Tan(Degrees * MathF.PI / 360);

    /// <summary>Also of what lies beside the picture; false for what lies behind the camera.</summary>
    public bool ToScreen(Vector3 point, out Vector2 screen) {
        var way = point - Eye;
        float depth = Vector3.Dot(way, Ahead);
        screen = default;
        if (depth < 0.01f) return false;
        screen = Middle + new Vector2(Vector3.Dot(way, Right), -Vector3.Dot(way, Up)) * (Unit / depth);
        return true;
    }

    /// <summary>The direction from the eye, of length 1, in which lies what is seen there.</summary>
    public Vector3 ToRay(Vector2 screen) {
        var way = (screen - Middle) / Unit;
        return Vector3.Normalize(Ahead + Right * way.X - Up * way.Y);
    }
}
