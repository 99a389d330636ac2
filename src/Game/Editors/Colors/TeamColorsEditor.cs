using System.Globalization;

namespace OrvoFootball;

/// <summary>Gives the team its three colors, one by one or as a scheme.</summary>
public sealed partial class TeamColorsEditor : EditorWindow {
    protected override TeamSide Side => TeamSide.Colors;
    public override Element? FirstFocus => null;

    static readonly Color noColor = new(0, 1, 1);

    /// <summary>The color of "#" and six hexadecimal digits; one that is no team's where the text is something else.</summary>
    public static Color ConvertHexToColor(string text) {
        if (text is ['#', .. { Length: 6 } digits] && int.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out int rgb))
            return Color.FromBytes(rgb >> 16, rgb >> 8 & 255, rgb & 255);
        World.Current.Log.Warning("Invalid HEX string input");
        return noColor;
    }
}
