namespace OrvoFootball;

/// <summary>Sorts teams for the standings and other rankings.</summary>
static class TeamRanking {
    /// <summary>
    /// Puts the highest key first. Its swaps decide ties, so another sorting method would change the standings.
    /// </summary>
    internal static void Sort<T>(Span<int> teams, Func<int, T> keyOf) where T : IComparable<T> {
        var ranked = new (int Team, T Key)[teams.Length];
        for (int i = 0; i < ranked.Length; i++) ranked[i] = (teams[i], keyOf(teams[i]));
        Common.SortBySwapping(ranked, static (a, b) => a.Key.CompareTo(b.Key) > 0);
        for (int i = 0; i < ranked.Length; i++) teams[i] = ranked[i].Team;
    }
}
