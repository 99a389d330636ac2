namespace OrvoFootball.Tests;

/// <summary>Short matches that the computer plays against itself, from the toss to the last whistle.</summary>
public sealed class WholeMatchTests {
    sealed record Result(string Score, int Plays, long Steps, string Faults);

    static Result Play(int seed) {
        using var game = Scenes.Headless((ulong)seed);
        var data = PersistentData.instance;
        data.SetTimeScale(1);
        PersistentData.SetGameMode(GameMode.Spectate);
        PersistentData.quarterLength = 1;
        PersistentData.injuriesOn = true;
        data.startFromGameScene_UserTeamIndex = seed;
        data.startFromGameScene_CompTeamIndex = 35 - seed;
        data.scenarioDoCoinToss = true;
        game.Load(Scenes.MatchScene);
        game.Frame();
        var audit = game.ActiveScene.Add(new PlayAudit());
        Assert.True(game.RunUntil(() => Game.GameIsOver, 2 * 3600),
            $"Match {seed} hangs in the {TimeManager.GetQuarterString()}: {audit.WhyNoSnap()}");
        Assert.True(TimeManager.GetTotalSecondsRemaining() < 60,
            $"After the last whistle, the clock jumped to {GUIManager.instance.scoreClock.GetGameClockString()}");
        var stats = MatchStatsManager.instance;
        foreach (var (team, summary) in ((TeamGameStats, GameSummary)[])[
            (stats.userTeamStats, stats.userGameSummary),
            (stats.compTeamStats, stats.compGameSummary),
        ]) {
            Assert.Equal(team.score, team.scoreByQuarter.Sum());
            Assert.Same(team, summary.TeamGameStats);
            var players = summary.PlayerStats.OfType<PlayerStats>().ToList();
            Assert.Equal(team.rushYards, players.Sum(p => p.RushYards));
            Assert.Equal(team.totalRunPlays, players.Sum(p => p.RushAttempts));
            Assert.True(players.Sum(p => p.QBCompletions) == players.Sum(p => p.Receptions)
                && players.Sum(p => p.QBCompletions) <= players.Sum(p => p.QBAttempts));
        }
        Assert.NotEqual(stats.userTeamStats.score, stats.compTeamStats.score);
        return new($"{stats.userTeamStats.score}:{stats.compTeamStats.score}", audit.Plays, game.Clock.Steps,
            string.Join('\n', audit.Faults));
    }

    /// <summary>The audit must also find nothing impossible in any match, such as points that nobody scored.</summary>
    [Fact]
    public void TheSameRandomSeedAlwaysProducesTheSameMatch() {
        int[] seeds = [1, 2, 3, 4];
        var first = ManyGames.Run(seeds, Play);
        var again = ManyGames.Run(seeds, Play);
        Assert.Equal(first, again);
        Assert.All(first, match => Assert.Equal("", match.Faults));
        Assert.All(first, match => Assert.InRange(match.Plays, 30, 150));
    }
}
