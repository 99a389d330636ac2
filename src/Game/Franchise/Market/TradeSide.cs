namespace OrvoFootball;

/// <summary>
/// Content of a slot in a trade: nothing, a player by his roster slot, or a draft pick by round and year, from 0.
/// </summary>
public readonly record struct TradeItem(int Player, int Round, int Year) {
    public static readonly TradeItem None = new(-1, -1, -1);
    public static TradeItem Of(int player) => None with { Player = player };
    public static TradeItem Pick(int round, int year) => new(-1, round, year);

    public bool IsPlayer => Player >= 0;
    public bool IsPick => Round >= 0;
}

/// <summary>One of the two teams of a trade, and what it gives.</summary>
public sealed class TradeSide(TeamData team) {
    public const int MostItems = 4;

    public TeamData Team => team;
    public TradeItem[] Items { get; } = [.. Enumerable.Repeat(TradeItem.None, MostItems)];

    public List<PlayerData> Players =>
        [.. Items.Where(item => item.IsPlayer).Select(item => team.GetPlayer(item.Player)!)];
    public List<TradeItem> Picks => [.. Items.Where(item => item.IsPick)];
    public bool IsEmpty => !Items.Any(item => item.IsPlayer || item.IsPick);
    public void Clear() => Array.Fill(Items, TradeItem.None);
}
