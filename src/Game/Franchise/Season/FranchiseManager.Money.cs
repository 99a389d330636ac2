namespace OrvoFootball;

/// <summary>What money is earned by, or spent on.</summary>
public enum FinancialCategory {
    None, TicketSales, Merchandise, FoodAndBeverage, PlayoffBonus, LeagueShare, PlayerSalaries, CoachSalaries, Facilities, Scouting,
}

// The money of the user's team.
public partial class FranchiseManager {
    /// <summary>Earns or spends, and books it. The franchise is always marked for saving.</summary>
    public void ChangeFunds(int amount, FinancialCategory category, bool autoSave) {
        franchiseData.ChangeFunds(amount);
        SetFranchiseNeedsToSave();
    }

    public void CalculateWeeklyFinancialData(bool userIsHome, bool isPlayoffGame) { }
    public void CalculateEndOfYearFinancialData() { }
}
