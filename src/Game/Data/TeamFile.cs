using System.Globalization;

namespace OrvoFootball;

/// <summary>The content of a team's text file: its names, colors, playbooks and field.</summary>
public sealed class TeamFile {
    const string NotFound = "NOT FOUND";

    readonly Dictionary<string, string> nameValuePairs = [];

    /// <summary>Adds a value, in capitals. A key that is there already keeps its first value.</summary>
    public void AddNameValuePair(string name, string value) {
        if (!nameValuePairs.TryAdd(name, value.ToUpperInvariant()))
            World.Current.Log.Warning($"A repeated key of a team was skipped: {name}");
    }

    /// <summary>Whether the file has the team's city, name and abbreviation, and no key without a value.</summary>
    internal bool IsComplete =>
        nameValuePairs is not null
        && !nameValuePairs.ContainsValue(null!)
        && nameValuePairs.ContainsKey("TeamCity")
        && nameValuePairs.ContainsKey("TeamName")
        && nameValuePairs.ContainsKey("TeamAbbrev");

    /// <summary>Overwrites the other file's values with those of this one, and returns the other file.</summary>
    internal TeamFile CopyOver(TeamFile other) {
        foreach (var (key, value) in nameValuePairs ?? [])
            if (value is not null) other.nameValuePairs[key] = value;
        return other;
    }

    public string SafeLoadValue(string key) => nameValuePairs.GetValueOrDefault(key, NotFound);

    /// <summary>The color under that key; magenta where there is none.</summary>
    public Color SafeLoadColor(string key) {
        AssetManager.TryConvertToColor(SafeLoadValue(key), out var color);
        return new(Math.Clamp(color.R, 0, 1), Math.Clamp(color.G, 0, 1), Math.Clamp(color.B, 0, 1));
    }

    public int SafeLoadInt(string key, int backup) {
        if (AssetManager.TryParseInt(SafeLoadValue(key), out int value)) return value;
        World.Current.Log.Warning("Hit safe load int value for key: " + key);
        return backup;
    }

    string LoadValue(string key, string defaultValue) {
        string value = SafeLoadValue(key);
        return value.Equals(NotFound, StringComparison.OrdinalIgnoreCase) ? defaultValue : value;
    }

    float LoadFloat(string key, float defaultValue) {
        string text = SafeLoadValue(key);
        bool isNumber = float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float value);
        return isNumber && float.IsFinite(value) ? value : defaultValue;
    }

    public string GetCity() => SafeLoadValue("TeamCity");
    public string GetName() => SafeLoadValue("TeamName");
    public string GetAbbreviation() => SafeLoadValue("TeamAbbrev");
    public string GetOffensivePlaybook() => LoadValue("OffPlaybook", "SINGLEBACK");
    public string GetDefensivePlaybook() => LoadValue("DefPlaybook", "FOUR THREE");
    public string GetLeague() => LoadValue("League", "ORVO LEAGUE");
    public Color GetPrimaryColor() => SafeLoadColor("PrimaryColor");
    public Color GetSecondaryColor() => SafeLoadColor("SecondaryColor");
    public Color GetAlternateColor() => SafeLoadColor("AlternateColor");
    public string GetCustomExternalFieldTextureName() => LoadValue("TeamField", "");
    public float GetCustomFieldHashLocation() => LoadFloat("TeamFieldHashLocation", FieldManager.DEFAULT_HASH_OFFSET);
    public float GetCustomFieldPATLocation() =>
        FieldManager.FromOwnGoal(LoadFloat("TeamFieldPATLocation", FieldManager.NORTH_PAT_LOCATION));

    // Names stay as the user typed them.
    public void SetCity(string value) => nameValuePairs["TeamCity"] = value;
    public void SetName(string value) => nameValuePairs["TeamName"] = value;
    public void SetAbbreviation(string value) => nameValuePairs["TeamAbbrev"] = value;
    public void SetOffensivePlaybook(string value) => nameValuePairs["OffPlaybook"] = value;
    public void SetDefensivePlaybook(string value) => nameValuePairs["DefPlaybook"] = value;
    public void SetTeamHashLocation(string value) => nameValuePairs["TeamFieldHashLocation"] = value;
    public void SetTeamPATLocation(string value) => nameValuePairs["TeamFieldPATLocation"] = value;

    const string TypedAbbreviation = "TypedAbbrev";

    /// <summary>Whether the abbreviation is the user's own choice.</summary>
    internal bool HasTypedAbbreviation => nameValuePairs.ContainsKey(TypedAbbreviation);

    /// <summary>Sets the abbreviation, and remembers that the user has typed it.</summary>
    internal void SetTypedAbbreviation(string value) {
        SetAbbreviation(value);
        nameValuePairs[TypedAbbreviation] = "Y";
    }
}
