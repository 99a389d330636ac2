namespace OrvoFootball;

/// <summary>Text helpers that many screens share.</summary>
public static class Common {
    /// <summary>The name of an enumeration's value as it is shown: Head_Coach reads HEAD COACH.</summary>
    public static string EnumToString(string e) => e.Replace('_', ' ').ToUpperInvariant();

    /// <summary>Only 11 to 19 take TH whatever their last digit, so 111 reads 111ST.</summary>
    public static string GetOrdinalNumberFromInt(int number) => number + (number is >= 11 and <= 19 ? "TH" : (number % 10) switch {
        1 => "ST",
        2 => "ND",
        3 => "RD",
        _ => "TH",
    });
}
