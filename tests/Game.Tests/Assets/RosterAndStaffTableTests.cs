/*
 * Damages the roster and staff tables of a base team in memory and checks what the parsers in
 * TeamAssetManager make of them. With isMods false a bad row costs at most its own player, while
 * with isMods true a table that cannot be used as a whole is replaced with a generated one. The
 * world supplies both the tables and the log in which warnings are counted.
 */
namespace OrvoFootball.Tests;

public sealed class RosterAndStaffTableTests : IDisposable {
    readonly World game = Scenes.Headless();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Needs a running world, which the game field provides. The last line end is trimmed so that
    /// no empty row follows; row 0 holds the column names.
    /// </summary>
    static string[] Rows(string table) =>
        World.Current.Content.Open("teams/team_3")!.Load<string>(table)!.TrimEnd('\n').Split('\n');

    /// <summary>
    /// What a mod does to a roster, how many of its 53 players remain, and how many warnings are logged.
    /// </summary>
    public static readonly TheoryData<string, int, int> Rosters = new() {
        { "as it is", 53, 0 },
        { "line ends of another system", 53, 0 },
        { "letters for a number", 52, 1 },
        { "a row cut off", 52, 1 },
        { "an empty line", 53, 0 },
        { "spaces and quotes around a number", 53, 0 },
        { "an unknown position", 53, 1 },
        { "only ten rows", 10, 0 },
        { "nothing", 0, 0 },
    };

    [Theory, MemberData(nameof(Rosters))]
    public void AFaultyRowInARosterTableLosesOnlyThatPlayer(string fault, int players, int logged) {
        string[] rows = Rows("ROSTER.CSV");
        // Row 11 is the eleventh player, because row 0 is the heading. Cell 7 holds the position
        // and cell 8 a number.
        string[] cells = rows[11].Split(',');
        string text = string.Join('\n', rows);
        // Rows are exchanged by their whole text, so row 11 must not occur twice in the table. A
        // bad number or missing cells drop the player, whereas an unknown position only causes a
        // warning.
        text = fault switch {
            "line ends of another system" => text.Replace("\n", "\r\n"),
            "letters for a number" => text.Replace(rows[11], string.Join(',', [.. cells[..8], "fast", .. cells[9..]])),
            "a row cut off" => text.Replace(rows[11], string.Join(',', cells[..20])),
            "an empty line" => text.Replace(rows[11], "\n" + rows[11]) + "\n\n",
            "spaces and quotes around a number" =>
                text.Replace(rows[11], string.Join(',', [.. cells[..8], $" \"{cells[8]}\" ", .. cells[9..]])),
            "an unknown position" => text.Replace(rows[11], string.Join(',', [.. cells[..7], "FB", .. cells[8..]])),
            "only ten rows" => string.Join('\n', rows[..11]),
            "nothing" => "",
            _ => text,
        };
        var roster = TeamAssetManager.ParseTeamRoster(text, isMods: false, RosterType.MainTeamRoster);
        Assert.Equal(players, roster.GetNumberOfPlayers());
        // Indexes are given without gaps, so after a dropped row the 52 players left are numbered
        // 0 to 51.
        Assert.All(Enumerable.Range(0, players), i => Assert.Equal(i, roster.GetPlayer(i)!.IndexOnTeam));
        Assert.Equal(logged, game.Log.Problems.Count());
    }

    [Fact]
    public void UnusableRosterAndStaffTablesOfAModAreReplacedWithGeneratedOnes() {
        string[] roster = Rows("ROSTER.CSV");
        string[] staff = Rows("COACHINGSTAFF.CSV");
        int Players(IEnumerable<string> rows) =>
            TeamAssetManager.ParseTeamRoster(string.Join('\n', rows), isMods: true, RosterType.MainTeamRoster)
                .GetNumberOfPlayers();
        // Five players under a short heading are replaced with a full roster, and so are the 60 in
        // the next check. The twelve players after that are few but still accepted.
        Assert.Equal(53, Players(roster.Skip(1).Take(5).Prepend("INDEX,FIRST,LAST")));
        Assert.Equal(53, Players(roster.Concat(roster.Skip(1).Take(7))));
        Assert.Equal(12, Players(roster.Take(13)));

        string head = staff[1].Split(',')[2];
        // True only for 15 coaches sorted by position whose first has the last name from the
        // table. That name tells a table that was read from a generated staff.
        bool Keeps(IEnumerable<string> rows) =>
            TeamAssetManager.ParseCoachingStaffCSVFile(string.Join('\n', rows), isMods: true) is { Length: 15 } read
            && read.Select((coach, i) => coach is not null && (int)coach.CoachPosition == i).All(isRight => isRight)
            && read[0]!.LastName == head;
        Assert.True(Keeps(staff));
        // A surplus sixteenth coach does no harm, but eight coaches are too few.
        Assert.True(Keeps(staff.Append(staff[4])));
        Assert.False(Keeps(staff.Take(9)));
        // With semicolons the row shrinks to two cells, and one unreadable coach is enough to give
        // up the table.
        Assert.False(Keeps(staff.Select((row, i) => i == 9 ? row.Replace(',', ';') + ",x" : row)));
        // All coaches are intact here; the heading without its columns is what makes the table
        // unusable.
        Assert.False(Keeps(staff.Skip(1).Prepend("INDEX")));
    }
}
