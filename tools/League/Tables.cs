using System.Globalization;

namespace OrvoFootball.Tools.League;

/// <summary>Writes players and coaches as the tables that the game reads.</summary>
static class Tables {
    public static string Roster(PlayerData[] players) => Table(TeamAssetManager.RosterHeader.Split(','), players.Select(player =>
        Enumerable.Range(0, TeamAssetManager.NUMBER_OF_PLAYER_ATTRIBUTES - 1).Select(player.GetCharacteristicByIndex)));

    public static string Staff(CoachData[] coaches) => Table(TeamAssetManager.StaffHeader.Split("  "), coaches.Select(coach => new[] {
        coach.Skin, coach.Portrait, coach.Age, coach.Experience, coach.Offense, coach.Defense, coach.Evaluation, coach.Motivation, coach.Development,
        coach.Discipline, coach.Badge1, coach.Badge2, coach.Badge3, coach.Potential,
    }.Select(number => number.ToString(CultureInfo.InvariantCulture)).Prepend(coach.LastName)
        .Prepend(coach.FirstName)));

    static string Table(string[] titles, IEnumerable<IEnumerable<string>> rows) =>
        string.Join(',', titles.Select(title => title.Trim()).Where(title => title != "")) + "\n"
        + string.Concat(
            rows.Select((cells, i) => string.Create(CultureInfo.InvariantCulture, $"{i},{string.Join(',', cells)}\n")));
}
