/*
 * Roster and Staff pair a header from TeamAssetManager with cells in the same order, and Table
 * joins both into comma-separated text. The caller gets a string; nothing is saved here.
 */
using System.Globalization;

namespace OrvoFootball.Tools.League;

/// <summary>Writes players and coaches as the tables that the game reads.</summary>
static class Tables {
    public static string Roster(PlayerData[] players) {
        // The second argument is a count, so the last index read is the number of attributes minus
        // 2.
        var columns = Enumerable.Range(0, TeamAssetManager.NUMBER_OF_PLAYER_ATTRIBUTES - 1);
        return Table(TeamAssetManager.RosterHeader.Split(','),
            players.Select(player => columns.Select(player.GetCharacteristicByIndex)));
    }

    public static string Staff(CoachData[] coaches) =>
        Table(TeamAssetManager.StaffHeader.Split("  "), coaches.Select(CellsOf));

    static IEnumerable<string> CellsOf(CoachData coach) {
        // The order is that of the columns in StaffHeader; a number moved here lands under another
        // title.
        int[] numbers = [
            coach.Skin, coach.Portrait, coach.Age, coach.Experience,
            coach.Offense, coach.Defense, coach.Evaluation, coach.Motivation, coach.Development, coach.Discipline,
            coach.Badge1, coach.Badge2, coach.Badge3, coach.Potential,
        ];
        return [
            coach.FirstName, coach.LastName,
            .. numbers.Select(number => number.ToString(CultureInfo.InvariantCulture)),
        ];
    }

    static string Table(string[] titles, IEnumerable<IEnumerable<string>> rows) {
        string head = string.Join(',', titles.Select(title => title.Trim()).Where(title => title != ""));
        // Each row starts with its index from 0, so the header needs a title for that, too. Cells
        // are not quoted and must not contain commas.
        return head + "\n" + string.Concat(rows.Select((cells, i) => $"{i},{string.Join(',', cells)}\n"));
    }
}
