using System.Reflection;

namespace OrvoFootball.Tests;

/// <summary>Users share their teams as files, and some of these files are damaged or incomplete.</summary>
public class DamagedTeamFileTests {
    const string LoggedWords = "had faults";

    static TeamData Create(int index) {
        var team = new TeamData();
        team.CreateNewTeam(index);
        return team;
    }

    /// <summary>Saves the team, and loads it like a file from somebody else.</summary>
    static TeamData Read(TeamData team) {
        Assert.True(SavedGameManager.self.SaveTeamData(team));
        return SavedGameManager.self.LoadTeamData(team.TeamIndex);
    }

    [Fact]
    public void CompleteTeamFilesAreNotRepaired() {
        using var game = Scenes.Headless();
        for (int i = 0; i < TeamAssetManager.NUMBER_OF_DEFAULT_TEAMS; i++) Read(new(i));
        for (int i = 36; i < 40; i++) Read(Create(i));
        Assert.DoesNotContain(game.Log.Lines, line => line.Contains(LoggedWords));
    }

    [Fact]
    public void MissingPartsAndImpossibleNumbersOfATeamAreRepaired() {
        using var game = Scenes.Headless();
        var team = Create(36);
        team.PlayCalling = null!;
        team.CustomUniforms = null!;
        team.TeamDepthChart = null!;
        team.CoachingStaff = null!;
        team.SetCustomLogo(new("no such mark", "../../elsewhere", Color.Black, Color.Black, Color.Black, Color.Black));
        var player = team.MainRoster.GetPlayer(4)!;
        player.Speed = 4000;
        player.Number = 0;
        player.Age = -3;
        player.FirstName = null!;
        var read = Read(team);
        string path = Path.Combine(game.Host.SaveFolder, "Team_Data", "TeamData36.dat");
        byte[] file = File.ReadAllBytes(path);

        Assert.Equal(["HOME", "AWAY"], read.CustomUniforms.Select(uniform => uniform.UniformSetName));
        Assert.Equal(new TeamData(0).PlayCalling.LoadValue("3rdAndShort_Run"),
            read.PlayCalling.LoadValue("3rdAndShort_Run"));
        Assert.NotNull(read.GetLargeLogo());
        var held = read.MainRoster.GetPlayer(4)!;
        Assert.Equal((99, 1, 18, ""), (held.Speed, held.Number, held.Age, held.FirstName));
        Assert.InRange(read.GetTeamRating_DEF(), 1, 99);
        Assert.Single(game.Log.Lines, line => line.Contains(LoggedWords));
        // Loading must not change the file: only the user's own changes do.
        SavedGameManager.self.LoadTeamData(36);
        Assert.Equal(file, File.ReadAllBytes(path));
    }

    /// <summary>
    /// Every field in a team's data that refers to a text, a list or another record, with the records that fill it.
    /// </summary>
    static ILookup<FieldInfo, object> PartsOf(TeamData team) {
        var parts = new List<(FieldInfo Field, object Owner)>();
        var seen = new HashSet<object>(ReferenceEqualityComparer.Instance);
        Walk(team);
        return parts.ToLookup(part => part.Field, part => part.Owner);

        void Walk(object? part) {
            if (part is null or string || part.GetType().IsPrimitive || !seen.Add(part)) return;
            if (part is System.Collections.IEnumerable items) {
                foreach (object? item in items) Walk(item);
                return;
            }
            const BindingFlags any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
            foreach (var field in part.GetType().GetFields(any)) {
                if (field.FieldType.IsValueType || field.GetValue(part) is not { } value) continue;
                parts.Add((field, part));
                Walk(value);
            }
        }
    }

    /// <summary>
    /// A valid file can lack anything, even the team itself. Exhibitions and the user's list of teams must still open.
    /// </summary>
    [Fact]
    public void MissingPartsOfATeamFileAreReplacedWhenItIsLoaded() {
        using var game = Scenes.Headless();
        string path = Path.Combine(game.Host.SaveFolder, "Team_Data", "TeamData36.dat");
        void Write(TeamData? team) => SaveFile.Write(path, new SGD_TeamData("") { teamData = team }, "");
        foreach (var part in PartsOf(Create(36))) {
            var team = Create(36);
            part.Key.SetValue(PartsOf(team)[part.Key].First(), null);
            Write(team);
            var read = SavedGameManager.self.LoadTeamData(36);
            // Missing parts of uniforms are filled in only when they are used.
            UniformAssetManager.GetUniformSet(read);
            Assert.True(PartsOf(read)[part.Key].Count() == part.Count(), $"{part.Key.DeclaringType}.{part.Key.Name}");
        }
        Write(null);
        Assert.NotNull(SavedGameManager.self.LoadTeamData(36).MainRoster);
        Assert.True(File.Exists(path + ".damaged") && !File.Exists(path));
        Assert.Contains("could not be read", SavedGameManager.self.TakeTrouble());
    }

    [Fact]
    public void ADamagedBuiltInTeamGetsBackItsOriginalRosterAndLogo() {
        using var game = Scenes.Headless();
        var team = new TeamData(5) { MainRoster = new(2) };
        team.SetCustomLogo(new("", "", Color.Black, Color.Black, Color.Black, Color.Black));
        var read = Read(team);
        Assert.Equal(new TeamData(5).MainRoster.GetPlayer(52)!.FullName, read.MainRoster.GetPlayer(52)!.FullName);
        Assert.Null(read.CustomLogo);
    }
}
