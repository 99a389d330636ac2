using System.Reflection;

namespace OrvoFootball.Tests;

/// <summary>
/// Whole matches that start in odd ways: with nonsense in a file, with men missing from a team, or after another match.
/// </summary>
public sealed class UnusualMatchTests {
    static string Play(World game, int quarterLength = 0, Action? change = null) {
        var data = PersistentData.instance;
        data.SetTimeScale(1);
        PersistentData.SetGameMode(GameMode.Spectate);
        PersistentData.quarterLength = quarterLength;
        PersistentData.injuriesOn = true;
        PersistentData.userIsHome = true;
        data.startFromGameScene_UserTeamIndex = 5;
        data.startFromGameScene_CompTeamIndex = 12;
        data.scenarioDoCoinToss = true;
        game.Load(Scenes.MatchScene);
        game.Frame();
        change?.Invoke();
        var audit = game.ActiveScene.Add(new PlayAudit());
        Assert.True(game.RunUntil(() => Game.GameIsOver, 3 * 3600),
            $"The match hangs in the {TimeManager.GetQuarterString()}: {audit.WhyNoSnap()}");
        Assert.Empty(audit.Faults);
        return $"{Scenario.Score} after {audit.Plays} plays, {audit.Checksum:x}";
    }

    [Theory]
    [InlineData("HOLDING=0\nOFFSIDES=0\nFALSESTART=0\nFACEMASK=0\nOFF_PI=0\nDEF_PI=0")]
    [InlineData("HOLDING=-1e30\nOFFSIDES=NaN\nFALSESTART=-5\nFACEMASK=Infinity\nOFF_PI=many\nDEF_PI=1e999\nHOLDING")]
    public void AMatchCanBePlayedWithInvalidValuesInThePenaltySettingsFile(string file) {
        // The mods folder lies beside the content.
        string folder = Directory.CreateTempSubdirectory("orvo-mods-").FullName;
        string content = Path.Combine(folder, "content");
        Directory.CreateSymbolicLink(content, Content.FindFolder());
        string settings = Directory.CreateDirectory(Path.Combine(folder, "Mods", "Settings")).FullName;
        File.WriteAllText(Path.Combine(settings, "PENALTY.TXT"), file);
        using (var game = Scenes.Headless(3, folder, content: content))
            Play(game, change: () => Assert.NotEqual(9, PenaltyManager.instance.RANGE_FALSESTART));
        Directory.Delete(content);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Nine linemen are healthy, for offense and defense together. The best man of the team without kickers is hurt, and
    /// must not stand in for them.
    /// </summary>
    [Fact]
    public void AMatchCanBePlayedWithNoKickersOnOneTeamAndFewLinemenOnTheOther() {
        using var game = Scenes.Headless(4);
        Play(game, change: () => {
            var one = Scenario.Men.userTeamData;
            var other = Scenario.Men.compTeamData;
            foreach (var (slot, player) in one.MainRoster.GetPlayers().Index().ToArray())
                if (player?.PlayerPosition is Position.K or Position.P) one.MainRoster.RemovePlayerFromRoster(slot);
            Hurt(one, one.MainRoster.GetPlayers().OfType<PlayerData>().MaxBy(player => player.GetOverall())!);
            var linemen = other.MainRoster.GetPlayers().OfType<PlayerData>()
                .Where(player => player.PlayerPosition is Position.OL or Position.DL).ToArray();
            foreach (var player in linemen.Skip(9)) Hurt(other, player);
        });

        static void Hurt(TeamData team, PlayerData player) {
            InjuryManager.CreateAndSetPlayerInjury(team, player.IndexOnTeam, allowMildGameInjures: false);
            team.TeamDepthChart.SubInNextPlayerOnDepthChartForThisStarter(player.IndexOnTeam);
        }
    }

    /// <summary>A match must be the same to the last digit, whether it is the first or the second of a game.</summary>
    [Fact]
    public void ASecondMatchWithTheSameRandomSeedEqualsTheFirst() {
        string first;
        using (var game = Scenes.Headless(9)) first = PlayWith(game);
        using var other = Scenes.Headless(1);
        Play(other);
        Assert.Equal(first, PlayWith(other));

        static string PlayWith(World game) {
            // Aligns steps with frames, as they are when a game starts.
            typeof(Clock).GetField("unsteppedTime", BindingFlags.Instance | BindingFlags.NonPublic)!
                .SetValue(game.Clock, 0.0);
            Scenario.SetLuck(game, 77);
            return Play(game);
        }
    }
}
