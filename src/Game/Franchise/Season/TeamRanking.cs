namespace OrvoFootball;

/// <summary>How teams are brought into an order, wherever the league ranks them.</summary>
static class TeamRanking {
    /// <summary>
    /// The highest key first. Each place is filled by a swap, which decides the order of equals: it is part of the standings, and no other
    /// way of sorting gives the same.
    /// </summary>
    internal static void Sort<T>(Span<int> teams, Func<int, T> keyOf) where T : IComparable<T> {
        var ranked = new (int Team, T Key)[teams.Length];
        for (int i = 0; i < ranked.Length; i++) ranked[i] = (teams[i], keyOf(teams[i]));
        Common.SortBySwapping(ranked, static (a, b) => a.Key.CompareTo(b.Key) > 0);
        for (int i = 0; i < ranked.Length; i++) teams[i] = ranked[i].Team;
    }
}
