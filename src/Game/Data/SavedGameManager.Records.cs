namespace OrvoFootball;

public sealed partial class SavedGameManager {
    public void LoadGameSettings() => gameSettings = LoadData<SGD_GameSettings>(gameSettings.fileName + saveFileExt) ?? gameSettings;
    public void LoadExhibitionSettings() =>
        exhibitionSettings = LoadData<SGD_ExhibitionSettings>(exhibitionSettings.fileName + saveFileExt) ?? exhibitionSettings;
    public void LoadAchievements() => achievements = LoadData<SGD_Achievements>(achievements.fileName + saveFileExt) ?? achievements;

    public bool SaveGameSettings() => SaveData(gameSettings);
    public bool SaveExhibitionSettings() => SaveData(exhibitionSettings);
    public bool SaveAchievements() => SaveData(achievements);

    public void DeleteGameSettings() => DeleteData(gameSettings.fileName + saveFileExt);
    public void DeleteExhibitionSettings() => DeleteData(exhibitionSettings.fileName + saveFileExt);
    public void DeleteAchievements() => DeleteData(achievements.fileName + saveFileExt);

    // ---- franchises

    public void CreateNewFranchiseData() {
        Trace();
        franchiseData = new SGD_FranchiseData("/FranchiseData");
    }

    public SGD_FranchiseData GetFranchiseData() => franchiseData;

    string FranchiseFile(int slot) => $"{franchiseData.fileName}{slot}{saveFileExt}";

    public bool FranchiseSlotExists(int slot) {
        Trace($" slot: {slot}");
        return File.Exists(saveDataPath + FranchiseFile(slot));
    }

    /// <summary>Without loading the franchise; none for an empty slot and for a file that cannot be read.</summary>
    public FranchiseCard? FranchiseSlotCard(int slot) => FranchiseCard.Read(SaveFile.Header(saveDataPath + FranchiseFile(slot)));

    /// <summary>The franchise of the chosen slot. Without a file the one in memory stays.</summary>
    public void LoadFranchiseData() =>
        franchiseData = LoadData<SGD_FranchiseData>(franchiseData.fileName + PersistentData.saveSlot + saveFileExt) ?? franchiseData;

    public bool SaveFranchiseData() => SaveData(franchiseData, PersistentData.saveSlot);
    public void DeleteFranchiseData(int slot) => DeleteData(FranchiseFile(slot), $" saveSlot: {slot}");

    // ---- everything

    /// <summary>As on the first day: no file is left, and nothing in memory that would bring one back.</summary>
    public void DeleteAllSaveGameData() {
        Trace();
        for (int slot = 0; slot < FranchiseSlots; slot++) DeleteFranchiseData(slot);
        DeleteAllTeamData();
        DeleteGameSettings();
        DeleteAchievements();
        DeleteExhibitionSettings();
        TeamDataCache.ClearTeamDataCache();
        CreateSaveDataObjects();
        CalculateNumberOfUserCreatedTeams();
    }
}
