namespace OrvoFootball;

/// <summary>Somebody who plays, and the devices that he holds.</summary>
public sealed class User(Player index) {
    /// <summary>0 if he is player one now, 1 if he is player two. Two users can switch.</summary>
    public int realUserIndex = (int)index;
    /// <summary>The devices that he holds. Device 0 is keyboard and mouse.</summary>
    public readonly List<int> devices = [];
    /// <summary>
    /// The device that he lost in a two-player match, until he has it back: see <see cref="UserManager"/>.
    /// </summary>
    public int? lost;

    public bool HasController => devices.Exists(d => d != 0);
    public void AssignController(int index) => realUserIndex = index;
}
