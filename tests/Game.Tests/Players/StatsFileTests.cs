namespace OrvoFootball.Tests;

public class StatsFileTests {
    [Fact]
    public void TwoTeamsWithTheSameNameGetAStatsFileEach() {
        using var game = Scenes.Headless();
        PersistentData.SetGameMode(GameMode.Spectate);
        game.Load(Scenes.MatchScene);
        game.Frame();
        var men = PlayersManager.instance;

        string folder = Path.Combine(ModManager.AppModPath, "Logs");
        bool isNew = !Directory.Exists(folder);
        Directory.CreateDirectory(folder);
        string[] before = Directory.GetFiles(folder);
        try {
            men.userTeamData.teamFile.SetAbbreviation("../ZZQ");
            men.compTeamData.teamFile.SetAbbreviation("ZZQ");
            men.userTeamData.MainRoster.GetPlayer(0)!.LastName = "O\"Hara";
            men.userTeamData.MainRoster.RemovePlayerFromRoster(1);
            men.WriteGameStatsToCsv();

            string[] files = [.. Directory.GetFiles(folder).Except(before).Order()];
            Assert.Equal(["ZZQ_away_QuickMatch_Spectate_", "ZZQ_home_QuickMatch_Spectate_"],
                files.Select(file => Path.GetFileName(file)[..^18]));
            string[] lines = File.ReadAllLines(Array.Find(files,
                file => file.Contains(PersistentData.userIsHome ? "_home" : "_away"))!);
            Assert.Equal(TeamAssetManager.NUMBER_OF_PLAYERS_ON_ROSTER, lines.Length);
            Assert.StartsWith("Position,FirstName,LastName,QBCompletions,", lines[0]);
            Assert.Contains("\"O\"\"Hara\",0,0,", lines[1]);
        } finally {
            foreach (string file in Directory.GetFiles(folder).Except(before)) File.Delete(file);
            if (isNew) Directory.Delete(folder);
        }
    }
}
