namespace Bexa;

/// <summary>The order in which x, y and z are visited.</summary>
public enum LoopOrder { ZYX, ZXY, XZY, YZX, YXZ, XYZ }

/// <summary>A place in a three-dimensional grid.</summary>
public struct Vector3i(int x, int y, int z) : IEquatable<Vector3i> {
    public const int X_INDEX = 0, Y_INDEX = 1, Z_INDEX = 2;

    /// <summary>The axes of each <see cref="LoopOrder"/>, first to last: 0 is x, 1 is y, 2 is z.</summary>
    static readonly int[,] loopCoords = {
        { 2, 1, 0 },
        { 2, 0, 1 },
        { 0, 2, 1 },
        { 1, 2, 0 },
        { 1, 0, 2 },
        { 0, 1, 2 }
    };

    public int x = x, y = y, z = z;

    public Vector3i(int x, int y) : this(x, y, 0) { }

    public static Vector3i zero => default;
    public static Vector3i one => new(1, 1, 1);
    public static Vector3i up => new(0, 1, 0);
    public static Vector3i down => new(0, -1, 0);
    public static Vector3i left => new(-1, 0, 0);
    public static Vector3i right => new(1, 0, 0);
    public static Vector3i forward => new(0, 0, 1);
    public static Vector3i back => new(0, 0, -1);

    public void Set(int x, int y, int z) => (this.x, this.y, this.z) = (x, y, z);

    public int this[int index] {
        readonly get => index switch { X_INDEX => x, Y_INDEX => y, Z_INDEX => z, _ => throw InvalidIndex() };
        set {
            if (index == X_INDEX) x = value;
            else if (index == Y_INDEX) y = value;
            else if (index == Z_INDEX) z = value;
            else throw InvalidIndex();
        }
    }

    static IndexOutOfRangeException InvalidIndex() => new("Invalid Vector3i index!");

    /// <summary>The axis at this position in the loop order: 0 is x, 1 is y, 2 is z.</summary>
    public static int GetCoord(LoopOrder order, int position) => loopCoords[(int)order, position];

    /// <summary>Calculated with integers, so vectors longer than 46,340 overflow.</summary>
    public readonly float sqrMagnitude => Dot(this, this);
    public readonly float magnitude => MathF.Sqrt(sqrMagnitude);
    public static float SqrMagnitude(Vector3i a) => a.sqrMagnitude;
    public static float Magnitude(Vector3i a) => a.magnitude;
    public static float Distance(Vector3i a, Vector3i b) => (a - b).magnitude;
    public static int Dot(Vector3i lhs, Vector3i rhs) => lhs.x * rhs.x + lhs.y * rhs.y + lhs.z * rhs.z;
    public static Vector3i Cross(Vector3i a, Vector3i b) =>
        new(a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x);
    public static Vector3i Min(Vector3i lhs, Vector3i rhs) =>
        new(int.Min(lhs.x, rhs.x), int.Min(lhs.y, rhs.y), int.Min(lhs.z, rhs.z));
    public static Vector3i Max(Vector3i a, Vector3i b) => new(int.Max(a.x, b.x), int.Max(a.y, b.y), int.Max(a.z, b.z));

    /// <summary>
    /// Whether this place is in the box between two corners. The second corner's x, y and z are outside.
    /// </summary>
    public readonly bool IsWithinBounds(Vector3i from, Vector3i to) =>
        x >= from.x && x < to.x && y >= from.y && y < to.y && z >= from.z && z < to.z;

    public void Scale(Vector3i scale) => this = Scale(this, scale);
    public static Vector3i Scale(Vector3i a, Vector3i b) => new(a.x * b.x, a.y * b.y, a.z * b.z);

    /// <summary>Turns the vector by 90 degrees around an axis: 0 is x, 1 is y, 2 is z.</summary>
    public void RotateCW(int axis) => this = axis switch {
        X_INDEX => new(x, -z, y),
        Y_INDEX => new(z, y, -x),
        Z_INDEX => new(-y, x, z),
        _ => this,
    };

    public void RotateCCW(int axis) => this = axis switch {
        X_INDEX => new(x, z, -y),
        Y_INDEX => new(-z, y, x),
        Z_INDEX => new(y, -x, z),
        _ => this,
    };

    /// <summary>
    /// Visits each place in the box between two corners, without the second corner's x, y and z. z
    /// changes fastest, x slowest.
    /// </summary>
    public static void CubeLoop(Vector3i from, Vector3i to, Action<Vector3i> body) {
        ArgumentNullException.ThrowIfNull(body);
        for (int x = from.x; x < to.x; x++) {
            for (int y = from.y; y < to.y; y++) {
                for (int z = from.z; z < to.z; z++) body(new(x, y, z));
            }
        }
    }

    public static Vector3i operator +(Vector3i a, Vector3i b) => new(a.x + b.x, a.y + b.y, a.z + b.z);
    public static Vector3i operator -(Vector3i a, Vector3i b) => new(a.x - b.x, a.y - b.y, a.z - b.z);
    public static Vector3i operator -(Vector3i a) => new(-a.x, -a.y, -a.z);
    public static Vector3i operator *(int d, Vector3i a) => new(d * a.x, d * a.y, d * a.z);
    public static Vector3i operator *(Vector3i a, int d) => d * a;
    public static Vector3i operator /(Vector3i a, int d) => new(a.x / d, a.y / d, a.z / d);
    public static bool operator ==(Vector3i a, Vector3i b) => a.Equals(b);
    public static bool operator !=(Vector3i a, Vector3i b) => !a.Equals(b);

    public static explicit operator Vector3i(Vector3 v) => new((int)v.X, (int)v.Y, (int)v.Z);
    public static implicit operator Vector3(Vector3i v) => new(v.x, v.y, v.z);

    public readonly bool Equals(Vector3i other) => x == other.x && y == other.y && z == other.z;
    public override readonly bool Equals(object? other) => other is Vector3i v && Equals(v);
    public override readonly int GetHashCode() => x ^ y << 2 ^ z >> 2;
    public override readonly string ToString() => $"({x}, {y}, {z})";
}
