namespace OrvoFootball.Tests;

public class UniformSetTests {
    static readonly Picture White = new(512, 512, () => [.. Enumerable.Repeat(new Pixel(250, 250, 250), 512 * 512)]);

    static string Text(string name, string jersey) =>
        new UniformConfig { UniformSetName = name, HelmetName = "Home Helmet", JerseyName = jersey }.ToText();

    [Fact]
    public void UniformPiecesAreFoundByNameInUpperOrLowerCase() {
        using var game = Scenes.Headless();
        string[] texts = [Text("HOME", "Missing"), Text("HOME", "again"), "nonsense"];
        (string, Picture?)[] pieces = [
            ("helmets_first", null),
            ("helmets_home_helmet", White),
            ("logo_main", White),
            ("helmet", White),
            ("helmets_first", White),
        ];
        var set = new UniformSet(texts, pieces);
        Assert.Equal(["first", "home_helmet"], set.GetNamesOfUniformPieces(UniformPiece.Helmets)!);
        Assert.Equal(["HOME"], set.GetNamesOfUniforms());
        Assert.Equal(1, set.GetPieceForUniformSet(0, UniformPiece.Helmets));
        Assert.True(set.GetUniformConfig(0).HelmetIsBaseTexture);
        Assert.False(set.GetUniformConfig(0).JerseyIsBaseTexture);
        Assert.False(set.IsTextureIndexABaseTexture(UniformPiece.Helmets, 2)
            || set.IsTextureIndexABaseTexture((UniformPiece)7, 0));
        Assert.Equal(4, World.Current.Log.Lines.Count(line => line.Contains("skipped")));
        set.ClearAllTextures();
        Assert.Null(set.GetHelmetTexture(1));
        Assert.Equal(2, set.GetNumberOfUniformPieces(UniformPiece.Helmets));
    }

    /// <summary>Custom teams wear their own colors and logo.</summary>
    [Fact]
    public void EveryTeamHasCompleteHomeAndAwayUniforms() {
        using var game = Scenes.Headless();
        foreach (int index in Cases.Of(Enumerable.Range(0, TeamAssetManager.NUMBER_OF_DEFAULT_TEAMS))) {
            foreach (string name in new[] { "HOME", "AWAY" }) {
                var (config, helmet, jersey, pants) = PersistentData.FindUniform(TeamDataCache.GetTeam(index), name);
                Assert.Equal(name, config?.UniformSetName);
                Assert.All([helmet, jersey, pants], piece => Assert.Equal(512, piece?.Width));
            }
        }
        var own = new TeamData();
        own.CreateNewTeam(TeamAssetManager.NUMBER_OF_DEFAULT_TEAMS);
        SavedGameManager.self.SaveTeamData(own);
        own.CustomUniforms[0].HelmetName = "Helmet 01";
        var kit = PersistentData.FindUniform(own, "HOME");
        Pixel[] painted = ReadOnSecondThread(kit.Helmet!);
        Assert.Equal(TextureUtility.ToPixel(own.GetPrimaryColor()), painted[0]);
        Assert.True(painted.Distinct().Count() > 4, "The helmet has no logo.");
        Assert.DoesNotContain(World.Current.Log.Lines, line => line.Contains("has no"));
    }

    [Fact]
    public void AMissingUniformPieceIsReplacedAndNamedInTheLog() {
        using var game = Scenes.Headless();
        var team = TeamDataCache.GetTeam(3);
        var config = UniformConfig.CreateRandomUniformConfig(team, "HOME");
        config.JerseyName = "Jersey 99";
        var worn = UniformAssetManager.GetPiece(new UniformSet(team), config, UniformPiece.Jerseys, team)!;
        Assert.Contains(TextureUtility.ToPixel(team.GetPrimaryColor()), worn.Pixels);
        Assert.Contains(World.Current.Log.Lines, line => line.Contains("Jersey 99"));
    }

    /// <summary>Reads the pixels on a second thread, as the window does.</summary>
    static Pixel[] ReadOnSecondThread(Picture piece) {
        Pixel[] pixels = [];
        Exception? failure = null;
        var window = new Thread(() => failure = Record.Exception(() => pixels = piece.Pixels));
        window.Start();
        window.Join();
        Assert.Null(failure);
        return pixels;
    }

    /// <summary>First columns of the number on the back and on the chest, in pixels of the jersey's picture.</summary>
    [Theory]
    [InlineData(7, 131, 46, 1)]
    [InlineData(23, 106, 21, 2)]
    public void JerseyNumbersAreCenteredOnBackAndChest(int number, int back, int chest, int digits) {
        using var game = Scenes.Headless();
        var config = new UniformConfig {
            NumberFontIndex = "1",
            NumberFillColor = "255, 0, 0",
            NumberOutline1Color = "0, 255, 0",
        };
        var jersey = UniformWriter.CreateJersey(White, config, "Smith", number);
        int[] Columns(int from, int to) => [.. Enumerable.Range(0, 236).Where(x =>
            Enumerable.Range(from, to - from).Any(y => jersey.Pixels[y * 512 + x] != new Pixel(250, 250, 250)))];
        foreach (var (left, columns) in new[] { (back, Columns(82, 186)), (chest, Columns(300, 404)) }) {
            Assert.InRange(columns[0], left, left + 8);
            Assert.InRange(columns[^1], left + digits * 50 - 9, left + digits * 50 - 1);
        }
        // The chest is upside down in the picture: turned by 180 degrees, its digits match those on the back.
        for (int i = 0; i < 104 * 50; i++) {
            var onBack = jersey.Pixels[(82 + i / 50) * 512 + back + i % 50];
            var onChest = jersey.Pixels[(403 - i / 50) * 512 + chest + digits * 50 - 1 - i % 50];
            Assert.Equal(onBack, onChest);
        }
    }
}
