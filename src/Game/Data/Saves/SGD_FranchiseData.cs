namespace OrvoFootball;

/// <summary>The whole state of one franchise.</summary>
public sealed partial class SGD_FranchiseData(string fileName) : SavedGameData(fileName) {
    SGD_FranchiseData() : this("") { }

    /// <summary>What the card of its save slot shows.</summary>
    public string SlotCard() => gameVersion;
}
