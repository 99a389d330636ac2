namespace OrvoFootball.Tests;

/// <summary>Games that are played by figures alone.</summary>
public class SimulationTests {
    static int Sum(GameSummary side, Func<PlayerStats, int> of) => side.PlayerStats.OfType<PlayerStats>().Sum(of);

    [Fact]
    public void WhatPlayersDidAddsUpToWhatTheirTeamDid() {
        using var game = Scenes.Headless(seed: 5);
        for (int i = 0; i < 300; i++) {
            PersistentData.quarterLength = i % 4;
            var results = SimulationManager.SimulateGame(TeamDataCache.GetTeam(i % 36), TeamDataCache.GetTeam((i * 7 + 1) % 36));
            foreach (var (own, other) in new[] { (results.HomeGameSummary, results.AwayGameSummary), (results.AwayGameSummary, results.HomeGameSummary) }) {
                var team = own.TeamGameStats;
                Assert.Equal(team.rushYards, Sum(own, s => s.RushYards));
                Assert.Equal(team.passYards, Sum(own, s => s.ReceivingYards));
                Assert.Equal(team.passYards, Sum(own, s => s.QBPassYards));
                Assert.Equal(team.sacks, Sum(own, s => s.Sacks));
                Assert.Equal(team.sacks, Sum(other, s => s.QBTimesSacked));
                Assert.Equal(team.fumbleRecoveries, Sum(own, s => s.FumbleRecoveries));
                Assert.Equal(team.interceptions, Sum(own, s => s.Interceptions));
                Assert.Equal(team.interceptions, Sum(other, s => s.QBInts));
                Assert.InRange(Sum(own, s => s.Receptions), 0, Sum(own, s => s.QBAttempts));
                int touchdowns = Sum(own, s => s.TotalTDs), kicked = Sum(own, s => 3 * s.FGMade + s.XPMade);
                Assert.Equal(team.score, team.scoreByQuarter.Sum());
                // A pass that nobody is left to catch counts for the passer alone.
                Assert.InRange(team.score - kicked - 6 * touchdowns, 0, 6 * Sum(own, s => s.QBPassTDs));
            }
            Assert.NotEqual(results.HomeGameSummary.TeamGameStats.score, results.AwayGameSummary.TeamGameStats.score);
            Assert.Equal(results.WinningTeam, results.OffensivePlayerOfTheGame!.teamIndex);
            Assert.NotEqual("", results.DefensivePlayerOfTheGame!.playerFullName);
        }
    }

    [Fact]
    public void TheBetterTeamWinsMoreOften() {
        using var game = Scenes.Headless(seed: 6);
        var teams = Enumerable.Range(0, 36).Select(TeamDataCache.GetTeam).OrderBy(team => SimulationManager.GetTeamRating(team).Take(4).Sum()).ToList();
        int won = Enumerable.Range(0, 400).Count(_ => SimulationManager.SimulateGame(teams[0], teams[^1]).WinningTeam == teams[^1].TeamIndex);
        Assert.InRange(won, 240, 400);
        int home = Enumerable.Range(0, 400).Count(i => SimulationManager.SimulateGame(teams[17], teams[18]).WinningTeam == teams[17].TeamIndex);
        Assert.InRange(home, 140, 270);
    }
}
