/*
 * Lets a grid vector stand in for separate indices when rectangular or jagged arrays are read or
 * written, and gives the size of rectangular ones. Each method first passes its array through
 * Checked, which throws on null and otherwise hands the same array back, so the check fits inside
 * one expression. The indices go to the array unchanged, and one out of range throws
 * IndexOutOfRangeException.
 */
namespace Bexa;

/// <summary>Reads and writes arrays by grid coordinates.</summary>
public static class IntVectorArrayExtensions {
    /// <summary>
    /// Arguments are evaluated left to right, so the check in the first also covers the second.
    /// </summary>
    public static Vector2i GetSize<T>(this T[,] array) => new(Checked(array).GetLength(0), array.GetLength(1));
    public static Vector3i GetSize<T>(this T[,,] array) =>
        new(Checked(array).GetLength(0), array.GetLength(1), array.GetLength(2));

    public static T GetValue<T>(this T[,] array, Vector2i index) => Checked(array)[index.x, index.y];
    public static T GetValue<T>(this T[][] array, Vector2i index) => Checked(array)[index.x][index.y];
    public static T GetValue<T>(this T[,,] array, Vector3i index) => Checked(array)[index.x, index.y, index.z];
    public static T GetValue<T>(this T[][][] array, Vector3i index) => Checked(array)[index.x][index.y][index.z];

    public static void SetValue<T>(this T[,] array, T newValue, Vector2i index) =>
        Checked(array)[index.x, index.y] = newValue;
    public static void SetValue<T>(this T[][] array, T newValue, Vector2i index) =>
        Checked(array)[index.x][index.y] = newValue;
    public static void SetValue<T>(this T[,,] array, T newValue, Vector3i index) =>
        Checked(array)[index.x, index.y, index.z] = newValue;
    public static void SetValue<T>(this T[][][] array, T newValue, Vector3i index) =>
        Checked(array)[index.x][index.y][index.z] = newValue;

    public static void CheckArrayArgumentNotNull(object? array) => ArgumentNullException.ThrowIfNull(array);

    static A Checked<A>(A array) where A : class {
        CheckArrayArgumentNotNull(array);
        return array;
    }
}
