namespace OrvoFootball;

/// <summary>
/// Translations of the game's texts, from a file in the mods folder that has the language's name. Not used by the game.
/// </summary>
public sealed class GUI_Localization : Component {
    sealed class Statics { public Dictionary<string, string> nameValuePairs = []; }

    public static Dictionary<string, string> nameValuePairs => Shared<Statics>.Value.nameValuePairs;
    public string language = "";

    protected override void Created() {
        nameValuePairs.Clear();
        LoadLanguage(language);
    }

    /// <summary>Reads lines of the form "text=replacement". If a text comes twice, its first line counts.</summary>
    public void LoadLanguage(string lang) {
        string[] lines;
        try {
            // The name must not lead to another folder.
            if (lang != Path.GetFileName(lang)) throw new IOException(lang);
            lines = AssetManager.SplitTextFile(File.ReadAllText($"{ModManager.AppModPath}{lang}.txt"));
        } catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) {
            World.Current.Log.Info("No Language Found, returning.");
            return;
        }
        foreach (string line in lines) {
            if (line.StartsWith('#') || line.Split('=') is not [var key, var value]) continue;
            key = AssetManager.TrimString(key);
            value = AssetManager.TrimString(value);
            if (key != "" && value != "") nameValuePairs.TryAdd(key, value);
        }
    }

    public static string GetLocalizedText(string text) => nameValuePairs.GetValueOrDefault(text, text);
}
