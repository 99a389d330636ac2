namespace OrvoFootball;

// The teams of a franchise, and the schedules and scores of its tiers.
public sealed partial class SGD_FranchiseData {
    public int[] GetTeamsInConference(int c) => TeamsInConferences[c];
    public string GetConferenceName(int c) => c switch {
        _ when UsesTierSystem => $"TIER {c}",
        1 => "AMERICAN",
        2 => "NATIONAL",
        _ => "",
    };
    public string GetDivisionName(int d) => d switch {
        _ when UsesTierSystem => "",
        1 => "NORTH",
        2 => "SOUTH",
        3 => "EAST",
        4 => "WEST",
        _ => "",
    };

    public void PopuplateMasterList() {
        for (int c = 1; c <= NumberOfConferences; c++) {
            int start = (c - 1) * NumberOfTeamsPerConference;
            Array.Copy(GetTeamsInConference(c), 0, TeamIndexMasterList, start, NumberOfTeamsPerConference);
        }
    }

    public void CreateAlphabetizedMasterList() {
        int[] teams = [.. TeamIndexMasterList];
        Common.SortBySwapping(teams, IsCityBefore);
        TeamIndexMasterListAZ = teams;

        bool IsCityBefore(int team, int other) {
            string city = GetTeamData(team).GetCity();
            return string.Compare(city, GetTeamData(other).GetCity(), StringComparison.OrdinalIgnoreCase) < 0;
        }
    }

    /// <summary>False until a league has been set up.</summary>
    public bool HasTeams => teamsInFranchise.Count > 0;
    public TeamData GetTeamData(int i) => teamsInFranchise[i];
    public void SaveTeamData(TeamData team, int i) => teamsInFranchise[i] = team;
    public void SaveAllTeamData(Dictionary<int, TeamData> teams) => teamsInFranchise = teams;

    // ---- schedules and scores of a tier; without tiers, those of the whole league

    T ByTier<T>(int t, T tier1, T tier2, T tier3, T league) => t switch {
        _ when !UsesTierSystem => league,
        1 => tier1,
        2 => tier2,
        _ => tier3,
    };

    public int[,] GetScheduleByTier(int t) => ByTier(t, schedule_tier1, schedule_tier2, schedule_tier3, leagueSchedule);
    public GameSummary?[,] GetScoresByWeek(int t) =>
        ByTier(t, scoresByWeek_tier1, scoresByWeek_tier2, scoresByWeek_tier3, scoresByWeek_League);
    public int[] GetPlayoffScheduleByTier_R1(int t) =>
        ByTier(t, playoffR1_tier1, playoffR1_tier2, playoffR1_tier3, playoffsR1_league);
    public int[] GetPlayoffScheduleByTier_R2(int t) =>
        ByTier(t, playoffR2_tier1, playoffR2_tier2, playoffR2_tier3, playoffsR2_league);
    public int[] GetPlayoffScheduleByTier_R3(int t) =>
        ByTier(t, playoffR3_tier1, playoffR3_tier2, playoffR3_tier3, playoffsR3_league);
    public int[] GetPlayoffSchedule_R4() => playoffsR4_league;
    public GameSummary?[] GetPlayoffScoresByTier_R1(int t) =>
        ByTier(t, scoresPlayoffR1_tier1, scoresPlayoffR1_tier2, scoresPlayoffR1_tier3, scoresPlayoffR1_league);
    public GameSummary?[] GetPlayoffScoresByTier_R2(int t) =>
        ByTier(t, scoresPlayoffR2_tier1, scoresPlayoffR2_tier2, scoresPlayoffR2_tier3, scoresPlayoffR2_league);
    public GameSummary?[] GetPlayoffScoresByTier_R3(int t) =>
        ByTier(t, scoresPlayoffR3_tier1, scoresPlayoffR3_tier2, scoresPlayoffR3_tier3, scoresPlayoffR3_league);
    public GameSummary?[] GetPlayoffScores_R4() => scoresPlayoffR4_league;

    /// <summary>The bracket of a round, counted from 1. <see cref="GetPlayoffScores"/> has its results.</summary>
    public int[] GetPlayoffSchedule(int round, int t) => round switch {
        1 => GetPlayoffScheduleByTier_R1(t),
        2 => GetPlayoffScheduleByTier_R2(t),
        3 => GetPlayoffScheduleByTier_R3(t),
        _ => GetPlayoffSchedule_R4(),
    };
    public GameSummary?[] GetPlayoffScores(int round, int t) => round switch {
        1 => GetPlayoffScoresByTier_R1(t),
        2 => GetPlayoffScoresByTier_R2(t),
        3 => GetPlayoffScoresByTier_R3(t),
        _ => GetPlayoffScores_R4(),
    };
}
