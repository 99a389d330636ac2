using System.Globalization;

namespace OrvoFootball.Tools.League;

/// <summary>A change such as "SPD+6": a name and the amount that is added to it.</summary>
readonly record struct Change(string Name, int Amount) {
    public static Change Parse(string text) {
        int sign = text.LastIndexOfAny(['+', '-']);
        return new(text[..sign], int.Parse(text[sign..], CultureInfo.InvariantCulture));
    }
}
