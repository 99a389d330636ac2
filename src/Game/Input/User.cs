namespace OrvoFootball;

/// <summary>Somebody who plays, and the devices that he holds.</summary>
public sealed class User(Player index) {
    /// <summary>The player index that he answers to.</summary>
    public int realUserIndex = (int)index;
    /// <summary>The devices that he holds. Device 0 is keyboard and mouse.</summary>
    public readonly List<int> devices = [];
    /// <summary>His device of a match for two while it is unplugged: he gets it back as soon as it is there again.</summary>
    public int? lost;

    public bool HasController => devices.Exists(d => d != 0);
    public void AssignController(int index) => realUserIndex = index;
}
