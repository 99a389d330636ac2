namespace OrvoFootball.Desktop;

/// <summary>
/// How finely a man is drawn: low from afar and on slow machines, high nearby, and fine in close-ups, large or small.
/// The staff have a body of their own.
/// </summary>
enum Detail { Low, High, Fine, FineSmall, Staff }

/// <summary>
/// Turns the net of a body's right half into the mesh of a whole man, for the graphics card. Runs on another thread.
/// </summary>
sealed class BodyMesh {
    readonly Dictionary<(int Point, Piece Piece, bool IsRight, Vector2 Place), ushort> vertices = [];
    readonly BodyNet net;
    readonly RestPose restPose;
    readonly MeshData body;

    BodyMesh(BodyNet net, RestPose restPose) {
        this.net = net;
        this.restPose = restPose;
        body = new() { VisorTriangles = 2 * net.Triangles.Count(t => t.Piece == Piece.Visor) };
        // The numbers lie on the jersey, and the visor comes last, so that it can be left out.
        var pieces = net.Triangles.ToLookup(t => t.Piece == Piece.Visor);
        AddTriangles(pieces[false]);
        foreach (var triangle in pieces[false]) if (triangle.Piece == Piece.Jersey) AddNumber(triangle);
        AddTriangles(pieces[true]);
    }

    void AddTriangles(IEnumerable<NetTriangle> triangles) {
        foreach (var triangle in triangles) {
            AddTriangle(triangle, isRight: true, triangle.Piece);
            AddTriangle(triangle, isRight: false, triangle.Piece);
        }
    }

    /// <summary>The left half is a mirror image, so its corners go around the other way.</summary>
    void AddTriangle(NetTriangle triangle, bool isRight, Piece piece) {
        foreach (int corner in (ReadOnlySpan<int>)(isRight ? [0, 1, 2] : [0, 2, 1]))
            body.Indices.Add(IndexOfVertex(triangle, corner, isRight, piece));
    }

    /// <summary>
    /// Adds a second triangle over one on which a number may lie. The players' shader draws the digits there.
    /// </summary>
    void AddNumber(NetTriangle triangle) {
        foreach (bool isRight in (ReadOnlySpan<bool>)[true, false]) {
            var places = isRight ? triangle.Right : triangle.Left;
            var on = Array.ConvertAll(places, JerseyNumbers.Place);
            bool isBeside = on.All(p => p.X < 0) || on.All(p => p.X > 2 * JerseyNumbers.DigitWidth);
            bool isAboveOrBelow = on.All(p => p.Y < 0) || on.All(p => p.Y > JerseyNumbers.DigitHeight);
            if (!isBeside && !isAboveOrBelow) AddTriangle(triangle, isRight, Piece.Number);
        }
    }

    /// <summary>Builds all levels of detail at once, in the order of <see cref="Detail"/>.</summary>
    internal static MeshData[] BuildAll(RestPose restPose) {
        BodyField armored = new(restPose, BodyField.Player);
        BodyField bare = new(restPose, BodyField.Staff);
        var places = new BodyPlaces(armored);
        var made = new MeshData[Enum.GetValues<Detail>().Length];
        Parallel.For(0, made.Length, level => {
            // FineSmall is made together with Fine.
            if (level == (int)Detail.FineSmall) return;
            var net = level == (int)Detail.Staff
                ? BodyBuilder.Build(bare, new(bare), Detail.Staff)
                : BodyBuilder.Build(armored, places, (Detail)level);
            if (level == (int)Detail.Fine) {
                net.Refine(_ => true);
                made[(int)Detail.FineSmall] = new BodyMesh(net, restPose).body;
                // The round helmet and the thin face bars need more triangles than cloth, but not in a small picture:
                // there they would outnumber the pixels.
                net.Refine(piece => piece is Piece.Helmet or Piece.Dark or Piece.Bars or Piece.Strap);
            }
            made[level] = new BodyMesh(net, restPose).body;
        });
        return made;
    }

    ushort IndexOfVertex(NetTriangle triangle, int corner, bool isRight, Piece piece) {
        int at = triangle.Points[corner];
        var place = (isRight ? triangle.Right : triangle.Left)[corner];
        var key = (at, piece, isRight, place);
        if (vertices.TryGetValue(key, out ushort index)) return index;
        var point = net.Points[at];
        var side = new Vector3(isRight ? 1 : -1, 1, 1);
        // Numbers lie so little above the cloth that nobody notices from the side.
        float above = piece == Piece.Number ? 1.5f : 0;
        var position = (point.Place + point.Normal * above) * side / 1000;
        index = body.Add(piece, position, point.Normal * side, point.Openness, UniformAtlas.Place(piece, place));
        vertices[key] = index;
        AddWeights(point.Weights, isRight);
        return index;
    }

    /// <summary>
    /// Adds the four strongest bones of a point, with weights that add up to 1. If there are more than four, all that
    /// are as weak as the fifth are dropped: otherwise a point between the legs would follow one leg on the right half
    /// and the other on the left, and a gap would open.
    /// </summary>
    void AddWeights(float[] weights, bool isRight) {
        float[] sorted = [.. weights.OrderDescending()];
        Span<byte> bones = stackalloc byte[4];
        Span<float> shares = stackalloc float[4];
        int count = 0;
        for (int bone = 0; bone < weights.Length; bone++) {
            if (weights[bone] <= sorted[4] + 1e-5f) continue;
            bones[count] = (byte)(isRight ? bone : restPose.Twins[bone]);
            shares[count] = weights[bone];
            count++;
        }
        body.Bones.Add((bones[0], bones[1], bones[2], bones[3]));
        body.Weights.Add(new Vector4(shares) / (shares[0] + shares[1] + shares[2] + shares[3]));
    }
}
