using System.Runtime.CompilerServices;

namespace OrvoFootball;

/// <summary>
/// Owns the saved data. Only this class reads, writes and deletes the files. A file error never ends the game: it is
/// logged, and <see cref="TakeTrouble"/> returns a message for the user.
/// </summary>
public sealed partial class SavedGameManager : Component {
    public static SavedGameManager self {
        get => Door<SavedGameManager>.Value;
        private set => Door<SavedGameManager>.Value = value;
    }

    const string saveFileExt = ".dat", teamDataFolder = "/Team_Data/";
    public const int FranchiseSlots = 4;

    public SGD_FranchiseData franchiseData = null!;
    public SGD_Achievements achievements = null!;
    public SGD_GameSettings gameSettings = null!;
    public SGD_ExhibitionSettings exhibitionSettings = null!;
    public SGD_TeamData currentTeamData = null!;
    readonly List<string> troubles = [];

    static string saveDataPath => World.Current.Host.SaveFolder;

    protected override void Created() {
        if (self is not null) {
            Node.Destroy();
            return;
        }
        self = this;
        CreateSaveDataObjects();
        LoadAllStartupData();
    }

    void CreateSaveDataObjects() {
        LogOperation();
        CreateNewFranchiseData();
        gameSettings = new("/GameSettings");
        achievements = new("/Achievements");
        exhibitionSettings = new("/ExhibitionSettings");
        currentTeamData = new("");
    }

    void LoadAllStartupData() {
        LogOperation();
        CreateTeamFolder();
        CalculateNumberOfUserCreatedTeams();
        LoadGameSettings();
        LoadExhibitionSettings();
    }

    /// <summary>The next message for the user about his files; null when all is well.</summary>
    public string? TakeTrouble() {
        if (troubles.Count == 0) return null;
        string first = troubles[0];
        troubles.RemoveAt(0);
        return first;
    }

    /// <summary>Keeps a message for the user, unless the same one is still waiting.</summary>
    void AddTrouble(string trouble) {
        if (!troubles.Contains(trouble)) troubles.Add(trouble);
    }

    // ---- files

    /// <summary>Writes a record to its file. False when that failed; the old file is then unharmed.</summary>
    bool SaveData<T>(T record, string slot = "", string about = "", [CallerMemberName] string operation = "")
        where T : SavedGameData {
        string fileName = record.fileName + slot + saveFileExt;
        LogOperation(about, operation);
        LogOperation($" path: {saveDataPath} fileName: {fileName}");
        record.Stamp(World.Current.Host.Now());
        try {
            SaveFile.Write(saveDataPath + fileName, record, HeaderOf(record));
            return true;
        } catch (IOException failure) {
            World.Current.Log.Error($"Cannot save {fileName}: {failure.Message}");
            AddTrouble(SaveFile.IsNewer(saveDataPath + fileName)
                ? SaveTrouble.Newer(fileName, isSetAside: false)
                : SaveTrouble.NotSaved(fileName));
            return false;
        }
    }

    /// <summary>The record of a file; null when there is no file, or it could not be read.</summary>
    T? LoadData<T>(string fileName, string about = "", [CallerMemberName] string operation = "")
        where T : SavedGameData {
        LogOperation(about, operation);
        LogOperation($" dataPath: {saveDataPath} fileName: {fileName}");
        if (SaveFile.IsNewer(saveDataPath + fileName)) {
            // A franchise or a team stays in place for the newer version. Settings and achievements are set aside, or
            // this version could not save its own.
            bool staysInPlace = typeof(T) == typeof(SGD_FranchiseData) || typeof(T) == typeof(SGD_TeamData);
            if (!staysInPlace) SetAside(fileName, "newer");
            AddTrouble(SaveTrouble.Newer(fileName, isSetAside: !staysInPlace));
            return null;
        }
        var record = SaveFile.Read<T>(saveDataPath + fileName, out string? trouble);
        if (trouble is not null) AddTrouble(SaveTrouble.NotRead(fileName, hasOlder: record is not null));
        return record;
    }

    static void SetAside(string fileName, string ending) {
        try {
            SaveFile.SetAside(saveDataPath + fileName, ending);
        } catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) {
            World.Current.Log.Error($"Cannot set {fileName} aside: {failure.Message}");
        }
    }

    /// <summary>Loads the stored record that replaces the current one, under the current one's file name.</summary>
    T? LoadInPlaceOf<T>(T current, string slot = "", [CallerMemberName] string operation = "") where T : SavedGameData {
        // Otherwise, settings would be lost if a team's file was open elsewhere a moment ago.
        PatientFile.WaitAgain();
        var record = LoadData<T>(current.fileName + slot + saveFileExt, operation: operation);
        if (record is null) return null;
        record.fileName = current.fileName;
        record.Mend();
        return record;
    }

    void DeleteData(string fileName, string about = "", [CallerMemberName] string operation = "") {
        LogOperation(about, operation);
        LogOperation($" dataPath: {saveDataPath} fileName: {fileName}");
        try {
            if (File.Exists(saveDataPath + fileName)) SaveFile.Delete(saveDataPath + fileName);
        } catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) {
            World.Current.Log.Error($"Error deleing file: {failure.Message} {failure}");
            AddTrouble(SaveTrouble.NotDeleted(fileName));
        }
    }

    static string HeaderOf(SavedGameData record) =>
        record is SGD_FranchiseData franchise ? FranchiseCard.Write(franchise.SlotCard()) : record.gameVersion;

    /// <summary>Logs each step of the work with files, to find out later what happened to one.</summary>
    static void LogOperation(string about = "", [CallerMemberName] string operation = "") =>
        World.Current.Log.Info($"#{nameof(SavedGameManager)}#{nameof(SavedGameManager)} at {operation}{about}");
}
