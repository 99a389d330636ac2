namespace OrvoFootball;

/// <summary>
/// Messages for the user about files that could not be read, saved or deleted. They speak of his settings or a
/// franchise, not of files: the log has those.
/// </summary>
static class SaveTrouble {
    internal static string NotSaved(string fileName) =>
        $"{NameOf(fileName)} could not be saved. The disk may be full, the folder read-only, or the file in use.";
    internal static string NotDeleted(string fileName) =>
        $"{NameOf(fileName)} could not be deleted. Something else may be using the file.";

    /// <param name="hasOlder">Whether an older save could be read instead.</param>
    internal static string NotRead(string fileName, bool hasOlder) {
        string notRead = $"{NameOf(fileName)} could not be read. ";
        if (hasOlder) return notRead + "An older save is used instead.";
        if (IsSettings(fileName)) return notRead + "The defaults are used instead.";
        return notRead + "Nothing was deleted.";
    }

    /// <summary>For a file that a newer version of the game has saved.</summary>
    internal static string Newer(string fileName, bool isSetAside) =>
        $"{NameOf(fileName)} {(IsPlural(fileName) ? "come" : "comes")} from a newer version of the game. "
        + (isSetAside ? "They are kept for it, and this version starts fresh." : "It can only be opened there.");

    /// <summary>
    /// Whether the sentence needs the plural: settings and achievements do, a franchise and a team don't.
    /// </summary>
    static bool IsPlural(string fileName) =>
        IsSettings(fileName) || fileName.Contains("Achievements", StringComparison.Ordinal);
    static bool IsSettings(string fileName) => fileName.Contains("Settings", StringComparison.Ordinal);

    static string NameOf(string fileName) {
        string name = Path.GetFileNameWithoutExtension(fileName);
        return name switch {
            "GameSettings" => "Your settings",
            "ExhibitionSettings" => "Your match settings",
            "Achievements" => "Your achievements",
            _ when fileName.Contains("Team_Data", StringComparison.Ordinal) => "One of your teams",
            _ => "Your franchise",
        };
    }
}
