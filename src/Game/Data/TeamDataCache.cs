namespace OrvoFootball;

/// <summary>The teams that were loaded for the menus.</summary>
public static partial class TeamDataCache {
    public static void ClearTeamDataCache() { }
}
