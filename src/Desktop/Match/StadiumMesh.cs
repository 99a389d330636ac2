using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>
/// A mesh with its light baked in. Any thread may fill its lists; <see cref="Upload"/> must run on the window's.
/// </summary>
sealed class StadiumMesh {
    internal List<Vector3> Vertices { get; } = [];
    internal List<Vector2> TextureCoordinates { get; } = [];
    /// <summary>Baked light, as the square root of a quarter of it. Alpha holds what else a shader needs.</summary>
    internal List<(byte, byte, byte, byte)> Colors { get; } = [];
    /// <summary>Normals of the seats, or other values that a shader needs. Empty if it needs none.</summary>
    internal List<Vector3> Normals { get; } = [];
    internal List<ushort> Indices { get; } = [];

    /// <param name="own">Whatever else the shader needs.</param>
    internal ushort Add(Vector3 place, Vector2 texture, Vector3 light, byte own) {
        static byte Root(float light) => (byte)Math.Clamp(255 * MathF.Sqrt(MathF.Max(0, light) / 4) + 0.5f, 0, 255);
        Vertices.Add(place);
        TextureCoordinates.Add(texture);
        Colors.Add((Root(light.X), Root(light.Y), Root(light.Z), own));
        return (ushort)(Vertices.Count - 1);
    }

    /// <summary>
    /// Adds a face. Its corners, as seen from the field: lower left, lower right, upper right, upper left.
    /// </summary>
    internal void Face(ushort a, ushort b, ushort c, ushort d) => Indices.AddRange([a, b, c, a, c, d]);

    internal unsafe Mesh Upload() {
        var mesh = new Mesh(Vertices.Count, Indices.Count / 3) {
            Vertices = MeshMemory.Copy<Vector3, float>(Vertices),
            TexCoords = MeshMemory.Copy<Vector2, float>(TextureCoordinates),
            Colors = MeshMemory.Copy<(byte, byte, byte, byte), byte>(Colors),
            Indices = MeshMemory.Copy<ushort, ushort>(Indices),
        };
        if (Normals.Count > 0) mesh.Normals = MeshMemory.Copy<Vector3, float>(Normals);
        Raylib.UploadMesh(ref mesh, false);
        return mesh;
    }
}
