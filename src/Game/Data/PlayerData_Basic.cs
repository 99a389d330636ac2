namespace OrvoFootball;

/// <summary>Values that tell a player from all others, also in copies of him. Only the user changes them.</summary>
public readonly record struct PlayerIdentity(string FirstName, string LastName, int PortraitID, int Height);

/// <summary>The data of a player that a game's summary keeps, since he may change or leave.</summary>
public sealed class PlayerData_Basic(PlayerData player) {
    public string FirstName = player.FirstName;
    public string LastName = player.LastName;
    public Position PlayerPosition = player.PlayerPosition;
    public int Number = player.Number;
    public int SkinColor = player.SkinColor;
    public int Height = player.Height;
    public int Weight = player.Weight;
    public int Age = player.Age;
    public int PortraitID = player.PortraitID;

    /// <summary>Used when a file is loaded: fields that an older file lacks keep these values.</summary>
    PlayerData_Basic() : this(new PlayerData()) { }

    public PlayerIdentity Identity => new(FirstName, LastName, PortraitID, Height);

    /// <summary>His position stays: it is the one that he played in that game.</summary>
    internal void TakeLookOf(PlayerData player) {
        FirstName = player.FirstName;
        LastName = player.LastName;
        Number = player.Number;
        SkinColor = player.SkinColor;
        Height = player.Height;
        PortraitID = player.PortraitID;
    }

    public string FullName => $"{FirstName} {LastName}";
    public string FirstInitalAndLastName => Common.InitialAndLastName(FirstName, LastName);
}
