/*
 * Checks uniforms as text, from a random configuration through ToText and back through FromText.
 * Random supplies valid text, the tests change single lines of it, and Read returns null if a
 * required setting is missing.
 */
namespace OrvoFootball.Tests;

public sealed class UniformConfigTests : IDisposable {
    readonly World game = Scenes.Headless();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The callback tells which pieces count as custom; here that is only a helmet called Own.
    /// </summary>
    static UniformConfig? Read(string text) =>
        UniformConfig.FromText(text, (piece, name) => piece == UniformPiece.Helmets && name == "Own");

    static UniformConfig Random(string name) {
        var team = new TeamData { teamFile = TeamResourcesManager.LoadTeamFile(0) };
        return UniformConfig.CreateRandomUniformConfig(team, name);
    }

    [Fact]
    public void AUniformSavedAsTextIsLoadedUnchanged() {
        string text = Random("HOME").ToText();
        Assert.Equal(30, text.Split('\n').Length);
        Assert.Equal(text, Read(text)!.ToText());
        // Windows line ends and an empty line after each setting must make no difference.
        Assert.Equal(text, Read(text.Replace("\n", "\r\n\r\n") + "\n")!.ToText());
        Assert.Empty(game.Log.Problems);
    }

    [Fact]
    public void AUniformFileMayLackOptionalSettingsButNotRequiredOnes() {
        string text = string.Join('\n',
            Random("AWAY").ToText().Split('\n').Where(line => !line.StartsWith("HELMET_COLOR")));
        var uniform = Read(text)!;
        // Dropping the helmet colors costs only the custom colors; the logo stays.
        Assert.False(uniform.HelmetHasCustomColors());
        Assert.True(uniform.HelmetHasLogo());
        // The dot stops at the line end, so only the helmet's name changes. A custom helmet then
        // shows no logo.
        string own = System.Text.RegularExpressions.Regex.Replace(text, "HELMET_NAME=.*", "HELMET_NAME=Own");
        Assert.False(Read(own)!.HelmetHasLogo());
        // Renaming the key makes a required setting missing, and the log has to name it.
        Assert.Null(Read(text.Replace("PANT_NAME", "PANTS")));
        Assert.Contains("PANT_NAME", Assert.Single(game.Log.Problems));
    }

    [Fact]
    public void HomeUniformsUseTheTeamsPrimaryColorAndAwayUniformsItsAlternateColor() {
        UniformConfig home = Random("HOME");
        UniformConfig away = Random("AWAY");
        // Home and away swap the first and third color and share the second.
        Assert.Equal(("82, 104, 62", "251, 211, 162", "240, 96, 58"),
            (home.JerseyColor1, home.JerseyColor2, home.JerseyColor3));
        Assert.Equal(("240, 96, 58", "251, 211, 162", "82, 104, 62"),
            (away.JerseyColor1, away.JerseyColor2, away.JerseyColor3));
        Assert.Equal("128, 128, 128", away.NumberOutline1Color);
        Assert.Matches("^Pants (0[1-9]|1[0-5])$", home.PantName);
    }
}
