namespace OrvoFootball;

using Role = CoachBadgeRequiredRole;

// His badges, and where they work.
public sealed partial class CoachData {
    bool Holds(int badge) => Badge1 == badge || Badge2 == badge || Badge3 == badge || Badge4 == badge;

    public int GetNumberOfBadges() => (Badge1 == -1 ? 0 : 1) + (Badge2 == -1 ? 0 : 1) + (Badge3 == -1 ? 0 : 1) + (Badge4 == -1 ? 0 : 1);

    /// <summary>With four badges he earns no more.</summary>
    public void EarnBadge(CoachBadgeName badge) {
        if (Badge1 == -1) Badge1 = (int)badge;
        else if (Badge2 == -1) Badge2 = (int)badge;
        else if (Badge3 == -1) Badge3 = (int)badge;
        else if (Badge4 == -1) Badge4 = (int)badge;
    }
}
