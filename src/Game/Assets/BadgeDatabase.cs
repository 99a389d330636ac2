namespace OrvoFootball;

/// <summary>The badges that coaches can earn, by number.</summary>
public static class BadgeDatabase {
    internal const string BundleName = "badges";

    sealed class Statics { public Dictionary<int, CoachBadge>? coachBadges; }

    public static CoachBadge? GetCoachBadge(int badgeID) {
        if (badgeID == -1) return null;
        var badges = Shared<Statics>.Value.coachBadges ??= LoadCoachDatabase();
        if (!badges.TryGetValue(badgeID, out var badge))
            World.Current.Log.Warning($"No coach badge was found in the database with badgeID: {badgeID}");
        return badge;
    }

    /// <summary>Loads the badges. If two have the same number, the first one counts.</summary>
    static Dictionary<int, CoachBadge> LoadCoachDatabase() {
        var badges = new Dictionary<int, CoachBadge>();
        foreach (var badge in PersistentData.instance.LoadBundle(BundleName)?.LoadAll<CoachBadge>() ?? [])
            if (!badges.TryAdd(badge.badgeID, badge))
                World.Current.Log.Warning($"A second badge with the number {badge.badgeID} was skipped: {badge.title}");
        return badges;
    }
}
