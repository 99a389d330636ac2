namespace OrvoFootball.Tests;

public class TeamSuiteTests {
    static TeamSuiteManager Suite => Suites.Suite;
    static int[] Listed => [.. Suite.teamSelectItems.Where(item => item.GetButton().IsShown).Select(item => item.teamIndex)];

    [Fact]
    public void TheListGoesAroundAndEndsWithTheTeamsThatPlayersMade() {
        using var game = Suites.Open();
        game.Do(Suite.createNewTeam_Btn);
        Assert.Equal((true, 36), (Suite.IsDashboardVisible(), Suite.selectedTeamData!.TeamIndex));
        Assert.True(SavedGameManager.self.TeamDataExists(36));
        game.Back();
        game.OpenSuite();
        game.Do(Suite.createNewTeam_Btn);
        Assert.Equal(37, Suite.selectedTeamData!.TeamIndex);
        game.Back();
        game.OpenSuite();
        game.Do(Suite.editExistingTeam_Btn);
        Assert.Equal(Enumerable.Range(0, 8), Listed);
        game.Tap(0, 'q');
        Assert.Equal(4, Suite.pageIndex);
        Assert.Equal([32, 33, 34, 35, 36, 37], Listed);
        game.Tap(0, 'e');
        Assert.Equal(0, Suite.pageIndex);
        game.Back();
        Assert.True(Suite.IsCreateEditSelectWindowVisible());
    }

    [Fact]
    public void ANameIsTypedAndKeptWhenTheSuiteIsLeft() {
        using var game = Suites.Open();
        game.ChooseTeam(13);
        game.Do(Suite.editDetails_Btn);
        var editor = Suite.teamDetailsEditor;
        string city = Suite.selectedTeamData!.GetCity();
        game.Do(editor.name_Btn);
        // Nothing and blanks are no name, and who goes back changes nothing.
        game.Tap(0, Keys.Return);
        game.Input.Type("  ");
        game.Frame();
        game.Tap(0, Keys.Return);
        Assert.True(OnScreenKeyboard.instance.IsOpen);
        game.Back();
        Assert.False(TeamSuiteManager.wereChangesMadeToSelectedTeam);
        game.Do(editor.name_Btn);
        game.Input.Type("comets 7");
        game.Frame();
        game.Tap(0, Keys.Return);
        game.Do(editor.accept_Btn);
        Assert.True(Suite.IsDashboardVisible());
        Assert.False(SavedGameManager.self.TeamDataExists(13));
        game.Back();
        Assert.Equal($"{city} COMETS", SavedGameManager.self.LoadTeamData(13).GetFullDisplayName(), ignoreCase: true);
    }
}
