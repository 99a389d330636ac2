namespace OrvoFootball;

// Scores by which players are compared and honored.
public sealed partial class PlayerStats {
    /// <summary>The passer rating: 0 to 158.</summary>
    public int GetQBRating() {
        if (QBAttempts < 1) return 0;
        float attempts = QBAttempts;
        float sum = Part((QBCompletions / attempts - 0.3f) * 5)
            + Part((QBPassYards / attempts - 3) * 0.25f)
            + Part(QBPassTDs / attempts * 20)
            + Part(2.375f - QBInts / attempts * 25);
        return (int)MathF.Round(sum / 6 * 100);

        static float Part(float value) => Math.Clamp(value, 0, 2.375f);
    }

    public static float GetOffensiveStatScore(PlayerStats playerStats) {
        var s = playerStats;
        float score = s.QBAttempts * 0.01f;
        score += s.QBPassTDs * 20;
        score += s.QBPassYards * 0.25f;
        score -= s.QBInts * 5;
        score += s.RushAttempts * 0.25f;
        score += s.RushYards * 0.5f;
        score += s.Receptions * 2;
        score += s.ReceivingYards * 0.5f;
        score += s.RushTDs * 25;
        score += s.ReceivingTDs * 25;
        score += s.PuntReturnTDs * 25;
        score += s.KickReturnTDs * 25;
        score -= s.Drops;
        score -= s.Fumbles * 5;
        // Everybody who missed no kick gets a bonus, even if he never kicked.
        score += s.FGMade * 7;
        if (s.FGMade == s.FGAttempted) score += 7;
        score += s.XPMade * 4;
        if (s.XPMade == s.XPAttempted) score += 4;
        score += s.PuntsInside20 * 7;
        if (s.QBAttempts > 5) {
            score += ((float)s.QBCompletions / s.QBAttempts) switch {
                > 0.95f => 10,
                > 0.9f => 8,
                > 0.85f => 6,
                > 0.8f => 4,
                > 0.75f => 2,
                > 0.7f => 1,
                _ => 0,
            };
        }
        return score;
    }

    public static float GetDefensiveStatScore(PlayerStats playerStats) {
        var s = playerStats;
        return s.FumbleRecoveries * 10
            + s.Interceptions * 10
            + s.Sacks * 8
            + s.ForcedFumbles * 4
            + s.KnockDowns * 2
            + s.Tackles * 2
            + s.DefensiveTDs * 25
            + s.TacklesForLoss * 5;
    }

    public static float GetTotalStatScore(PlayerStats player) =>
        GetOffensiveStatScore(player) + GetDefensiveStatScore(player);

    // ---- the best of a team, by roster slot; slot 0 when nobody scores

    public static int GetOverallMVP(RosterData roster, StatDuration statDuration, int excludedIndex) =>
        IndexOfBest(StatsOf(roster, statDuration, _ => true), excludedIndex, GetTotalStatScore);
    public static int GetOffensiveMVP(RosterData roster, StatDuration statDuration, int excludedIndex) =>
        IndexOfBest(StatsOf(roster, statDuration, _ => true), excludedIndex, GetOffensiveStatScore);
    public static int GetDefensiveMVP(RosterData roster, StatDuration statDuration, int excludedIndex) =>
        IndexOfBest(StatsOf(roster, statDuration, _ => true), excludedIndex, GetDefensiveStatScore);
    public static int GetMVPByPosition(RosterData roster, Position p, StatDuration statDuration, int excludedIndex) {
        var stats = StatsOf(roster, statDuration, player => player.PlayerPosition == p);
        return IndexOfBest(stats, excludedIndex, GetTotalStatScore);
    }
    /// <summary>The best rookie. Of equal ones it is the last, while the other searches find the first.</summary>
    public static int GetRookieMVP(RosterData roster, StatDuration statDuration, int excludedIndex) {
        var stats = StatsOf(roster, statDuration, player => player.YearsPro <= 0);
        return IndexOfBest(stats, excludedIndex, GetTotalStatScore, lastOfEquals: true);
    }
    public static int GetOffensiveMVP(PlayerStats?[] playerStatsList, int excludedIndex) =>
        IndexOfBest(playerStatsList, excludedIndex, GetOffensiveStatScore);
    public static int GetDefensiveMVP(PlayerStats?[] playerStatsList, int excludedIndex) =>
        IndexOfBest(playerStatsList, excludedIndex, GetDefensiveStatScore);

    static IEnumerable<PlayerStats?> StatsOf(RosterData roster, StatDuration duration,
        Func<PlayerData, bool> qualifies) {
        foreach (var player in roster.GetPlayers()) {
            if (player is null || !qualifies(player)) yield return null;
            else if (duration == StatDuration.CurrentGame) yield return player.CurrentGameStats;
            else yield return player.CurrentSeasonStats;
        }
    }

    static int IndexOfBest(IEnumerable<PlayerStats?> allStats, int excluded, Func<PlayerStats, float> score,
        bool lastOfEquals = false) {
        int best = 0, i = -1;
        float highest = 0;
        foreach (var stats in allStats) {
            i++;
            if (stats is null || i == excluded) continue;
            float found = score(stats);
            if (found > highest || lastOfEquals && found == highest) {
                best = i;
                highest = found;
            }
        }
        return best;
    }
}
