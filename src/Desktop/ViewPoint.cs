using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>
/// Makes a lens's matrices for the drawing library. The game's x goes right, y up and z ahead, but the library's z
/// comes toward the viewer.
/// </summary>
readonly record struct ViewPoint(Lens Lens) {
    internal ViewPoint(Vector3 eye, Vector3 look, float degrees, float shift = 0)
        : this(Lens.At(eye, look, degrees, shift)) { }

    internal Vector3 Eye => Lens.Eye;

    internal Matrix4x4 View {
        get {
            Vector3 f = Lens.Ahead;
            Vector3 r = Lens.Right;
            Vector3 u = Lens.Up;
            return new(
                r.X, u.X, -f.X, 0,
                r.Y, u.Y, -f.Y, 0,
                r.Z, u.Z, -f.Z, 0,
                -Vector3.Dot(r, Eye), -Vector3.Dot(u, Eye), Vector3.Dot(f, Eye), 1);
        }
    }

    internal Matrix4x4 Projection(float widthToHeight, float near = 0.1f, float far = 400) {
        float angle = Lens.Degrees * MathF.PI / 180;
        var projection = Matrix4x4.CreatePerspectiveFieldOfView(angle, widthToHeight, near, far);
        // The library wants depths from -1 to 1.
        projection.M33 = -(far + near) / (far - near);
        projection.M43 = -2 * far * near / (far - near);
        projection.M32 = 2 * Lens.Shift;
        return projection;
    }
}
