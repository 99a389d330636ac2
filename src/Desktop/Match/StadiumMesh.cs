using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>Faces with their light painted on, first as plain lists, which any thread may fill, then on the graphics card.</summary>
sealed class StadiumMesh {
    internal List<Vector3> Places { get; } = [];
    internal List<Vector2> Textures { get; } = [];
    /// <summary>The root of the light, a quarter of it at 1, and whatever else the shader wants to know.</summary>
    internal List<(byte, byte, byte, byte)> Colors { get; } = [];
    /// <summary>The seats' own, for people who stand upright on them; none for what is built.</summary>
    internal List<Vector3> Normals { get; } = [];
    internal List<ushort> Indices { get; } = [];

    internal ushort Add(Vector3 place, Vector2 texture, Vector3 light, byte own) {
        static byte Root(float light) => (byte)Math.Clamp(255 * MathF.Sqrt(MathF.Max(0, light) / 4) + 0.5f, 0, 255);
        Places.Add(place);
        Textures.Add(texture);
        Colors.Add((Root(light.X), Root(light.Y), Root(light.Z), own));
        return (ushort)(Places.Count - 1);
    }

    /// <summary>Lower corners from left to right as seen from the field, then the upper ones from right to left.</summary>
    internal void Face(ushort a, ushort b, ushort c, ushort d) => Indices.AddRange([a, b, c, a, c, d]);

    internal unsafe Mesh Upload() {
        var mesh = new Mesh(Places.Count, Indices.Count / 3) {
            Vertices = MeshMemory.Copy<Vector3, float>(Places),
            TexCoords = MeshMemory.Copy<Vector2, float>(Textures),
            Colors = MeshMemory.Copy<(byte, byte, byte, byte), byte>(Colors),
            Indices = MeshMemory.Copy<ushort, ushort>(Indices),
        };
        if (Normals.Count > 0) mesh.Normals = MeshMemory.Copy<Vector3, float>(Normals);
        Raylib.UploadMesh(ref mesh, false);
        return mesh;
    }
}
