namespace OrvoFootball.Tests;

public class TeamColorsEditorTests {
    static TeamSuiteManager Suite => Suites.Suite;
    static TeamColorsEditor Editor => Suite.teamColorsEditor;
    static TeamData Team => Suite.selectedTeamData!;
    static Color[] Colors => [Team.GetPrimaryColor(), Team.GetSecondaryColor(), Team.GetAlternateColor()];

    [Fact]
    public void ChangingATeamColorRecolorsItsLogoAndUniforms() {
        using var game = Suites.Open();
        game.Do(Suite.createNewTeam_Btn);
        Suite.Select_EditColors();
        game.RunFor(0.3);
        var before = Colors;
        game.Do(Editor.secondaryColor_Btn);
        game.Do(OnScreenColorSelector.instance.black_Btn);
        Assert.Equal([before[0], Color.Black, before[2]], Colors);
        Assert.True(Editor.IsTeamColorsWindowVisible() && TeamSuiteManager.wereChangesMadeToSelectedTeam);
        var logo = Team.CustomLogo!;
        Assert.Equal([before[0].R, before[2].R, 0f, 0f],
            [logo.RedReplacement[0], logo.GreenReplacement[0], logo.BlueReplacement[0], logo.WhiteReplacement[0]]);
        Assert.All(Team.CustomUniforms, uniform =>
            Assert.Contains(Color.Black, (Color[])[uniform.GetHelmetColor1(), uniform.GetHelmetColor2()]));

        game.Do(Editor.restore_Btn);
        Assert.Equal(before, Colors);
    }

    [Fact]
    public void ChoosingAColorSchemeChangesTheTeamsColors() {
        using var game = Suites.Open();
        game.ChooseTeam(2);
        Suite.Select_EditColors();
        game.RunFor(0.3);
        game.Do(Editor.selectColorScheme_Btn);
        var leagues = ColorLeague.LoadAll();
        Assert.Equal([36, 32, 15, 14, 14, 10, 12, 9, 8, 8, 17, 33], leagues.Select(league => league.Schemes.Count));
        Assert.All(leagues.SelectMany(league => league.Schemes),
            scheme => Assert.NotEqual(TeamColorsEditor.ConvertHexToColor(""), scheme.Primary));
        game.Tap(0, 'q');
        Assert.Equal((0, 4), (Editor.leagueIndex, Editor.pageIndex));
        Assert.Equal(4, Editor.colorSchemeItems.Count(item => item.GetButton().IsShown));
        game.Tap(0, '1');
        Assert.Equal((11, 0), (Editor.leagueIndex, Editor.pageIndex));
        game.Tap(0, '2');
        game.Tap(0, Keys.Return);
        Assert.Equal([Color.FromBytes(135, 6, 26), Color.Black, Color.White], Colors);
        Assert.True(Editor.IsTeamColorsWindowVisible());
    }
}
