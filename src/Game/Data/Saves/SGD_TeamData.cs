namespace OrvoFootball;

/// <summary>An edited or user-created team in a file of its own.</summary>
public sealed class SGD_TeamData(string fileName) : SavedGameData(fileName) {
    public TeamData? teamData;

    SGD_TeamData() : this("") { }
}
