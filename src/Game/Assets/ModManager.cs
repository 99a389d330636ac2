using System.Globalization;
using Utility.Logging;

namespace OrvoFootball;

/// <summary>
/// Gives access to the "Mods" folder beside the game's content: to its teams, fields, settings and logs.
/// </summary>
public sealed partial class ModManager : Component {
    public static ModManager self {
        get => Door<ModManager>.Value;
        private set => Door<ModManager>.Value = value;
    }

    public const string modPath = "/Mods/";
    const string TeamModsFolder = "Team Mods/";

    public static readonly IReadOnlyList<string> ValidExtensions = [".png", ".jpg", ".jpeg", ".tga"];
    public static readonly IReadOnlyList<string> UniformFileExtensions = [".txt", ".rtf"];

    sealed class Statics { public string appPath = ""; }
    /// <summary>The folder that holds the mods folder; empty until the mods have started.</summary>
    public static string appPath {
        get => Shared<Statics>.Value.appPath;
        private set => Shared<Statics>.Value.appPath = value;
    }

    string[] userModFolders = [];

    protected override void Created() {
        if (self is not null) {
            Node.Destroy();
            return;
        }
        self = this;
    }

    static string ParentOfData =>
        Path.GetDirectoryName(Path.GetFullPath(World.Current.Host.ContentFolder))!.Replace('\\', '/').TrimEnd('/');
    public static string AppModPath => ParentOfData + modPath;
    public static string GetAppPath() => appPath;
    public static string GetModPath() => modPath;

    /// <summary>Looks for team mods. Has to run before any mod team, mod portrait or mod uniform is used.</summary>
    public void Init() {
        appPath = ParentOfData;
        CreateUserModFolders();
        TeamModManager.Path(appPath + modPath + TeamModsFolder);
        TeamModManager.Init();
        FillCustomPlaybooks();
    }

    /// <summary>
    /// Lists the team folders that have all their files, without the sample, and logs what the others lack.
    /// </summary>
    public void CreateUserModFolders() {
        var names = Folders(appPath + modPath + TeamModsFolder).Select(name => IsComplete(name) ? name : "REMOVE");
        userModFolders = RemoveExtraDirectories([.. names]);
    }

    public static string[] RemoveExtraDirectories(string[] folders) =>
        [.. folders.Where(folder => folder is not ("SAMPLE" or "REMOVE"))];
    public int GetCountOfTeamFolders() => userModFolders.Length;
    /// <summary>The folder of a mod team; empty for one that is no longer there.</summary>
    public string GetTeamFolderAt(int i) => (uint)i < (uint)userModFolders.Length ? userModFolders[i] : "";

    static bool IsComplete(string name) {
        string folder = appPath + modPath + TeamModsFolder + name;
        var log = new Logger(appPath + modPath + "/Logs/", "StartupLoadMods", "txt", addTimeStamp: true);
        if (!Directory.Exists(folder + "/Uniforms/")) {
            log.Log(LogType.ERROR,
                $"An unknown error occurred when trying to parse something in {folder}, not loading this team");
            return false;
        }
        bool isComplete = true;
        void Require(bool isThere, string what) {
            if (isThere) return;
            log.Log(LogType.ERROR, $"Could not find {what}, not loading this team");
            isComplete = false;
        }

        string[] texts = ["TEAM.TXT", "PLAYCALLING.TXT", "ROSTER.CSV", "COACHINGSTAFF.CSV"];
        foreach (string file in texts) Require(FindFile(folder, file) is not null, $"{folder}/{file}");

        bool hasUniforms = FilesWith(folder + "/Uniforms/", UniformFileExtensions).Any();
        Require(hasUniforms, $"any uniform files in {folder}/Uniforms/");

        string[] pictures = ["endzone.png", "large_logo.png", "small_logo.png", "tiny_logo.png", "medium_logo.png"];
        foreach (string file in pictures) Require(FindFile(folder, file) is not null, $"{file} in {folder}");
        return isComplete;
    }

    static string[] Folders(string parent) =>
        Directory.Exists(parent) ? [.. Directory.GetDirectories(parent).Select(Path.GetFileName)!] : [];

    static string[] Files(string folder) => Directory.Exists(folder) ? Directory.GetFiles(folder) : [];

    internal static IEnumerable<string> FilesWith(string folder, IReadOnlyList<string> extensions) =>
        Files(folder).Where(file => extensions.Contains(Path.GetExtension(file), StringComparer.OrdinalIgnoreCase));

    /// <summary>The file's path, ignoring upper and lower case, or null if it is missing.</summary>
    public static string? FindFile(string folder, string name) =>
        Array.Find(Files(folder), file => Path.GetFileName(file).Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>The field with that name, ignoring upper and lower case. Throws unless there is exactly one.</summary>
    public static Picture LoadCustomField(string fieldName) {
        string[] files = [.. FilesWith(AppModPath + "Fields/", ValidExtensions).Where(HasName)];
        if (files.Length == 0) throw new FileNotFoundException($"Could not find a field with name: '{fieldName}'");
        if (files.Length > 1)
            throw new FileNotFoundException($"There is more than one field with name: '{fieldName}'");
        return CreateTexture(files[0])
            ?? throw new FileNotFoundException($"Could not read the field with name: '{fieldName}'");

        bool HasName(string file) =>
            Path.GetFileNameWithoutExtension(file).Equals(fieldName, StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>Reads a picture. If the file cannot be read, returns null, and the log says why.</summary>
    public static Picture? CreateTexture(string file) {
        void Refuse(Exception failure) => World.Current.Log.Warning($"Cannot read {file}: {failure.Message}");
        try {
            return Png.Open(file, Refuse);
        } catch (Exception failure)
            when (failure is IOException or UnauthorizedAccessException or InvalidDataException) {
            Refuse(failure);
            return null;
        }
    }

    /// <summary>The pairs of "key=value" lines. If a key is repeated, its first value counts.</summary>
    public static Dictionary<string, string> ConvertLinesToDictionary(string[] lines) {
        var pairs = new Dictionary<string, string>();
        foreach (var (key, value) in AssetManager.ReadPairs(lines))
            if (!pairs.TryAdd(key, value)) World.Current.Log.Warning("A repeated key was skipped: " + key);
        return pairs;
    }

    /// <summary>The settings in a file under the mods folder. Empty if the file is missing or cannot be read.</summary>
    public static Dictionary<string, string> LoadNameValuePairTextFile(string pathAndFilename) {
        string path = AppModPath + pathAndFilename;
        if (FindFile(Path.GetDirectoryName(path)!, Path.GetFileName(path)) is not { } file) return [];
        try {
            return ConvertLinesToDictionary(File.ReadAllText(file).Split('\n'));
        } catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) {
            World.Current.Log.Warning($"Cannot read {file}: {failure.Message}");
            return [];
        }
    }

    public static float? ParseFloat(string value) =>
        float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : null;

    /// <summary>
    /// Writes a text file, over the old one if there is any. Writes nothing if the folder is missing.
    /// </summary>
    public static void SaveLinesToTextFile(string folderUnderMods, string filenameWithExtension,
        IEnumerable<string> lines) {
        string folder = AppModPath + folderUnderMods;
        if (!Directory.Exists(folder)) {
            World.Current.Log.Warning($"Could not find the folder '{folderUnderMods}' under the Mods folder!");
            return;
        }
        File.WriteAllText(Path.Combine(folder, filenameWithExtension),
            string.Concat(lines.Select(line => line + Environment.NewLine)));
    }
}
