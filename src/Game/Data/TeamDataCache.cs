namespace OrvoFootball;

/// <summary>The teams that the menus use. Each is loaded once, and kept until it is cleared.</summary>
public static partial class TeamDataCache {
    sealed class Statics {
        public readonly Dictionary<int, TeamData> cachedTeamData = [];
        public readonly Dictionary<TeamData, Picture?> customTeamLogos = [];
    }
    static Dictionary<int, TeamData> cachedTeamData => Shared<Statics>.Value.cachedTeamData;
    static Dictionary<TeamData, Picture?> customTeamLogos => Shared<Statics>.Value.customTeamLogos;

    public static TeamData GetTeam(int teamIndex) {
        if (!cachedTeamData.TryGetValue(teamIndex, out var team))
            cachedTeamData[teamIndex] = team = SavedGameManager.self.LoadTeamData(teamIndex);
        return team;
    }

    /// <summary>A team's custom logo in the team's colors, painted once and kept until the cache is cleared.</summary>
    public static Picture? GetCustomTeamLogo(TeamData teamData) {
        if (!customTeamLogos.TryGetValue(teamData, out var logo))
            customTeamLogos[teamData] = logo = teamData.CustomLogo?.CreateColoredTexture();
        return logo;
    }

    /// <summary>Must be called after each change of the team's colors or logo.</summary>
    public static void ClearLogoCacheForTeam(TeamData teamData) => customTeamLogos.Remove(teamData);
    public static void ClearCacheForTeam(int teamIndex) => cachedTeamData.Remove(teamIndex);
    public static void ClearTeamDataCache() {
        cachedTeamData.Clear();
        customTeamLogos.Clear();
    }
}
