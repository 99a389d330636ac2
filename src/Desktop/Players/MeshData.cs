namespace OrvoFootball.Desktop;

/// <summary>Triangles in the form that the graphics card needs.</summary>
sealed class MeshData {
    internal List<ushort> Indices { get; } = [];
    internal List<Vector3> Vertices { get; } = [];
    internal List<Vector3> Normals { get; } = [];
    internal List<Vector2> TextureCoordinates { get; } = [];
    /// <summary>The piece times 16, how open to the sky it is, and two bytes that are free.</summary>
    internal List<(byte Piece, byte Open, byte, byte)> Colors { get; } = [];
    internal List<(byte, byte, byte, byte)> Bones { get; } = [];
    internal List<Vector4> Weights { get; } = [];
    /// <summary>Number of triangles at the end that belong to the visor, and can be left out.</summary>
    internal int VisorTriangles { get; init; }

    internal ushort Add(Piece piece, Vector3 place, Vector3 normal, float open, Vector2 texture = default) {
        Vertices.Add(place);
        Normals.Add(normal);
        TextureCoordinates.Add(texture);
        Colors.Add(((byte)((int)piece * 16), (byte)(Math.Clamp(open, 0, 1) * 255), 0, 255));
        return (ushort)(Vertices.Count - 1);
    }

    /// <summary>A copy with only these pieces. They must not share points with other pieces.</summary>
    internal MeshData Only(params Piece[] pieces) {
        var part = new MeshData { VisorTriangles = pieces.Contains(Piece.Visor) ? VisorTriangles : 0 };
        var known = new Dictionary<ushort, ushort>();
        foreach (ushort point in Indices) {
            if (!pieces.Contains((Piece)(Colors[point].Piece / 16))) continue;
            if (!known.TryGetValue(point, out ushort index)) {
                known[point] = index = (ushort)part.Vertices.Count;
                part.Vertices.Add(Vertices[point]);
                part.Normals.Add(Normals[point]);
                part.TextureCoordinates.Add(TextureCoordinates[point]);
                part.Colors.Add(Colors[point]);
                part.Bones.Add(Bones[point]);
                part.Weights.Add(Weights[point]);
            }
            part.Indices.Add(index);
        }
        return part;
    }
}
