using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>How finely a man is drawn: far away and on slow machines, near, and alone in a menu.</summary>
enum Detail { Low, High, Fine }

/// <summary>The finished net of a whole man as the graphics card wants it. Made off the window's thread.</summary>
sealed class BodyMesh {
    readonly Dictionary<(int Point, Piece Piece, bool IsRight, Vector2 Place), ushort> known = [];
    readonly BodyNet net;
    readonly BodyFrames frames;

    BodyMesh(BodyNet net, BodyFrames frames) {
        (this.net, this.frames) = (net, frames);
        VisorTriangles = 2 * net.Triangles.Count(t => t.Piece == Piece.Visor);
        // The visor comes last, so that it can be left out.
        foreach (var triangle in net.Triangles.OrderBy(t => t.Piece == Piece.Visor)) {
            foreach (int i in (ReadOnlySpan<int>)[0, 1, 2]) Indices.Add(Vertex(triangle, i, isRight: true));
            foreach (int i in (ReadOnlySpan<int>)[0, 2, 1]) Indices.Add(Vertex(triangle, i, isRight: false));
        }
    }

    internal List<ushort> Indices { get; } = [];
    internal int VisorTriangles { get; }
    internal List<Vector3> Places { get; } = [];
    internal List<Vector3> Normals { get; } = [];
    internal List<Vector2> Textures { get; } = [];
    /// <summary>The piece times 16, how open to the sky it is, and two bytes that are free.</summary>
    internal List<(byte Piece, byte Open, byte, byte)> Colors { get; } = [];
    internal List<(byte, byte, byte, byte)> Bones { get; } = [];
    internal List<Vector4> Weights { get; } = [];

    /// <summary>All levels at once, by <see cref="Detail"/>.</summary>
    internal static BodyMesh[] BuildAll(BodyFrames frames) {
        var field = new BodyField(frames);
        var places = new BodyPlaces(field);
        var made = new BodyMesh[3];
        Parallel.For(0, 2, level => {
            var net = BodyBuilder.Build(field, places, isFine: level == 1);
            made[level] = new(net, frames);
            if (level == 0) return;
            net.Refine();
            made[2] = new(net, frames);
        });
        return made;
    }

    ushort Vertex(NetTriangle triangle, int corner, bool isRight) {
        int at = triangle.Points[corner];
        var place = (isRight ? triangle.Right : triangle.Left)[corner];
        var key = (at, triangle.Piece, isRight, place);
        if (known.TryGetValue(key, out ushort index)) return index;
        var point = net.Points[at];
        var side = new Vector3(isRight ? 1 : -1, 1, 1);
        known[key] = index = (ushort)Places.Count;
        Places.Add(point.Place * side / 1000);
        Normals.Add(point.Normal * side);
        Textures.Add(UniformAtlas.Place(triangle.Piece, place));
        Colors.Add(((byte)((int)triangle.Piece * 16), (byte)(Math.Clamp(point.Openness, 0, 1) * 255), 0, 255));
        AddWeights(point.Weights, isRight);
        return index;
    }

    /// <summary>The four strongest, together 1.</summary>
    void AddWeights(float[] weights, bool isRight) {
        Span<(float Weight, byte Bone)> strongest = stackalloc (float, byte)[4];
        for (int bone = 0; bone < weights.Length; bone++) {
            var next = (weights[bone], (byte)(isRight ? bone : frames.Twins[bone]));
            for (int i = 0; i < 4; i++) if (next.Item1 > strongest[i].Weight) (strongest[i], next) = (next, strongest[i]);
        }
        float sum = strongest[0].Weight + strongest[1].Weight + strongest[2].Weight + strongest[3].Weight;
        Bones.Add((strongest[0].Bone, strongest[1].Bone, strongest[2].Bone, strongest[3].Bone));
        Weights.Add(new Vector4(strongest[0].Weight, strongest[1].Weight, strongest[2].Weight, strongest[3].Weight) / sum);
    }
}
