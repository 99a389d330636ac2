namespace OrvoFootball;

using static FacilityItem;

// The morale of the user's team: one number in the record of the franchise, never below 0 or above 1.
public partial class TeamMoraleManager {
    /// <summary>What every player uses, and what only adds where there is one in good condition.</summary>
    static readonly FacilityItem[]
        Needed = [GENERAL_SEATING, LUXURY_BOXES, VENDOR_AREAS, RESTROOMS, WEIGHT_ROOM, AEROBIC_ROOM, PRACTICE_FIELDS, FILM_ROOM, TRAINERS_ROOM,
            BUSES, PLANES, HOTELS],
        Extras = [POOL_ROOM, SPA, MASSAGE_ROOM, SAUNA];

    public int GetTeamMorale_Int() => (int)MathF.Round(League.teamMoraleValue * 100);
    public int GetTeamMoraleLastWeek_Int() => (int)MathF.Round(League.previousWeekTeamMoraleValue * 100);
    /// <summary>From the worst to the best, each for a fifth.</summary>
    static readonly IReadOnlyList<string> words = ["BAD", "POOR", "OKAY", "GOOD", "GREAT"];
    public string GetTeamMorale_Word() => words[Math.Min(GetTeamMorale_Int() * words.Count / 100, words.Count - 1)];

    public void IncreaseTeamMorale(float amount) => League.teamMoraleValue = Math.Clamp(League.teamMoraleValue + amount, 0, 1);

    public void AdjustMoraleForMakingPlayoffs() => IncreaseTeamMorale(0.05f);
    public void AdjustMoraleForMissingPlayoffs() => IncreaseTeamMorale(-0.02f);
    public void AdjustMoraleForWinningChampionship() => IncreaseTeamMorale(0.07f);
    public void AdjustMoraleForLosingChampionship() => IncreaseTeamMorale(-0.05f);
    public void AdjustMoraleForWinningPromotionGame() => IncreaseTeamMorale(0.1f);
    public void AdjustMoraleForLosingPromotionGame() => IncreaseTeamMorale(-0.02f);
    public void AdjustMoraleForWinningDemotionGame() => IncreaseTeamMorale(0.02f);
    public void AdjustMoraleForLosingDemotionGame() => IncreaseTeamMorale(-0.15f);

    /// <summary>A new season begins as well as the team is housed.</summary>
    public void CalculateBeginningOfSeasonMorale() {
        static int Condition(FacilityItem item) => League.facilitiesConditions[(int)item];
        const int okay = (int)FacilityConditions.OKAY;
        float change = ((float)Needed.Sum(Condition) / Needed.Length - okay) * 3.5f + Extras.Sum(item => Math.Max(Condition(item) - okay, 0));
        IncreaseTeamMorale(0.01f * change);
    }

    /// <summary>
    /// After a week's game: winning lifts a team, more so against a strong one, and hard practice presses on it. Called while the week is
    /// still the one that was played.
    /// </summary>
    public void UpdateTeamMorale() {
        League.previousWeekTeamMoraleValue = League.teamMoraleValue;
        if (!Franchise.InRegularSeason() && League.seasonOverForUser) return;
        int streak = UserTeam.CurrentSeasonStats.streak;
        float strength = StrengthOfOpponent();
        float result = streak >= 1 ? 0.005f * streak + 0.01f + 0.02f * strength : 0.005f * streak - 0.01f - 0.02f * (1 - strength);
        float practice = 0.01f * (2 - League.practiceStrategy_Index);
        if (streak >= 1 && practice < 0 || streak < 0 && practice > 0) practice /= 2;
        IncreaseTeamMorale(result + practice + 3 * BadgeManager.CountCoachesWith(CoachBadgeName.Locker_Room_Hero));
    }

    /// <summary>The part of its games that the opponent of the week has won: half before any was played.</summary>
    static float StrengthOfOpponent() {
        if (PersistentData.compGameSummary is not { } opponent) return 0.5f;
        var season = Franchise.GetTeamData(opponent.TeamIndex).CurrentSeasonStats;
        int wins = season.GetRegularSeasonWins(), games = wins + season.GetRegularSeasonLosses();
        return games == 0 ? 0.5f : (float)wins / games;
    }
}
