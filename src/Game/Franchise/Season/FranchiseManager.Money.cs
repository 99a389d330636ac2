namespace OrvoFootball;

/// <summary>Sources of revenue, and kinds of expenses.</summary>
public enum FinancialCategory {
    None, TicketSales, Merchandise, FoodAndBeverage, PlayoffBonus, LeagueShare, PlayerSalaries, CoachSalaries,
    Facilities, Scouting,
}

// The money of the user's team.
public partial class FranchiseManager {
    // Dollars that a game earns before morale adds to them.
    const float TicketRevenuePerGame = 16_000_000, MerchandiseRevenuePerGame = 1_000_000,
        FoodRevenuePerGame = 2_000_000, BonusPerPlayoffGame = 5_000_000;
    const float BonusAtFullMorale = 0.03f;
    /// <summary>Dollars. At the end of the year, the team gets a share of this amount from the league.</summary>
    const float LeagueMoney = 250_000_000;
    const float ExtraShareOfChampion = 0.15f;
    /// <summary>
    /// Dollars. A team in debt at the end of the year starts the next one with a random amount in this range.
    /// </summary>
    const int LowestFundsAfterDebt = 14_000_000, HighestFundsAfterDebt = 17_000_000;

    /// <summary>
    /// Changes the funds of the user's team, and books the amount. Marks the franchise for saving even without
    /// <paramref name="autoSave"/>.
    /// </summary>
    public void ChangeFunds(int amount, FinancialCategory category, bool autoSave) {
        franchiseData.ChangeFunds(amount);
        if (franchiseData.GetBook(category) is { Length: > 0 } book) book[0] += amount;
        SetFranchiseNeedsToSave();
    }

    /// <summary>Books the revenue from a game of the user's team.</summary>
    public void CalculateWeeklyFinancialData(bool userIsHome, bool isPlayoffGame) {
        float moraleBonus = franchiseData.teamMoraleValue * BonusAtFullMorale;
        ChangeFunds(Earn(MerchandiseRevenuePerGame), FinancialCategory.Merchandise, autoSave: false);
        ChangeFunds(userIsHome ? Earn(TicketRevenuePerGame) : 0, FinancialCategory.TicketSales, autoSave: false);
        ChangeFunds(userIsHome ? Earn(FoodRevenuePerGame) : 0, FinancialCategory.FoodAndBeverage, autoSave: false);
        ChangeFunds(isPlayoffGame ? Earn(BonusPerPlayoffGame) : 0, FinancialCategory.PlayoffBonus, autoSave: false);

        int Earn(float money) => (int)MathF.Round(money + moraleBonus * money);
    }

    /// <summary>
    /// Books the league's payment for the old season. Then opens next year's books, shortens every contract by a year,
    /// and pays the new year's costs.
    /// </summary>
    public void CalculateEndOfYearFinancialData() {
        ChangeFunds((int)MathF.Round(ShareOfLeague() * LeagueMoney), FinancialCategory.LeagueShare, autoSave: false);
        franchiseData.seasonNumber++;
        franchiseData.CycleFinancialReportsYear();
        int playerSalaries = ShortenPlayerContracts(userTeamData.MainRoster)
            + ShortenPlayerContracts(userTeamData.PracticeSquad);
        ChangeFunds(-playerSalaries, FinancialCategory.PlayerSalaries, autoSave: false);
        ChangeFunds(-ShortenCoachContracts(), FinancialCategory.CoachSalaries, autoSave: false);
        ChangeFunds(-FacilitiesManager.GetTotalOperatingCosts(), FinancialCategory.Facilities, autoSave: false);
        int funds = franchiseData.GetAvailableFunds();
        if (funds < 0)
            franchiseData.ChangeFunds(World.Current.Dice.Int(LowestFundsAfterDebt, HighestFundsAfterDebt) - funds);
    }

    /// <summary>
    /// Share of <see cref="LeagueMoney"/> for the user's team: more in a lower tier, for each win and for a title.
    /// </summary>
    float ShareOfLeague() {
        var league = franchiseData;
        int[] champions = league.UsesTierSystem
            ? [league.champion_tier1, league.champion_tier2, league.champion_tier3]
            : [league.leagueChampion];
        float share = league.UsesTierSystem
            ? 0.2f * league.UsersConference + league.seasonWins * 0.015f
            : 0.6f + league.seasonWins * 0.02f;
        return champions.Contains(league.UserTeamIndex) ? share + ExtraShareOfChampion : share;
    }

    /// <summary>
    /// Shortens every contract by a year, and returns the salaries that the team pays for the new year.
    /// </summary>
    static int ShortenPlayerContracts(RosterData roster) {
        int salaries = 0;
        foreach (var player in roster.GetPlayers()) {
            if (player is null) continue;
            player.YearsRemainingOnContract = OneYearLess(player.YearsRemainingOnContract);
            if (player.YearsRemainingOnContract > 0) salaries += player.Salary;
        }
        return salaries;
    }

    int ShortenCoachContracts() {
        int salaries = 0;
        foreach (var coach in userTeamData.CoachingStaff) {
            if (coach is null) continue;
            coach.YearsRemainingOnContract = OneYearLess(coach.YearsRemainingOnContract);
            if (coach.YearsRemainingOnContract > 0) salaries += coach.Salary;
        }
        return salaries;
    }

    static int OneYearLess(int years) => Math.Max(years - 1, 0);
}
