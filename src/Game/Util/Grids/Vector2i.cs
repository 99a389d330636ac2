/*
 * Holds a pair of integer coordinates with the arithmetic, comparisons and conversions a grid
 * needs. Static methods and operators return a new value, while Set, the indexer's setter and the
 * instance forms of Scale and the rotations change the vector they are called on. As a struct it
 * is copied on assignment, so such a change reaches only that one copy. Lengths are worked out as
 * floats, sums and products in integers.
 */
namespace Bexa;

/// <summary>A place on a grid.</summary>
public struct Vector2i(int x, int y) : IEquatable<Vector2i> {
    public const int X_INDEX = 0, Y_INDEX = 1;

    public int x = x, y = y;

    public static Vector2i zero => default;
    public static Vector2i one => new(1, 1);
    public static Vector2i up => new(0, 1);
    public static Vector2i down => new(0, -1);
    public static Vector2i left => new(-1, 0);
    public static Vector2i right => new(1, 0);

    public void Set(int x, int y) => (this.x, this.y) = (x, y);

    public int this[int index] {
        readonly get => index switch { X_INDEX => x, Y_INDEX => y, _ => throw InvalidIndex() };
        set {
            if (index == X_INDEX) x = value;
            else if (index == Y_INDEX) y = value;
            else throw InvalidIndex();
        }
    }

    static IndexOutOfRangeException InvalidIndex() => new("Invalid Vector2i index!");

    /// <summary>
    /// x and y become floats before they are multiplied, so (50000, 0) gives about 2.5 billion,
    /// which an int could not hold.
    /// </summary>
    public readonly float sqrMagnitude => (float)x * x + (float)y * y;
    public readonly float magnitude => MathF.Sqrt(sqrMagnitude);
    public static float SqrMagnitude(Vector2i a) => a.sqrMagnitude;
    public static float Magnitude(Vector2i a) => a.magnitude;
    public static float Distance(Vector2i a, Vector2i b) => (a - b).magnitude;
    public static int Dot(Vector2i lhs, Vector2i rhs) => lhs.x * rhs.x + lhs.y * rhs.y;
    public static Vector2i Min(Vector2i lhs, Vector2i rhs) => new(int.Min(lhs.x, rhs.x), int.Min(lhs.y, rhs.y));
    public static Vector2i Max(Vector2i a, Vector2i b) => new(int.Max(a.x, b.x), int.Max(a.y, b.y));

    /// <summary>
    /// Whether this place is in the rectangle between two corners. The second corner's column and row are outside.
    /// </summary>
    public readonly bool IsWithinBounds(Vector2i from, Vector2i to) =>
        x >= from.x && x < to.x && y >= from.y && y < to.y;

    public void Scale(Vector2i scale) => this = Scale(this, scale);
    public static Vector2i Scale(Vector2i a, Vector2i b) => new(a.x * b.x, a.y * b.y);
    public void RotateCW() => this = RotateCW(this);
    /// <summary>
    /// Clockwise with y pointing up: up (0, 1) becomes right (1, 0), and right becomes down (0,
    /// -1).
    /// </summary>
    public static Vector2i RotateCW(Vector2i a) => new(a.y, -a.x);
    public void RotateCCW() => this = RotateCCW(this);
    public static Vector2i RotateCCW(Vector2i a) => new(-a.y, a.x);

    /// <summary>
    /// Visits each place in the rectangle between two corners, column by column, without the second
    /// corner's column and row.
    /// </summary>
    public static void RectLoop(Vector2i from, Vector2i to, Action<Vector2i> body) {
        // Checked before the loops, so a missing body throws even when the rectangle is empty. It
        // is empty if to.x <= from.x or to.y <= from.y.
        ArgumentNullException.ThrowIfNull(body);
        for (int x = from.x; x < to.x; x++) {
            for (int y = from.y; y < to.y; y++) body(new(x, y));
        }
    }

    public static Vector2i operator +(Vector2i a, Vector2i b) => new(a.x + b.x, a.y + b.y);
    public static Vector2i operator -(Vector2i a, Vector2i b) => new(a.x - b.x, a.y - b.y);
    public static Vector2i operator -(Vector2i a) => new(-a.x, -a.y);
    public static Vector2i operator *(int d, Vector2i a) => new(d * a.x, d * a.y);
    public static Vector2i operator *(Vector2i a, int d) => d * a;
    /// <summary>
    /// Integer division drops the fraction towards zero, so (-3, 3) / 2 is (-1, 1). A d of zero
    /// throws DivideByZeroException.
    /// </summary>
    public static Vector2i operator /(Vector2i a, int d) => new(a.x / d, a.y / d);
    public static bool operator ==(Vector2i a, Vector2i b) => a.Equals(b);
    public static bool operator !=(Vector2i a, Vector2i b) => !a.Equals(b);

    /// <summary>
    /// The casts cut the fraction off instead of rounding: (1.9, -1.9) becomes (1, -1).
    /// </summary>
    public static explicit operator Vector2i(Vector2 v) => new((int)v.X, (int)v.Y);
    public static explicit operator Vector2i(Vector3 v) => new((int)v.X, (int)v.Y);
    public static implicit operator Vector2(Vector2i v) => new(v.x, v.y);
    public static implicit operator Vector3(Vector2i v) => new(v.x, v.y, 0);

    public readonly bool Equals(Vector2i other) => x == other.x && y == other.y;
    public override readonly bool Equals(object? other) => other is Vector2i v && Equals(v);
    /// <summary>
    /// The shift comes before the XOR, so (1, 2) gives 64 ^ 2 = 66. Different places can share a
    /// code, as (1, 0) and (0, 64) do; Equals then tells them apart.
    /// </summary>
    public override readonly int GetHashCode() => x << 6 ^ y;
    public override readonly string ToString() => $"({x}, {y})";
}
