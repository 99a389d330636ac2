namespace OrvoFootball.Tests;

/// <summary>Simulated franchises, with everything checked after each step.</summary>
public class SimulatedFranchiseTests {
    [Theory]
    [InlineData(true), InlineData(false)]
    public void ThreeSimulatedSeasonsCauseNoErrorsInStatsRostersOrMoney(bool tiers) {
        using var game = FranchiseWorld.Start(tiers, seed: 3);
        var checks = new FranchiseChecks();
        for (int season = 0; season < 3; season++) {
            FranchiseWorld.PlaySeason(checks);
            FranchiseWorld.PassSpring(checks);
        }
        Assert.Empty(checks.Faults);
        Assert.Empty(game.Log.Problems);
    }

    /// <summary>Everything that decides how a franchise goes on must be in its file.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void AFranchiseDevelopsTheSameWithOrWithoutSavingAndLoading(bool tiers) {
        byte[] withoutBreaks = Live(_ => { });
        byte[] inPieces = Live(game => {
            FranchiseManager.self.SetFranchiseNeedsToSave();
            Assert.True(FranchiseManager.self.SaveIfNeeded());
            game.Load(Scenes.FranchiseScene);
            game.RunFor(0.2);
            Assert.True(FranchiseManager.self.Init());
        });
        Assert.Equal(withoutBreaks.Length, inPieces.Length);
        Assert.True(withoutBreaks.AsSpan().SequenceEqual(inPieces));

        byte[] Live(Action<World> interrupt) {
            using var game = FranchiseWorld.Start(tiers, seed: 8);
            for (int season = 0; season < 2; season++) {
                while (!FranchiseManager.self.IsSeasonOver()) {
                    FranchiseWorld.PlayWeek();
                    if (FranchiseManager.self.franchiseData.currentWeek % 3 == 0) interrupt(game);
                }
                FranchiseWorld.PassSpring();
            }
            // The file holds the time of saving, which would differ.
            var league = FranchiseManager.self.franchiseData;
            league.Stamp(game.Host.Now());
            return Graph.Write(league);
        }
    }

    /// <summary>Breaks things on purpose: the checks must report each of them.</summary>
    [Fact]
    public void TheChecksInTheseTestsReportWrongStatsRostersAndMoney() {
        Assert.Contains("in the season and", FaultsOf(() => Team(0).AddPlayerStatsFromGame()));
        Assert.Contains("more games", FaultsOf(() => Team(3).CurrentSeasonStats.IncreaseWins()));
        Assert.Contains("and in", FaultsOf(() => Team(4).PracticeSquad.SetPlayer(7, Team(5).GetPlayer(7)!)));
        Assert.Contains("the books say", FaultsOf(() => FranchiseManager.self.franchiseData.availableFunds -= 5));
        Assert.Contains("sits", FaultsOf(() => {
            int center = Team(6).TeamDepthChart.GetStartingCIndex();
            InjuryManager.CreateAndSetPlayerInjury(Team(6), center, allowMildGameInjures: false);
        }));

        static TeamData Team(int place) =>
            FranchiseManager.self.GetTeamData(FranchiseManager.self.franchiseData.TeamIndexMasterList[place]);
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
