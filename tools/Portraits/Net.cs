namespace OrvoFootball.Tools.Portraits;

enum Stuff { Skin, Ear, Cloth, Band, Rim }

/// <summary>A surface: rows of points, shaped into a part of the man.</summary>
/// <param name="isClosed">Whether the last point of each row is also its first.</param>
sealed class Net(Stuff stuff, int wide, int high, bool isClosed = false) {
    internal Stuff Stuff => stuff;
    internal int Wide => wide;
    internal int High => high;
    internal int Count => wide * high;
    /// <summary>
    /// Place of each point on the face that all men start from. Lips, brows and hair are found by it.
    /// </summary>
    internal readonly Vector3[] Rest = new Vector3[wide * high];
    internal readonly Vector3[] Place = new Vector3[wide * high];
    internal readonly Vector3[] Normal = new Vector3[wide * high];
    internal readonly Vector3[] Light = new Vector3[wide * high];
    /// <summary>Share of each lamp's light that reaches a point of the skin.</summary>
    internal readonly Vector4[] Seen = new Vector4[wide * high];
    /// <summary>Brightness of cloth, and the share of light that reaches the hollows of an ear.</summary>
    internal float[]? Bright;

    internal void FindNormals() {
        for (int j = 0; j < high; j++) {
            for (int i = 0; i < wide; i++) {
                int left = Math.Max(0, i - 1);
                int right = Math.Min(wide - 1, i + 1);
                if (isClosed && i == 0) left = wide - 2;
                if (isClosed && i == wide - 1) right = 1;
                int low = Math.Max(0, j - 1);
                int up = Math.Min(high - 1, j + 1);
                var normal = Vector3.Cross(Place[j * wide + right] - Place[j * wide + left],
                    Place[up * wide + i] - Place[low * wide + i]);

                // Where the surface ends in a point, the row before has the normal.
                var before = j > 0 ? Normal[(j - 1) * wide + i] : Vector3.UnitY;
                Normal[j * wide + i] = normal.LengthSquared() > 1e-14f ? Vector3.Normalize(normal) : before;
            }
        }
    }

    internal void TurnNormals() {
        for (int i = 0; i < Normal.Length; i++) Normal[i] = -Normal[i];
    }

    /// <summary>
    /// A point on a round surface, such as a head, by its row and its angle. Each loop gives the front, sides and back
    /// of one row.
    /// </summary>
    internal static Vector3 Around(float[][] loops, float row, float turn) {
        int at = Math.Clamp((int)row, 0, loops.Length - 2);
        float t = row - at;
        Span<float> now = stackalloc float[7];
        for (int i = 0; i < 7; i++) {
            float b = loops[at][i];
            float c = loops[at + 1][i];
            float a = at > 0 ? loops[at - 1][i] : 2 * b - c;
            float d = at + 2 < loops.Length ? loops[at + 2][i] : 2 * c - b;
            now[i] = b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
        }
        float sin = MathF.Sin(turn);
        float cos = MathF.Cos(turn);
        float k = MathF.Pow(MathF.Pow(MathF.Abs(sin), 2.15f) + MathF.Pow(MathF.Abs(cos), 2.15f), -1 / 2.15f);
        var (endY, endZ) = cos > 0 ? (now[0], now[1]) : (now[5], now[6]);
        return new(now[2] * k * sin, float.Lerp(now[3], endY, cos * cos),
            now[4] + (endZ - now[4]) * k * MathF.Abs(cos));
    }

    /// <summary>Angle of a column. Points are closest together in front.</summary>
    internal static float Turn(int i, int wide) {
        float q = 2f * i / (wide - 1) - 1;
        return MathF.PI * (0.45f * q + 0.55f * q * q * q);
    }
}
