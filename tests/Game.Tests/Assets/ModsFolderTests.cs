/*
 * Runs the loading and saving of mod teams, playbooks, fields, settings and translations against
 * real files on disk. The constructor makes a temporary folder, links the game's content into it
 * and starts a World with the managers that the tests reach through statics such as
 * ModManager.self and Plays.self. A test fills the Mods folder first, with Mods and AddTeam, and
 * where it needs scanned teams or playbooks it then calls Init, so files have to be in place
 * before that call. Results are read from the managers, the files or the logs, and Dispose removes
 * the folder again.
 */
namespace OrvoFootball.Tests;

/// <summary>Uses a mods folder of its own, as a user would fill it.</summary>
public sealed class ModsFolderTests : IDisposable {
    static readonly string[] Pictures =
        ["endzone.png", "large_logo.png", "small_logo.png", "tiny_logo.png", "medium_logo.png"];

    readonly string folder = Directory.CreateTempSubdirectory("orvo-mods-").FullName;
    readonly World game;

    public ModsFolderTests() {
        string content = Path.Combine(folder, "content");
        // The link makes the real content available below the temporary folder without copying it.
        Directory.CreateSymbolicLink(content, Content.FindFolder());
        // The clock stands still because the name of the start-up log holds the time to the
        // second, and a test looks that log up by its full time.
        game = new World(new Host(folder, content, () => new DateTime(2026, 9, 6, 12, 0, 5), () => { }), 1, scene => {
            scene.Add(new SavedGameManager());
            scene.Add(new PersistentData());
            scene.Add(new Plays());
            scene.Add(new ModManager());
        }, new Dictionary<string, Action<Scene>>());
    }

    public void Dispose() {
        // The world goes first, while its folder still exists. The non-recursive delete then takes
        // away only the link, not the content it points to, and the rest can be deleted with all
        // its subfolders.
        game.Dispose();
        Directory.Delete(Path.Combine(folder, "content"));
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// An empty path gives the Mods folder itself.
    /// </summary>
    string Mods(string path) => Path.Combine(folder, "Mods", path);

    /// <summary>
    /// Builds a complete team from the tables of a base team, an empty uniform file and five
    /// pictures. It returns the team's folder so that a test can remove or damage one file and know
    /// that nothing else is wrong.
    /// </summary>
    string AddTeam(string name) {
        string team = Mods("Team Mods/" + name);
        Directory.CreateDirectory(team + "/Uniforms");
        foreach (string table in new[] { "TEAM", "PLAYCALLING", "ROSTER.CSV", "COACHINGSTAFF.CSV" }) {
            // Table names without a dot get an ending, so TEAM becomes TEAM.txt while ROSTER.CSV
            // stays as it is.
            string file = table.Contains('.') ? table : table + ".txt";
            File.WriteAllText($"{team}/{file}", game.Content.Open("teams/team_5")!.Load<string>(table));
        }
        File.WriteAllText(team + "/Uniforms/home.txt", "");
        // All five pictures are 128 pixels square whatever their name says, which fits a small
        // logo but not a large one.
        foreach (string file in Pictures)
            File.WriteAllBytes($"{team}/{file}", Png.Encode(new Picture(128, 128, () => new Pixel[128 * 128])));
        return team;
    }

    /// <summary>
    /// Joins the lines of all logs whose names start with the given text. The order of the files is
    /// not fixed, so callers sort the lines or search them.
    /// </summary>
    string[] Logged(string log) => [.. Directory.GetFiles(Mods("Logs"), log + "*").SelectMany(File.ReadAllLines)];

    [Fact]
    public void ModTeamsWithMissingFilesAreSkippedAndLogged() {
        AddTeam("Lions");
        // This team is as complete as Lions, so only its name keeps it from being counted.
        AddTeam("SAMPLE");
        File.Delete(AddTeam("Bears") + "/small_logo.png");
        Directory.Delete(AddTeam("Wolves") + "/Uniforms", recursive: true);
        ModManager.self.Init();
        Assert.Equal(1, ModManager.self.GetCountOfTeamFolders());
        Assert.Equal("Lions", ModManager.self.GetTeamFolderAt(0));
        // Exactly two lines may be logged, so SAMPLE is passed over silently. Sorting puts the
        // line about Wolves first.
        Assert.Collection(Logged("StartupLoadMods_20260906120005").Order(),
            line => Assert.EndsWith("/Wolves, not loading this team", line),
            line => Assert.Matches("Could not find small_logo.png in .*/Bears, not loading this team", line));
    }

    [Fact]
    public void PlaybookFilesLoadAndAFaultyOneIsSkipped() {
        Directory.CreateDirectory(Mods("Playbooks"));
        (string Name, string Text)[] files = [
            ("BOOK.TXT", "Name=Deep\nType=Offense\nFormation1=SH00"),
            ("OLD.TXT.BAK", "Name=Old\nType=Offense\nFormation1=SH00"),
            ("bad.txt", "Name=Bad\nType=Offense\nFormation1=XX00"),
            ("wall.txt", "Name=Wall\nType=Defense\nFormation1=FT00\nFormation2=NC00"),
        ];
        // Only the ending decides, in either case: BOOK.TXT is read, OLD.TXT.BAK is not. The file
        // bad.txt differs from the first in its name and in the formation XX00, which costs it the
        // whole playbook.
        foreach (var (name, text) in files) File.WriteAllText(Mods("Playbooks/" + name), text);
        ModManager.self.Init();
        Assert.Equal(["Deep"], Plays.self.customOffensivePlaybooks.Select(book => book.Name));
        Assert.Equal(["Wall"], Plays.self.customDefensivePlaybooks.Select(book => book.Name));
        Assert.Single(game.Log.Lines, line => line.Contains("bad.txt, continuing"));
    }

    [Fact]
    public void AModTeamWithFaultyFilesStillLoads() {
        string team = AddTeam("Lions");
        // The first value of a repeated key counts, so the appended TeamCity must not replace
        // CAROLINA. The other lines have no equals sign, two of them, a comment mark or no value,
        // and must not stop the loading.
        File.AppendAllText(team + "/TEAM.txt", "TeamCity=Elsewhere\nno pair\nA=B=C\n# TeamName=Comment\nMotto=\n");
        // The text is put in front of the existing number: 45 would become 945, so run and pass no
        // longer add up to 100, and the other value is no longer a number.
        File.WriteAllText(team + "/PLAYCALLING.txt", File.ReadAllText(team + "/PLAYCALLING.txt")
            .Replace("2ndAndShort_Run=", "2ndAndShort_Run=9")
            .Replace("4thAndLong_CoverTwo=", "4thAndLong_CoverTwo=many"));
        ModManager.self.Init();

        Assert.Equal("CAROLINA", TeamModManager.LoadTeamFile(0).GetCity());
        var playCalling = TeamModManager.LoadTeamPlayCalling(0);
        // The damaged pair falls back to an even split, although only the run value was changed.
        Assert.Equal((50, 50), (playCalling.LoadValue("2ndAndShort_Run"), playCalling.LoadValue("2ndAndShort_Pass")));
        // A value from an untouched situation shows that the fallback does not spread to the whole
        // table.
        Assert.NotEqual(50, playCalling.LoadValue("1stAndShort_Run"));
        Assert.Equal(53, TeamModManager.LoadTeamRoster(0).GetNumberOfPlayers());
        Assert.Equal(15, TeamModManager.LoadCoachingStaff(0).Length);
        Assert.Equal(128, TeamModManager.LoadLogoSprite(0, TeamGraphicType.SMALL_LOGO)!.Height);
        Assert.Null(TeamModManager.LoadLogoSprite(0, TeamGraphicType.LARGE_LOGO));

        // Init has already run, so the logged error shows that the roster is read from disk when
        // asked for. A full roster of 53 still comes back.
        File.Delete(team + "/ROSTER.CSV");
        Assert.Equal(53, TeamModManager.LoadTeamRoster(0).GetNumberOfPlayers());
        Assert.Contains(Logged("LoadTeam"), line => line.StartsWith("ERROR: Cannot read"));
    }

    [Fact]
    public void EditingAModTeamKeepsItsUnchangedSettings() {
        string team = AddTeam("Lions");
        File.AppendAllText(team + "/TEAM.txt", "TeamField=Meadow\nTeamFieldHashLocation=1.9\n");
        ModManager.self.Init();
        // Mod teams are numbered after the base teams, so the mod team with index 0 has the number
        // of base teams as its TeamIndex.
        var data = new TeamData {
            TeamIndex = TeamAssetManager.GetNumberOfBaseTeams(),
            teamFile = TeamModManager.LoadTeamFile(0),
            PlayCalling = TeamModManager.LoadTeamPlayCalling(0),
        };
        data.SetCity("Savannah");
        data.PlayCalling.SetValue("1stAndLong_Run", 77);
        TeamModManager.SaveTeamData_WriteToFile(data);
        TeamModManager.SavePlaycalling_WriteToFile(data);

        var texts = Directory.GetFiles(team)
            .Select(Path.GetFileName)
            .Where(file => !Pictures.Contains(file))
            .Order(StringComparer.Ordinal);
        // Saving has to write to the existing files. A name in other letters, such as Team.txt,
        // would show up here as a fifth file on a case-sensitive disk.
        Assert.Equal(["COACHINGSTAFF.CSV", "PLAYCALLING.txt", "ROSTER.CSV", "TEAM.txt"], texts);
        string[] lines = File.ReadAllLines(team + "/TEAM.txt");
        Assert.Equal("TeamCity=Savannah", lines[0]);
        Assert.Contains("PrimaryColor=189, 22, 96", lines);
        // A setting the test never touched through TeamData has to survive the rewrite with its
        // text unchanged.
        Assert.Contains("TeamFieldHashLocation=1.9", lines);
        // The whole table is written back, not just the value that was set.
        Assert.Equal(264, File.ReadAllLines(team + "/PLAYCALLING.txt").Length);
        Assert.Contains("1stAndLong_Run=77", File.ReadAllLines(team + "/PLAYCALLING.txt"));
    }

    /// <summary>Upper and lower case count as the same. If two files match, neither is loaded.</summary>
    [Fact]
    public void TheImageOfACustomPlayingFieldIsNotFoundByPartOfItsFileName() {
        Directory.CreateDirectory(Mods("Fields"));
        // The last two names make two files only on a case-sensitive disk, which the check for a
        // double match relies on.
        foreach (string name in new[] { "Grass.png", "biggrass.png", "grass_old.png", "twice.png", "Twice.PNG" }) {
            // Each picture is as wide as its name is long, so the width tells which file was
            // loaded: 9 for Grass.png, 12 for biggrass.png.
            var picture = new Picture(name.Length, 1, () => new Pixel[name.Length]);
            File.WriteAllBytes(Mods("Fields/" + name), Png.Encode(picture));
        }
        Assert.Equal("Grass.png".Length, ModManager.LoadCustomField("GRASS").Width);
        Assert.Throws<FileNotFoundException>(() => ModManager.LoadCustomField("gras."));
        Assert.Throws<FileNotFoundException>(() => ModManager.LoadCustomField("twice"));
    }

    [Fact]
    public void ModSettingsLoadDespiteBrokenLinesAndMissingFiles() {
        Directory.CreateDirectory(Mods("Settings"));
        File.WriteAllText(Mods("Settings/Penalty.txt"), "# comment\r\n Offside = 2.5 \r\nOffside=9\r\nbroken\r\n");
        var settings = ModManager.LoadNameValuePairTextFile("Settings/PENALTY.TXT");
        // One pair is left of four lines: the spaces are trimmed, the second Offside loses to the
        // first, and the comment and the line without an equals sign are dropped.
        Assert.Equal(2.5f, ModManager.ParseFloat(Assert.Single(settings).Value));
        Assert.Null(ModManager.ParseFloat("two"));
        Assert.Empty(ModManager.LoadNameValuePairTextFile("Settings/missing.txt"));
        Assert.Empty(ModManager.LoadNameValuePairTextFile("Nowhere/missing.txt"));

        ModManager.SaveLinesToTextFile("Settings", "out.txt", ["a", "b"]);
        // A second save replaces the file instead of adding to it, so only "c" remains.
        ModManager.SaveLinesToTextFile("Settings", "out.txt", ["c"]);
        // Saving into a missing folder does nothing: it neither throws nor creates the folder.
        ModManager.SaveLinesToTextFile("Nowhere", "out.txt", ["c"]);
        Assert.Equal(["c"], File.ReadAllLines(Mods("Settings/out.txt")));
        Assert.False(Directory.Exists(Mods("Nowhere")));
    }

    [Fact]
    public void ALanguageFileTranslatesTextsAndAMissingOneChangesNothing() {
        Directory.CreateDirectory(Mods(""));
        File.WriteAllText(Mods("French.txt"),
            "# PUNT = no\n\"PASS\" = \"PASSE\"\r\nA=B=C\nRUN =\nPASS=again\nKICK=TIR");
        game.Always.Add(new GUI_Localization { language = "French" });
        // Quotes and spaces around a text are removed, and the first PASS wins. RUN has no
        // translation and A has two equals signs, so both come back as they were asked for, and
        // only two pairs are stored.
        Assert.Equal(["PASSE", "TIR", "RUN", "A"],
            new[] { "PASS", "KICK", "RUN", "A" }.Select(GUI_Localization.GetLocalizedText));
        Assert.Equal(2, GUI_Localization.nameValuePairs.Count);
        // The pairs are static, so without a Greek file the French ones must be gone too, or PASS
        // would still give PASSE.
        game.Always.Add(new GUI_Localization { language = "Greek" });
        Assert.Equal("PASS", GUI_Localization.GetLocalizedText("PASS"));
    }
}
