namespace OrvoFootball;

/// <summary>What every record that is kept in a file of its own has.</summary>
public abstract class SavedGameData(string fileName) {
    /// <summary>Its place in the save folder, without the slot's number and without ending.</summary>
    public string fileName = fileName;
    public DateTime timeStamp;
    public string gameVersion = "";

    /// <summary>Notes when and by which version the record is saved.</summary>
    public void Stamp(DateTime now) => (timeStamp, gameVersion) = (now, PersistentData.gameVersion);

    /// <summary>Puts right what a sound file never holds, but another one may. The rest stays as it was read.</summary>
    internal virtual void Mend() { }
}
