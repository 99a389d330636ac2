namespace OrvoFootball;

// Writes the stats of a match to files.
public partial class PlayersManager {
    public void WriteGameStatsToCsv() {
        string match =
            $"{PersistentData.gameType}_{PersistentData.GameMode}_{World.Current.Host.Now():yyyyMMddHHmmss}.csv";
        string user = NameForFile(userTeamData);
        string comp = NameForFile(compTeamData);
        // Two teams with the same name still get a file each.
        if (user == comp) {
            user += Sides.User.IsHome ? "_home" : "_away";
            comp += Sides.User.IsHome ? "_away" : "_home";
        }
        WriteTeamStats(userTeamData, $"{user}_{match}");
        WriteTeamStats(compTeamData, $"{comp}_{match}");
    }

    /// <summary>
    /// Users can name teams as they like, so only letters and digits, _ and - go into the name of a file.
    /// </summary>
    static string NameForFile(TeamData team) =>
        string.Concat(team.GetAbbreviation().Where(c => char.IsAsciiLetterOrDigit(c) || c is '_' or '-'));

    static void WriteTeamStats(TeamData team, string name) {
        var table = new CsvExport(",");
        foreach (var player in team.MainRoster.GetPlayers()) {
            if (player is null) continue;
            var stats = player.CurrentGameStats ?? new();
            table.AddRow([.. player.GetCsvRowForPlayerPositionAndName(), .. stats.GetCsvRow()]);
        }
        table.WriteToFile("Logs", name);
    }
}
