namespace OrvoFootball;

/// <summary>The teams that were loaded for the menus: each once, until it is cleared.</summary>
public static partial class TeamDataCache {
    sealed class Statics { public readonly Dictionary<int, TeamData> cachedTeamData = []; }
    static Dictionary<int, TeamData> cachedTeamData => Shared<Statics>.Value.cachedTeamData;

    public static TeamData GetTeam(int teamIndex) {
        if (!cachedTeamData.TryGetValue(teamIndex, out var team)) cachedTeamData[teamIndex] = team = SavedGameManager.self.LoadTeamData(teamIndex);
        return team;
    }

    public static void ClearCacheForTeam(int teamIndex) => cachedTeamData.Remove(teamIndex);
    public static void ClearTeamDataCache() => cachedTeamData.Clear();
}
