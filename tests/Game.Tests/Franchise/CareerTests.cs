namespace OrvoFootball.Tests;

/// <summary>Careers that live by themselves, with everything checked after each step.</summary>
public class CareerTests {
    [Theory]
    [InlineData(true), InlineData(false)]
    public void EverythingAddsUpAfterEveryWeek(bool tiers) {
        using var game = FranchiseWorld.Start(tiers, seed: 3);
        var checks = new FranchiseChecks();
        for (int season = 0; season < 3; season++) {
            FranchiseWorld.PlaySeason(checks);
            FranchiseWorld.PassSpring(checks);
        }
        Assert.Empty(checks.Faults);
        Assert.Empty(game.Log.Problems);
    }

    /// <summary>Checks that stay silent are worth nothing.</summary>
    [Fact]
    public void ChecksSeeWhatIsWrong() {
        Assert.Contains("in the season and", FaultsOf(() => Team(0).AddPlayerStatsFromGame()));
        Assert.Contains("more games", FaultsOf(() => Team(3).CurrentSeasonStats.IncreaseWins()));
        Assert.Contains("and in", FaultsOf(() => Team(4).PracticeSquad.SetPlayer(7, Team(5).GetPlayer(7)!)));
        Assert.Contains("the books say", FaultsOf(() => FranchiseManager.self.franchiseData.availableFunds -= 5));
        Assert.Contains("sits", FaultsOf(() => InjuryManager.CreateAndSetPlayerInjury(Team(6), Team(6).TeamDepthChart.GetStartingCIndex(), false)));

        static TeamData Team(int place) => FranchiseManager.self.GetTeamData(FranchiseManager.self.franchiseData.TeamIndexMasterList[place]);
        static string FaultsOf(Action harm) {
            using var game = FranchiseWorld.At("week 9");
            var checks = new FranchiseChecks();
            FranchiseManager.self.SimulateWeek(true);
            harm();
            checks.AfterWeek(9);
            return string.Join("\n", checks.Faults);
        }
    }
}
