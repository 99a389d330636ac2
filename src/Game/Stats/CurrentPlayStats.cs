namespace OrvoFootball;

/// <summary>
/// One team's player stats in the current play, by roster slot. Every slot has an entry, even an empty one.
/// </summary>
public sealed class CurrentPlayStats {
    public readonly Dictionary<int, PlayerStats> players = [];

    public CurrentPlayStats() => ClearCurrentPlayStats();

    public void ClearCurrentPlayStats() {
        players.Clear();
        for (int slot = 0; slot < TeamAssetManager.NUMBER_OF_PLAYERS_ON_ROSTER; slot++)
            players.Add(slot, new PlayerStats());
    }
}
