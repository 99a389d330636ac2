namespace OrvoFootball;

using Role = CoachBadgeRequiredRole;

// The coach's badges, and the roles in which they work.
public sealed partial class CoachData {
    public const int MostBadges = 4;

    /// <summary>His badges, in the order in which he earned them.</summary>
    public IEnumerable<int> GetBadges() => ((int[])[Badge1, Badge2, Badge3, Badge4]).Where(badge => badge != -1);

    bool Holds(int badge) => Badge1 == badge || Badge2 == badge || Badge3 == badge || Badge4 == badge;

    public int GetNumberOfBadges() =>
        (Badge1 == -1 ? 0 : 1) + (Badge2 == -1 ? 0 : 1) + (Badge3 == -1 ? 0 : 1) + (Badge4 == -1 ? 0 : 1);

    /// <summary>Adds a badge, unless the coach already has four.</summary>
    public void EarnBadge(CoachBadgeName badge) {
        if (Badge1 == -1) Badge1 = (int)badge;
        else if (Badge2 == -1) Badge2 = (int)badge;
        else if (Badge3 == -1) Badge3 = (int)badge;
        else if (Badge4 == -1) Badge4 = (int)badge;
    }

    /// <summary>
    /// Whether the coach has the badge; with <paramref name="validate"/> only where it works in his present role.
    /// </summary>
    public bool HasBadge(CoachBadgeName badge, bool validate) {
        if (!Holds((int)badge)) return false;
        if (!validate) return true;
        return BadgeDatabase.GetCoachBadge((int)badge) is { } known && DoesCoachMeetBadgeRequiredRole(known);
    }

    public bool DoesCoachMeetBadgeRequiredRole(CoachBadge badge) {
        var role = badge.requiredRole;
        bool higher = badge.allowHigherRoleToActivate;
        if (role == Role.Any) return true;
        return CoachPosition switch {
            CoachPositions.Head_Coach => role == Role.Head_Coach || higher,
            CoachPositions.OFF_Coordinator =>
                role is Role.Any_Coordinator or Role.Off_Coordinator
                || higher && role is >= Role.Any_Position_Coach and <= Role.OL_Coach,
            CoachPositions.DEF_Coordinator =>
                role is Role.Any_Coordinator or Role.Def_Coordinator
                || higher && role is Role.Any_Position_Coach or >= Role.DL_Coach and <= Role.DB_Coach,
            CoachPositions.ST_Coordinator =>
                role is Role.Any_Coordinator or Role.ST_Coordinator
                || higher && role is >= Role.Any_Position_Coach and <= Role.DB_Coach,
            // For position coaches and scouts, the roles are in the same order as the places in the staff.
            <= CoachPositions.DB_Coach =>
                role == Role.Any_Position_Coach || role - Role.QB_Coach == CoachPosition - CoachPositions.QB_Coach,
            <= CoachPositions.NorthEast_Scout =>
                role == Role.Any_Scout || role - Role.West_Scout == CoachPosition - CoachPositions.West_Scout,
            _ => false,
        };
    }
}
