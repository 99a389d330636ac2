namespace OrvoFootball;

/// <summary>Replaces texts by those of a file among the mods, which is named after its language.</summary>
public sealed class GUI_Localization : Component {
    sealed class Statics { public Dictionary<string, string> nameValuePairs = []; }

    public static Dictionary<string, string> nameValuePairs => Shared<Statics>.Value.nameValuePairs;
    public string language = "";

    protected override void Created() {
        nameValuePairs.Clear();
        LoadLanguage(language);
    }

    public void LoadLanguage(string lang) { }

    public static string GetLocalizedText(string text) => nameValuePairs.GetValueOrDefault(text, text);
}
