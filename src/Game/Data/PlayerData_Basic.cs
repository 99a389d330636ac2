namespace OrvoFootball;

/// <summary>What a game's summary remembers of a player, who may change or leave.</summary>
public sealed class PlayerData_Basic(PlayerData player) {
    public string FirstName = player.FirstName, LastName = player.LastName;
    public Position PlayerPosition = player.PlayerPosition;
    public int Number = player.Number, SkinColor = player.SkinColor, Height = player.Height, Weight = player.Weight, Age = player.Age,
        PortraitID = player.PortraitID;

    /// <summary>Made when a file is read: what an older one lacks keeps its first value.</summary>
    PlayerData_Basic() : this(new PlayerData()) { }

    public string FullName => $"{FirstName} {LastName}";
    public string FirstInitalAndLastName => Common.InitialAndLastName(FirstName, LastName);
}
