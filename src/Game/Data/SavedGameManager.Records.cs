namespace OrvoFootball;

// Settings, achievements and franchises, each with its file.
public sealed partial class SavedGameManager {
    public void LoadGameSettings() => gameSettings = LoadInPlaceOf(gameSettings) ?? gameSettings;
    public void LoadExhibitionSettings() =>
        exhibitionSettings = LoadInPlaceOf(exhibitionSettings) ?? exhibitionSettings;
    public void LoadAchievements() => achievements = LoadInPlaceOf(achievements) ?? achievements;

    public bool SaveGameSettings() => SaveData(gameSettings);
    public bool SaveExhibitionSettings() => SaveData(exhibitionSettings);
    public bool SaveAchievements() => SaveData(achievements);

    public void DeleteGameSettings() => DeleteData(gameSettings.fileName + saveFileExt);
    public void DeleteExhibitionSettings() => DeleteData(exhibitionSettings.fileName + saveFileExt);
    public void DeleteAchievements() => DeleteData(achievements.fileName + saveFileExt);

    // ---- franchises

    public void CreateNewFranchiseData() {
        LogOperation();
        franchiseData = new SGD_FranchiseData("/FranchiseData");
    }

    public SGD_FranchiseData GetFranchiseData() => franchiseData;

    string FranchiseFile(string slot) => franchiseData.fileName + slot + saveFileExt;

    public bool FranchiseSlotExists(int slot) {
        LogOperation($" slot: {slot}");
        return File.Exists(saveDataPath + FranchiseFile($"{slot}"));
    }

    /// <summary>The slot that was written last; the first while all are empty.</summary>
    public int LastFranchiseSlot =>
        Enumerable.Range(0, FranchiseSlots)
            .MaxBy(slot => File.GetLastWriteTimeUtc(saveDataPath + FranchiseFile($"{slot}")));

    /// <summary>Whether a newer version of the game has saved the franchise in this slot.</summary>
    public bool IsFranchiseSlotNewer(int slot) => SaveFile.IsNewer(saveDataPath + FranchiseFile($"{slot}"));

    /// <summary>
    /// The content of a slot's card, read without loading the franchise; null if the slot is empty or can't be read.
    /// </summary>
    public FranchiseCard? FranchiseSlotCard(int slot) =>
        FranchiseCard.Read(SaveFile.Header(saveDataPath + FranchiseFile($"{slot}")));

    /// <summary>
    /// Loads the franchise of the chosen slot, unless it was just created and has no file yet. False when the file
    /// cannot be read: then the franchise in memory is emptied, so that another slot's isn't saved in its place.
    /// </summary>
    public bool LoadFranchiseData() {
        bool isSaved = File.Exists(saveDataPath + FranchiseFile(PersistentData.saveSlot));
        if (LoadInPlaceOf(franchiseData, PersistentData.saveSlot) is { } franchise) franchiseData = franchise;
        else if (isSaved) {
            CreateNewFranchiseData();
            return false;
        }
        return true;
    }

    /// <summary>Saves the franchise. False if that fails, or if there is none.</summary>
    public bool SaveFranchiseData() => franchiseData.HasTeams && SaveData(franchiseData, PersistentData.saveSlot);
    public void DeleteFranchiseData(int slot) => DeleteData(FranchiseFile($"{slot}"), $" saveSlot: {slot}");

    // ---- everything

    /// <summary>
    /// Makes the game as new: deletes all saved files, and the data in memory, which would otherwise be saved again.
    /// </summary>
    public void DeleteAllSaveGameData() {
        LogOperation();
        for (int slot = 0; slot < FranchiseSlots; slot++) DeleteFranchiseData(slot);
        DeleteAllTeamData();
        DeleteGameSettings();
        DeleteAchievements();
        DeleteExhibitionSettings();
        TeamDataCache.ClearTeamDataCache();
        CreateSaveDataObjects();
    }
}
