using System.Globalization;
using OrvoFootball;

namespace Bexa;

public static class StringExtensions {
    /// <summary>Puts the seconds since the game was started before the text.</summary>
    public static string WithTimestamp(this string source) =>
        string.Format(CultureInfo.CurrentCulture, "[{0:000.000}] {1}", World.Current.Clock.RealTime, source);

    /// <summary>The text as a whole number; 0 if it is none.</summary>
    public static int ToInt(this string? source) => AssetManager.TryParseInt(source, out int value) ? value : 0;

    public static bool IsNullOrEmpty(this string? source) => string.IsNullOrEmpty(source);
    public static bool IsEmptyOrWhiteSpaceOrNull(this string? source) => string.IsNullOrWhiteSpace(source);

    public static string RemoveCharactersInString(this string source, string? removeStr) =>
        removeStr is null ? source : string.Concat(source.Where(c => !removeStr.Contains(c)));
    public static string RemoveWhitespace(this string source) => RemoveCharactersInString(source, " \r\n\t");

    /// <summary>Whether both texts are the same. Upper and lower case count as different.</summary>
    public static bool IsEqual(this string source, string? str) => string.Equals(source, str, StringComparison.Ordinal);

    public static string? UppercaseFirst(this string? source) =>
        source.IsNullOrEmpty() ? source : char.ToUpper(source![0], CultureInfo.CurrentCulture) + source[1..];

    /// <summary>
    /// Whether either text ends with the other. <c>text.EndsWith(x)</c> runs the usual method, not this one.
    /// </summary>
    public static bool EndsWith(string source, string suffix) =>
        source.EndsWith(suffix, StringComparison.Ordinal) || suffix.EndsWith(source, StringComparison.Ordinal);

    /// <summary>
    /// Whether either text starts with the other. <c>text.StartsWith(x)</c> runs the usual method, not this one.
    /// </summary>
    public static bool StartsWith(string source, string prefix) =>
        source.StartsWith(prefix, StringComparison.Ordinal) || prefix.StartsWith(source, StringComparison.Ordinal);
}
