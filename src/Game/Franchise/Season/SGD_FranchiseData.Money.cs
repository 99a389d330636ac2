namespace OrvoFootball;

// The books of the user's team.
public sealed partial class SGD_FranchiseData {
    /// <summary>Dollars earned or spent in a category: this year, last year, and the year before.</summary>
    public int[]? GetBook(FinancialCategory category) => category switch {
        FinancialCategory.TicketSales => financialData_TicketSales,
        FinancialCategory.Merchandise => financialData_Merchansie,
        FinancialCategory.FoodAndBeverage => financialData_FoodAndBeverage,
        FinancialCategory.PlayoffBonus => financialData_PlayoffBonus,
        FinancialCategory.LeagueShare => financialData_LeagueShare,
        FinancialCategory.PlayerSalaries => financialData_PlayerSalaries,
        FinancialCategory.CoachSalaries => financialData_CoachSalaries,
        FinancialCategory.Facilities => financialData_Facilities,
        FinancialCategory.Scouting => financialData_Scouting,
        _ => null,
    };
}
