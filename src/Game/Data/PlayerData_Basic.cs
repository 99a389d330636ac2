namespace OrvoFootball;

/// <summary>The data of a player that a game's summary keeps, since he may change or leave.</summary>
public sealed class PlayerData_Basic(PlayerData player) {
    public string FirstName = player.FirstName, LastName = player.LastName;
    public Position PlayerPosition = player.PlayerPosition;
    public int Number = player.Number, SkinColor = player.SkinColor, Height = player.Height, Weight = player.Weight,
        Age = player.Age,
        PortraitID = player.PortraitID;

    /// <summary>Used when a file is loaded: fields that an older file lacks keep these values.</summary>
    PlayerData_Basic() : this(new PlayerData()) { }

    public string FullName => $"{FirstName} {LastName}";
    public string FirstInitalAndLastName => Common.InitialAndLastName(FirstName, LastName);
}
