namespace OrvoFootball;

/// <summary>The base of all records that have a file of their own.</summary>
public abstract class SavedGameData(string fileName) {
    /// <summary>The path in the save folder, without the slot's number and the extension.</summary>
    public string fileName = fileName;
    public DateTime timeStamp;
    public string gameVersion = "";

    /// <summary>Notes when and by which version the record is saved.</summary>
    public void Stamp(DateTime now) {
        timeStamp = now;
        gameVersion = PersistentData.gameVersion;
    }

    /// <summary>Corrects values that only a damaged or edited file can hold. The rest stays as it was read.</summary>
    internal virtual void Mend() { }
}
