namespace OrvoFootball.Tests;

/// <summary>Changes in money, players and coaches from week to week, and from year to year.</summary>
public class MoneyAndDevelopmentTests {
    static FranchiseManager Franchise => FranchiseManager.self;
    static SGD_FranchiseData League => Franchise.franchiseData;
    static TeamData Team => Franchise.userTeamData;

    [Theory]
    [InlineData(0.6f, 1_018_000, 16_288_000, 2_036_000, 5_090_000)]
    [InlineData(0, 1_000_000, 16_000_000, 2_000_000, 5_000_000)]
    [InlineData(1, 1_030_000, 16_480_000, 2_060_000, 5_150_000)]
    public void HomeGamesAndPlayoffGamesEarnExtraMoney(float morale, int merchandise, int tickets, int food,
        int bonus) {
        using var game = FranchiseWorld.Start(tiers: true);
        League.teamMoraleValue = morale;
        int before = League.availableFunds;
        Franchise.CalculateWeeklyFinancialData(userIsHome: false, isPlayoffGame: false);
        Assert.Equal((merchandise, 0), (League.availableFunds - before, League.financialData_TicketSales[0]));
        Franchise.CalculateWeeklyFinancialData(userIsHome: true, isPlayoffGame: true);
        Assert.Equal((2 * merchandise, tickets),
            (League.financialData_Merchansie[0], League.financialData_TicketSales[0]));
        Assert.Equal((food, bonus), (League.financialData_FoodAndBeverage[0], League.financialData_PlayoffBonus[0]));
    }

    [Fact]
    public void AtYearEndATeamGetsItsShareOfLeagueIncomeAndPaysNextYearsSalaries() {
        using var game = FranchiseWorld.Start(tiers: true);
        League.seasonWins = 10;
        League.champion_tier3 = League.UserTeamIndex;
        foreach (var man in Team.MainRoster.GetPlayers()) {
            man!.Salary = 1_000_000;
            man.YearsRemainingOnContract = 1;
        }
        Team.GetPlayer(3)!.YearsRemainingOnContract = 2;
        // The practice squad is paid, too.
        var spare = Franchise.GetTeamData(League.TeamIndexMasterList.First(team => team != Team.TeamIndex))
            .GetPlayer(9)!;
        spare.Salary = 300_000;
        spare.YearsRemainingOnContract = 2;
        Team.PracticeSquad.SetPlayer(0, spare);
        foreach (var coach in Team.CoachingStaff) {
            coach!.Salary = 100_000;
            coach.YearsRemainingOnContract = 3;
        }
        int before = League.availableFunds;
        int facilities = FacilitiesManager.GetTotalOperatingCosts();
        Franchise.CalculateEndOfYearFinancialData();
        Assert.Equal([0, 225_000_000, 0], League.financialData_LeagueShare);
        Assert.Equal((-1_300_000, -1_500_000, -facilities),
            (League.financialData_PlayerSalaries[0], League.financialData_CoachSalaries[0],
                League.financialData_Facilities[0]));
        Assert.Equal(before + 225_000_000 - 2_800_000 - facilities, League.availableFunds);
        Assert.Equal(1, League.seasonNumber);
        Assert.Equal(0, Team.GetPlayer(0)!.YearsRemainingOnContract);
        Assert.Equal(1, Team.GetPlayer(3)!.YearsRemainingOnContract);
        Assert.Equal(2, Team.GetCoach(0)!.YearsRemainingOnContract);
    }

    [Fact]
    public void DebtsAreForgivenAtTheEndOfAYear() {
        using var game = FranchiseWorld.Start(tiers: false);
        League.availableFunds = -900_000_000;
        Franchise.CalculateEndOfYearFinancialData();
        Assert.InRange(League.availableFunds, 14_000_000, 16_999_999);
    }

    [Fact]
    public void FundsStopAtTheLargestNumberInsteadOfTurningNegative() {
        using var game = FranchiseWorld.Start(tiers: false);
        League.availableFunds = int.MaxValue - 5;
        Franchise.ChangeFunds(10, FinancialCategory.Merchandise, false);
        Assert.Equal(int.MaxValue, League.availableFunds);
    }

    [Fact]
    public void AHealedStarterReturnsToTheLineup() {
        using var game = FranchiseWorld.Start(tiers: true);
        int passer = Team.TeamDepthChart.GetStartingQBIndex();
        InjuryManager.CreateAndSetPlayerInjury(Team, passer, allowMildGameInjures: false);
        Team.TeamDepthChart.SubInNextPlayerOnDepthChartForThisStarter(passer);
        var injury = Team.GetPlayer(passer)!.CurrentInjury!;
        injury.weeksRemaining = 2;
        Franchise.UpdateInjuries(false);
        Assert.NotEqual(passer, Team.TeamDepthChart.GetStartingQBIndex());
        Franchise.UpdateInjuries(false);
        Assert.Equal((passer, null), (Team.TeamDepthChart.GetStartingQBIndex(), Team.GetPlayer(passer)!.CurrentInjury));
    }

    [Fact]
    public void SeasonStatsShowBothTeamsOfAPlayerWhoChangedTeams() {
        using var game = FranchiseWorld.Start(tiers: true);
        var other = Franchise.GetTeamData(League.TeamIndexMasterList[0]);
        var man = other.GetPlayer(20)!;
        other.MainRoster.RemovePlayerFromRoster(20);
        Franchise.AddNewPlayerToUsersRoster(man);
        Assert.Equal(($"{other.GetAbbreviation()},{Team.GetAbbreviation()}", man),
            (man.CurrentSeasonStats!.StatYearTeam, Team.GetPlayerOnPracticeSquad(0)));
        var last = Team.GetPlayer(52)!;
        Team.MainRoster.RemovePlayerFromRoster(52);
        Franchise.AddNewPlayerToCompRoster(other, last);
        Assert.Same(last, other.GetPlayer(20));
        Franchise.AddNewPlayerToCompRoster(other, man);
        Assert.Contains("no availalbe spots", Assert.Single(game.Log.Problems));
    }

    [Theory]
    [InlineData(26, 75, 7)]
    [InlineData(40, 75, 57)]
    [InlineData(45, 75, 81)]
    [InlineData(26, 76, -33)]
    [InlineData(40, 90, -13)]
    [InlineData(45, 96, -19)]
    public void OlderPlayersRetireMoreOftenAndBetterOnesLessOften(int age, int overall, int percent) =>
        Assert.Equal(percent, RetiringPlayerManager.ChanceToRetire(age, overall));

    [Theory]
    [InlineData(23, 99, 70, 85, 8)]
    [InlineData(23, 75, 70, 80, 2)]
    [InlineData(23, 65, 60, 80, 2)]
    [InlineData(23, 55, 50, 80, 0)]
    [InlineData(23, 64, 90, 80, -1), InlineData(31, 99, 70, 85, -8), InlineData(27, 80, 70, 29, -3)]
    public void PotentialRaisesRatingsAndAgeLowersThem(int age, int potential, int overall, int morale, int maxChange) {
        using var game = Scenes.Headless();
        var player = new PlayerData { Age = age, Potential = potential, PlayerPosition = Position.QB };
        for (int i = 0; i < 17; i++) player.Rating(i) = overall;
        foreach (int _ in Tries.Until(() => player.GetOverall() == overall))
            player.ThrowAccuracy += player.GetOverall() < overall ? 1 : -1;
        Assert.Equal(maxChange, PlayerProgressionManager.MaxChange(player, morale));
        int accuracy = player.ThrowAccuracy;
        PlayerProgressionManager.ApplyProgression(null, player, morale);
        int bound = (int)MathF.Round(maxChange * 0.7f);
        Assert.InRange(player.ThrowAccuracy, accuracy + Math.Min(bound + 1, 0), accuracy + Math.Max(bound - 1, 0));
        Assert.Equal((age + 1, 1, overall), (player.Age, player.YearsPro, player.Tackling));
    }

    [Fact]
    public void PlayersImproveMoreInDrillsThatGetMorePracticePoints() {
        using var game = FranchiseWorld.Start(tiers: true);
        int[] totals = [0, 15, 16, 32, 48, 64, 500, 0, 0, 0, 0, 0];
        Assert.Equal([-2, -2, -1, 1, 2, 3, 3],
            Enumerable.Range(0, 7).Select(i => PlayerProgressionManager.GetPracticeValue(totals, (PracticeDrills)i)));
        Assert.Equal(0, PlayerProgressionManager.GetPracticeValue(null, PracticeDrills.Passing));
    }
}
