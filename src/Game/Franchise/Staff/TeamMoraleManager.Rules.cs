namespace OrvoFootball;

using static FacilityItem;

// The morale of the user's team: one number from 0 to 1, saved with the franchise.
public partial class TeamMoraleManager {
    /// <summary>Facilities that count in any condition.</summary>
    static readonly FacilityItem[] Needed = [
        GENERAL_SEATING, LUXURY_BOXES, VENDOR_AREAS, RESTROOMS,
        WEIGHT_ROOM, AEROBIC_ROOM, PRACTICE_FIELDS, FILM_ROOM,
        TRAINERS_ROOM, BUSES, PLANES, HOTELS,
    ];
    /// <summary>Facilities that only raise morale in good condition.</summary>
    static readonly FacilityItem[] Extras = [POOL_ROOM, SPA, MASSAGE_ROOM, SAUNA];

    public int GetTeamMorale_Int() => (int)MathF.Round(League.teamMoraleValue * 100);
    public int GetTeamMoraleLastWeek_Int() => (int)MathF.Round(League.previousWeekTeamMoraleValue * 100);
    /// <summary>Words for the team's morale, from worst to best. Each covers a fifth of the scale.</summary>
    static readonly IReadOnlyList<string> moraleWords = ["BAD", "POOR", "OKAY", "GOOD", "GREAT"];
    public string GetTeamMorale_Word() =>
        moraleWords[Math.Min(GetTeamMorale_Int() * moraleWords.Count / 100, moraleWords.Count - 1)];

    public void IncreaseTeamMorale(float amount) =>
        League.teamMoraleValue = Math.Clamp(League.teamMoraleValue + amount, 0, 1);

    public void AdjustMoraleForMakingPlayoffs() => IncreaseTeamMorale(0.05f);
    public void AdjustMoraleForMissingPlayoffs() => IncreaseTeamMorale(-0.02f);
    public void AdjustMoraleForWinningChampionship() => IncreaseTeamMorale(0.07f);
    public void AdjustMoraleForLosingChampionship() => IncreaseTeamMorale(-0.05f);
    public void AdjustMoraleForWinningPromotionGame() => IncreaseTeamMorale(0.1f);
    public void AdjustMoraleForLosingPromotionGame() => IncreaseTeamMorale(-0.02f);
    public void AdjustMoraleForWinningDemotionGame() => IncreaseTeamMorale(0.02f);
    public void AdjustMoraleForLosingDemotionGame() => IncreaseTeamMorale(-0.15f);

    /// <summary>Good facilities raise morale at the start of a season, and bad ones lower it.</summary>
    public void CalculateBeginningOfSeasonMorale() {
        static int Condition(FacilityItem item) => League.facilitiesConditions[(int)item];
        const int okay = (int)FacilityConditions.OKAY;
        float change = ((float)Needed.Sum(Condition) / Needed.Length - okay) * 3.5f
            + Extras.Sum(item => Math.Max(Condition(item) - okay, 0));
        IncreaseTeamMorale(0.01f * change);
    }

    /// <summary>
    /// Called after a week's game, before the next week begins. A win raises morale, more so against a strong team;
    /// hard practice lowers it.
    /// </summary>
    public void UpdateTeamMorale() {
        if (!Franchise.InRegularSeason() && League.seasonOverForUser) return;
        int streak = UserTeam.CurrentSeasonStats.streak;
        float strength = StrengthOfOpponent();
        float result = streak >= 1
            ? 0.005f * streak + 0.01f + 0.02f * strength
            : 0.005f * streak - 0.01f - 0.02f * (1 - strength);
        float practice = 0.01f * (2 - League.practiceStrategy_Index);
        if (streak >= 1 && practice < 0 || streak < 0 && practice > 0) practice /= 2;
        IncreaseTeamMorale(result + practice + 3 * BadgeManager.CountCoachesWith(CoachBadgeName.Locker_Room_Hero));
    }

    /// <summary>Share of its regular-season games that this week's opponent has won; 0.5 before its first.</summary>
    static float StrengthOfOpponent() {
        if (PersistentData.compGameSummary is not { } opponent) return 0.5f;
        var season = Franchise.GetTeamData(opponent.TeamIndex).CurrentSeasonStats;
        int wins = season.GetRegularSeasonWins();
        int games = wins + season.GetRegularSeasonLosses();
        return games == 0 ? 0.5f : (float)wins / games;
    }
}
