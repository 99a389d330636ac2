using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>Draws the ball: leather, two white rings, laces on top. Its long axis is the node's z.</summary>
sealed unsafe class BallView : IDisposable {
    /// <summary>Half the ball's length, and its greatest radius, in units.</summary>
    const float HalfLength = 0.079f, MostRadius = 0.0455f;

    readonly PlayerMesh mesh = new(BuildMesh(), PlayerShader.Bones);
    readonly Vector4[] pieces = new Vector4[PlayerShader.Pieces], arms = new Vector4[2];
    readonly Matrix4x4* bones = (Matrix4x4*)Raylib.MemAlloc((uint)(PlayerShader.Bones * sizeof(Matrix4x4)));

    internal BallView() {
        pieces[(int)Piece.Glove] = new(0.19f, 0.062f, 0.022f, 0.4f);
        pieces[(int)Piece.Shoe] = new(0.78f, 0.77f, 0.72f, 0.3f);
    }

    internal void Draw(PlayersView players, Vector3 position, Quaternion rotation, in ViewPoint view, Light light,
        float size = 1) {
        var shader = players.Plain;
        shader.Use(light, view.Eye, players.Shadows);
        shader.SetGlare(light, position - view.Eye);
        shader.Wear(pieces, arms);
        Draw(shader.Shader, position, rotation, players.Shadows?.Texture ?? default, size);
    }

    /// <summary>Draws the ball with another shader, such as the one for shadows.</summary>
    internal void Draw(Shader with, Vector3 position, Quaternion rotation, Texture2D shadows = default,
        float size = 1) {
        var place = Matrix4x4.CreateScale(size)
            * Matrix4x4.CreateFromQuaternion(rotation)
            * Matrix4x4.CreateTranslation(position);
        new Span<Matrix4x4>(bones, PlayerShader.Bones).Fill(Matrix4x4.Transpose(place));
        mesh.Draw(with, default, shadows, bones, withVisor: true);
    }

    /// <summary>
    /// Factor by which a distant ball is drawn larger, so that the eye can follow it in a window of any height.
    /// </summary>
    internal static float SizeToFollow(Vector3 position, in ViewPoint view) {
        const float leastScreenShare = 0.017f, mostEnlargement = 8;
        float screenHeight = 2 * MathF.Tan(view.Lens.Degrees * MathF.PI / 360) * Vector3.Distance(position, view.Eye);
        float share = HalfLength / screenHeight;
        return Math.Clamp(leastScreenShare / share, 1, mostEnlargement);
    }

    static float RadiusAt(float t) => MostRadius * MathF.Pow(MathF.Max(0, 1 - t * t), 0.62f);

    static MeshData BuildMesh() {
        var ball = new MeshData();
        const int pointsAround = 20;
        // Positions along the ball, from end to end. Each white ring lies between two of them.
        ReadOnlySpan<float> rows = [-1, -0.985f, -0.94f, -0.86f, -0.76f, -0.66f, -0.5f, -0.3f, -0.1f, 0.1f, 0.3f, 0.5f,
            0.66f, 0.76f, 0.86f, 0.94f, 0.985f, 1];
        for (int row = 1; row < rows.Length; row++) {
            var piece = MathF.Abs(rows[row - 1] + rows[row]) / 2 is > 0.67f and < 0.75f ? Piece.Shoe : Piece.Glove;
            for (int i = 0; i < pointsAround; i++) {
                ushort a = Point(ball, piece, rows[row - 1], i);
                ushort b = Point(ball, piece, rows[row - 1], i + 1);
                ushort c = Point(ball, piece, rows[row], i + 1);
                ushort d = Point(ball, piece, rows[row], i);
                ball.Indices.AddRange([a, b, c, a, c, d]);
            }
        }
        // One long lace and eight across, flat on the leather.
        AddLace(ball, middle: 0, wide: 0.0022f, along: 0.36f);
        for (int i = 0; i < 8; i++) AddLace(ball, middle: -0.315f + 0.09f * i, wide: 0.0085f, along: 0.018f);
        ball.Bones.AddRange(Enumerable.Repeat<(byte, byte, byte, byte)>(default, ball.Vertices.Count));
        ball.Weights.AddRange(Enumerable.Repeat(Vector4.UnitX, ball.Vertices.Count));
        return ball;

        static ushort Point(MeshData ball, Piece piece, float t, int i) {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / pointsAround);
            float ahead = RadiusAt(MathF.Min(t + 0.01f, 1));
            float behind = RadiusAt(MathF.Max(t - 0.01f, -1));
            float slope = (ahead - behind) / (0.02f * HalfLength);
            var normal = MathF.Abs(t) > 0.999f ? new Vector3(0, 0, t) : Vector3.Normalize(new(sin, cos, -slope));
            return ball.Add(piece, new(sin * RadiusAt(t), cos * RadiusAt(t), t * HalfLength), normal, 1);
        }
    }

    /// <summary>
    /// Adds a strip on top of the ball. <paramref name="wide"/> and <paramref name="along"/> are half its size.
    /// </summary>
    static void AddLace(MeshData ball, float middle, float wide, float along) {
        const int parts = 6;
        ushort[] at = new ushort[4];
        for (int i = 0; i < parts; i++) {
            float from = middle - along + 2 * along * i / parts;
            float to = middle - along + 2 * along * (i + 1) / parts;
            ReadOnlySpan<(float X, float T)> corners = [(-wide, from), (-wide, to), (wide, to), (wide, from)];
            for (int c = 0; c < 4; c++) {
                var (x, t) = corners[c];
                float height = MathF.Sqrt(RadiusAt(t) * RadiusAt(t) - x * x) + 0.0016f;
                at[c] = ball.Add(Piece.Shoe, new(x, height, t * HalfLength), Vector3.Normalize(new(x, height, 0)), 1);
            }
            ball.Indices.AddRange([at[0], at[2], at[1], at[0], at[3], at[2]]);
        }
    }

    public void Dispose() {
        mesh.Dispose();
        Raylib.MemFree(bones);
    }
}
