/*
 * Copies the play tables to a temporary folder, spoils one of them and expects PlayTables.Read to
 * refuse the folder with an exact message. Each case gets a new instance of the class, so it
 * starts from unspoiled copies and deletes its folder afterwards.
 */
namespace OrvoFootball.Tests;

/// <summary>A mistake in a table that was edited by hand is reported with the file, the line and the reason.</summary>
public sealed class PlayTableErrorTests : IDisposable {
    readonly string folder = Directory.CreateTempSubdirectory("orvo-plays-").FullName;

    public PlayTableErrorTests() {
        foreach (string table in Directory.EnumerateFiles(Path.Combine(Content.FindFolder(), "plays"), "*.txt"))
            File.Copy(table, Path.Combine(folder, Path.GetFileName(table)));
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// The number 3 must be refused as a DropbackType even though Enum.Parse would accept digits,
    /// so names are the only valid form.
    /// </summary>
    [Theory]
    [InlineData("hail-mary.txt", "postSkinny5", "postSkinny55", "line 5: nothing that fits here is named 'postSkinny55'")]
    [InlineData("hail-mary.txt", "postSkinny5", "", "line 5: a play has 11 assignments, not 10")]
    [InlineData("hail-mary.txt", "  Shotgun  ", " 3 ", "line 5: there is no DropbackType '3'")]
    [InlineData("hail-mary.txt", "  8  ", " 11 ", "line 5: there is no slot 11")]
    [InlineData("hail-mary.txt", "Pass  NormalPass", "Pass\tRun", "line 5: there is no PlayTypeSpecific 'Run'")]
    [InlineData("hail-mary.txt", "list ", "# ", "line 5: a list must stand before its plays")]
    [InlineData("assignments.txt", "0,2,0", "0,2", "line 9: a point has three numbers")]
    [InlineData("run-positions.txt", "-32", "", "line 12: the number of words is wrong")]
    public void AnErrorInAPlayTableNamesItsFileLineAndReason(string table, string right, string wrong, string message) {
        string path = Path.Combine(folder, table);
        string text = File.ReadAllText(path);
        // Only the first occurrence is replaced, which decides the line number in the message. If
        // the text is missing, the index is -1 and Remove throws, so an outdated case fails.
        int at = text.IndexOf(right, StringComparison.Ordinal);
        File.WriteAllText(path, text.Remove(at, right.Length).Insert(at, wrong));
        var fault = Assert.Throws<InvalidDataException>(() => PlayTables.Read(folder));
        Assert.Equal($"{table}, {message}", fault.Message);
    }
}
