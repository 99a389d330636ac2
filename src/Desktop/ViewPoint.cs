namespace OrvoFootball.Desktop;

/// <summary>
/// From where the field is seen. The game's x goes right, y up and z ahead; the drawing library has z towards the viewer, so the
/// matrices are made here. <paramref name="Shift"/> slides the picture down by that share of its height without turning the camera.
/// </summary>
readonly record struct ViewPoint(Vector3 Eye, Vector3 Look, float Degrees, float Shift = 0) {
    internal Vector3 Ahead => Vector3.Normalize(Look - Eye);

    internal Matrix4x4 View {
        get {
            Vector3 f = Ahead, r = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, f)), u = Vector3.Cross(f, r);
            return new(r.X, u.X, -f.X, 0, r.Y, u.Y, -f.Y, 0, r.Z, u.Z, -f.Z, 0, -Vector3.Dot(r, Eye), -Vector3.Dot(u, Eye), Vector3.Dot(f, Eye), 1);
        }
    }

    internal Matrix4x4 Projection(float widthToHeight, float near = 0.1f, float far = 400) {
        var projection = Matrix4x4.CreatePerspectiveFieldOfView(Degrees * MathF.PI / 180, widthToHeight, near, far);
        // The library wants depths from -1 to 1.
        projection.M33 = -(far + near) / (far - near);
        projection.M43 = -2 * far * near / (far - near);
        projection.M32 = 2 * Shift;
        return projection;
    }
}
