namespace OrvoFootball;

public partial class TeamMoraleManager {
    /// <summary>From 0 to 1.</summary>
    public float teamMoraleValue { get => League.teamMoraleValue; private set => League.teamMoraleValue = value; }

    public int GetTeamMorale_Int() => (int)MathF.Round(teamMoraleValue * 100);
    public int GetTeamMoraleLastWeek_Int() => (int)MathF.Round(League.previousWeekTeamMoraleValue * 100);
    public string GetTeamMorale_Word() => "GOOD";
    public void UpdateTeamMorale() { }
    public void CalculateBeginningOfSeasonMorale() { }
    public void AdjustMoraleForMakingPlayoffs() { }
    public void AdjustMoraleForMissingPlayoffs() { }
    public void AdjustMoraleForWinningChampionship() { }
    public void AdjustMoraleForLosingChampionship() { }
    public void AdjustMoraleForWinningPromotionGame() { }
    public void AdjustMoraleForLosingPromotionGame() { }
    public void AdjustMoraleForWinningDemotionGame() { }
    public void AdjustMoraleForLosingDemotionGame() { }
}
