using Orvo;

namespace OrvoFootball;

/// <summary>The file of a match's figures.</summary>
public partial class PlayersManager {
    public void WriteGameStatsToCsv() {
        string match = $"{PersistentData.gameType}_{PersistentData.GameMode}_{World.Current.Host.Now():yyyyMMddHHmmss}";
        bool areNamesakes = userTeamData.GetAbbreviation() == compTeamData.GetAbbreviation();
        foreach (var team in (TeamData[])[userTeamData, compTeamData]) {
            var table = new CsvExport(",");
            foreach (var player in team.MainRoster.GetPlayers())
                if (player is not null) table.AddRow([.. player.GetCsvRowForPlayerPositionAndName(), .. (player.CurrentGameStats ?? new()).GetCsvRow()]);
            // Teams can be named from outside: only what is a plain name leads to a file.
            string name = string.Concat(team.GetAbbreviation().Where(c => char.IsAsciiLetterOrDigit(c) || c is '_' or '-'));
            if (areNamesakes) name += team == PersistentData.GetHomeTeamData() ? "_home" : "_away";
            table.WriteToFile("Logs", $"{name}_{match}.csv");
        }
    }
}
