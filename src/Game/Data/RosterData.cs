namespace OrvoFootball;

public enum RosterType { MainTeamRoster, PracticeSquad, Draft, FreeAgency }

/// <summary>A fixed number of slots for players. A player is identified by his slot.</summary>
public sealed partial class RosterData {
    PlayerData?[] roster;
    /// <summary>The number of slots, filled or not.</summary>
    public int numberOfPlayersOnRoster;
    public RosterType rosterType;

    public RosterData(int playersOnRoster) : this(new PlayerData?[playersOnRoster], RosterType.MainTeamRoster) { }
    public RosterData(PlayerData?[] players, RosterType type) {
        roster = players;
        numberOfPlayersOnRoster = players.Length;
        rosterType = type;
    }

    /// <summary>Used when a file is loaded: fields that an older file lacks keep these values.</summary>
    RosterData() : this(0) { }

    public int GetNumberOfPlayers() => numberOfPlayersOnRoster;
    /// <summary>The player in a slot; null for an empty slot, and past the end of a short roster.</summary>
    public PlayerData? GetPlayer(int playerIndex) =>
        (uint)playerIndex < (uint)roster.Length ? roster[playerIndex] : null;
    public IReadOnlyList<PlayerData?> GetPlayers() => roster;

    public void SetPlayer(int playerIndex, PlayerData player) {
        roster[playerIndex] = player;
        player.IndexOnTeam = playerIndex;
    }

    public void RemovePlayerFromRoster(int playerIndex) => roster[playerIndex] = null;

    public int FindNumberOfFilledRosterSpots() => roster.Count(player => player is not null);
    public int FindNumberOfOpenRosterSpots() => roster.Count(player => player is null);
    /// <summary>The first empty slot; -1 when the roster is full.</summary>
    public int FindNextOpenRosterIndex() => Array.IndexOf(roster, null);

    public string GetFirstLetterAndLastName(int playerIndex) => roster[playerIndex]!.FirstInitalAndLastName;
    public int GetOverall(int playerIndex) => roster[playerIndex]!.GetOverall();
    /// <summary>The overall rating that the player in a slot would have at that position.</summary>
    public int GetOverall(int playerIndex, Position position) => roster[playerIndex]!.GetOverall(position);

    public void TransferAttributes(int playerIndex, PlayerAI playerScript, Picture jerseyTexture, UniformConfig config,
        UniformAssetType type) =>
        roster[playerIndex]!.TransferAttributes(playerScript, jerseyTexture, config, type);

    /// <summary>The players whose contract has run out.</summary>
    public List<PlayerData> FindUnsignedPlayers() =>
        [.. roster.OfType<PlayerData>().Where(player => player.YearsRemainingOnContract == 0)];
    public int FindNumberOfUnsignedPlayers() => FindUnsignedPlayers().Count;
}
