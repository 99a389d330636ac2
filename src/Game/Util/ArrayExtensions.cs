namespace Bexa;

public static class ArrayExtensions {
    public static bool InRange<T>(this T[]? source, int index) =>
        source is not null && (uint)index < (uint)source.Length;

    /// <summary>Inserts a value after the one at the index; -1 inserts at the front.</summary>
    public static void InsertAfter<T>(ref T[] source, int index, T val) =>
        source = [.. source[..(index + 1)], val, .. source[(index + 1)..]];

    /// <summary>A random element; the default value for an empty array.</summary>
    public static T? PickRandom<T>(this T[]? source) =>
        source is { Length: > 0 } ? source[World.Current.Dice.Int(0, source.Length)] : default;

    public static T[] RemoveAt<T>(this T[] source, int index) => [.. source[..index], .. source[(index + 1)..]];
    public static void RemoveAt<T>(ref T[] source, int index) => source = source.RemoveAt(index);

    public static void Shuffle<T>(this T[] source) {
        for (int i = 0; i < source.Length; i++) {
            int other = World.Current.Dice.Int(i, source.Length);
            (source[i], source[other]) = (source[other], source[i]);
        }
    }
}
