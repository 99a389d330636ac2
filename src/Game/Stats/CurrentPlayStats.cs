namespace OrvoFootball;

/// <summary>What the players of one team did in the play that runs, by roster slot. Each slot has a record, filled or not.</summary>
public sealed class CurrentPlayStats {
    public readonly Dictionary<int, PlayerStats> players = [];

    public CurrentPlayStats() => ClearCurrentPlayStats();

    public void ClearCurrentPlayStats() {
        players.Clear();
        for (int slot = 0; slot < TeamAssetManager.NUMBER_OF_PLAYERS_ON_ROSTER; slot++) players.Add(slot, new PlayerStats());
    }
}
