namespace OrvoFootball;

/// <summary>Sorts teams, wherever the league ranks them.</summary>
static class TeamRanking {
    /// <summary>Highest key first. Swapping decides the order of ties, and the standings depend on it: another sorting method would change them.</summary>
    internal static void Sort<T>(Span<int> teams, Func<int, T> keyOf) where T : IComparable<T> {
        var ranked = new (int Team, T Key)[teams.Length];
        for (int i = 0; i < ranked.Length; i++) ranked[i] = (teams[i], keyOf(teams[i]));
        Common.SortBySwapping(ranked, static (a, b) => a.Key.CompareTo(b.Key) > 0);
        for (int i = 0; i < ranked.Length; i++) teams[i] = ranked[i].Team;
    }
}
