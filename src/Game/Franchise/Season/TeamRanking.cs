namespace OrvoFootball;

/// <summary>How teams are brought into an order, wherever the league ranks them.</summary>
static class TeamRanking {
    /// <summary>
    /// The highest key first. Each place is filled by a swap, which decides the order of equals: it is part of the standings, and no other
    /// way of sorting gives the same.
    /// </summary>
    internal static void Sort<T>(Span<int> teams, Func<int, T> keyOf) where T : IComparable<T> {
        var keys = new T[teams.Length];
        for (int i = 0; i < keys.Length; i++) keys[i] = keyOf(teams[i]);
        for (int i = 0; i < teams.Length - 1; i++) {
            int best = i;
            for (int j = i + 1; j < teams.Length; j++)
                if (keys[j].CompareTo(keys[best]) > 0) best = j;
            (teams[i], teams[best]) = (teams[best], teams[i]);
            (keys[i], keys[best]) = (keys[best], keys[i]);
        }
    }
}
