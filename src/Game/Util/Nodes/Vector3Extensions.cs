/*
 * Makes changed copies of vectors and flattens them to two coordinates. Vector3 is a value type,
 * so the caller's own vector stays as it is until the result is assigned.
 */
namespace Bexa;

public static class Vector3Extensions {
    /// <summary>A copy with the given coordinates in place of its own.</summary>
    public static Vector3 Change3(this Vector3 vector, float? x = null, float? y = null, float? z = null) =>
        new(x ?? vector.X, y ?? vector.Y, z ?? vector.Z);

    public static Vector3 WithX(this Vector3 v, float newX) => v.Change3(x: newX);
    public static Vector3 WithY(this Vector3 v, float newY) => v.Change3(y: newY);
    public static Vector3 WithZ(this Vector3 v, float newZ) => v.Change3(z: newZ);

    public static Vector2 XY(this Vector3 v) => new(v.X, v.Y);
    /// <summary>
    /// z becomes the Y of the result: (1, 2, 3) gives (1, 3).
    /// </summary>
    public static Vector2 XZ(this Vector3 v) => new(v.X, v.Z);
    public static Vector2 YZ(this Vector3 v) => new(v.Y, v.Z);
}
