namespace OrvoFootball.Tests;

public class TeamSuiteTests {
    static TeamSuiteManager Suite => Suites.Suite;
    static int[] ListedTeams =>
        [.. Suite.teamSelectItems.Where(item => item.GetButton().IsShown).Select(item => item.teamIndex)];

    [Fact]
    public void TheTeamListWrapsAroundAndEndsWithUserCreatedTeams() {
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
        // The list opens at the team that was edited last.
        Assert.Equal(4, Suite.pageIndex);
        Assert.Equal([32, 33, 34, 35, 36, 37], ListedTeams);
        Assert.Same(Suite.teamSelectItems[5].GetButton(), game.Focus);
        game.Tap(0, 'e');
        Assert.Equal(Enumerable.Range(0, 8), ListedTeams);
        game.Tap(0, 'q');
        Assert.Equal(4, Suite.pageIndex);
        game.Back();
        Assert.True(Suite.IsCreateEditSelectWindowVisible());
        // Back and forth leads to the list again, instead of creating another team.
        game.Tap(0, Keys.Return);
        Assert.True(Suite.IsSelectTeamToEditWindowVisible());
    }

    [Fact]
    public void AHastySecondPressCreatesNoTeam() {
        using var game = Menus.Open();
        TitleScreenManager.instance.mainMenu.SelectCreate();
        game.RunFor(1);
        game.Tap(0, Keys.Return, 2);
        Assert.True(Suite.IsCreateEditSelectWindowVisible());
        game.Tap(0, Keys.Return);
        Assert.Equal(36, Suite.selectedTeamData?.TeamIndex);
    }

    [Fact]
    public void ADeletedTeamIsNotSavedAgain() {
        using var game = Suites.Open();
        game.Do(Suite.createNewTeam_Btn);
        Suite.SaveTeamData(Suite.selectedTeamData!, TeamPart.Details);
        game.Do(Suite.deleteTeam_Btn);
        game.Do(Suite.yes_Btn);
        Assert.Equal((true, 0),
            (Suite.IsSelectTeamToEditWindowVisible(), SavedGameManager.self.NumberOfUserCreatedTeams));
        game.ChooseTeam(35);
        game.Back();
        Assert.False(SavedGameManager.self.TeamDataExists(36));
    }

    /// <summary>Goes from the dashboard's first button to "Delete team", and opens its question.</summary>
    static void AskToDelete(World game) {
        Pad(game, Pads.Right, Pads.Up, Pads.South);
        Assert.Equal((true, Suite.no_Btn), (Suite.IsConfirmDeleteTeamWindowVisible(), game.Focus));
    }

    [Fact]
    public void SeveralTeamsCanBeDeletedInARowWithAController() {
        using var game = Suites.Open();
        game.Input.Attach(1);
        for (int team = 36; team < 39; team++) {
            game.Do(Suite.createNewTeam_Btn);
            game.Back();
            game.OpenSuite();
        }
        game.ChooseTeam(37);
        Pad(game, Pads.LeftStickPress);
        AskToDelete(game);
        Pad(game, Pads.South);
        Assert.Equal((true, Suite.deleteTeam_Btn), (Suite.IsDashboardVisible(), game.Focus));
        Pad(game, Pads.South, Pads.Left, Pads.South);
        // The list stays on its page, and the team before the deleted one has the focus.
        Assert.Equal([32, 33, 34, 35, 36, 38], ListedTeams);
        Pad(game, Pads.South);
        AskToDelete(game);
        Pad(game, Pads.Left, Pads.South);
        Assert.Equal([32, 33, 34, 35, 38], ListedTeams);
        Assert.Equal([38], SavedGameManager.self.UserCreatedTeams);
    }

    [Fact]
    public void ANewTeamDoesNotInheritTheMatchSettingsOfADeletedTeam() {
        using var game = Suites.Open();
        game.Do(Suite.createNewTeam_Btn);
        var match = SavedGameManager.self.exhibitionSettings;
        match.Away = new() { Team = 5, Uniform = 1 };
        match.Home = new() { Team = 36, OffPlaybook = 2, Uniform = 1 };
        SavedGameManager.self.SaveExhibitionSettings();
        game.Do(Suite.deleteTeam_Btn);
        game.Do(Suite.yes_Btn);
        SavedGameManager.self.LoadExhibitionSettings();
        match = SavedGameManager.self.exhibitionSettings;
        Assert.Equal((5, 1, -1, -1, -1),
            (match.Away.Team, match.Away.Uniform, match.Home.Team, match.Home.OffPlaybook, match.Home.Uniform));
    }

    [Fact]
    public void OnlyUserCreatedTeamsOutsideAFranchiseCanBeDeleted() {
        using var game = Suites.Open();
        game.Do(Suite.createNewTeam_Btn);
        Assert.True(Suite.deleteTeam_Btn.IsShown);
        Suite.SelectTeamForEditing(35);
        Assert.False(Suite.deleteTeam_Btn.IsShown);
        game.Back();

        game.OpenSuiteOfCareer(userTeam: 36);
        SavedGameManager.self.DeleteTeamData(36);
        game.ChooseTeam(36);
        Assert.Equal((true, false), (Suite.selectedTeamData!.IsUserCreatedTeam, Suite.deleteTeam_Btn.IsShown));
        Assert.NotNull(Suite.selectedTeamData.GetLargeLogo());
    }

    [Fact]
    public void ATypedTeamNameIsSavedAndAnEmptyOneIsRefused() {
        using var game = Suites.Open();
        game.ChooseTeam(13);
        game.Do(Suite.editDetails_Btn);
        var editor = Suite.teamDetailsEditor;
        string city = Suite.selectedTeamData!.GetCity();
        game.Do(editor.name_Btn);
        // An empty name or one of blanks isn't accepted, and going back changes nothing.
        game.Tap(0, Keys.Return);
        game.Enter("  ");
        Assert.True(OnScreenKeyboard.instance.IsOpen);
        game.Back();
        Assert.False(TeamSuiteManager.wereChangesMadeToSelectedTeam);
        game.Do(editor.name_Btn);
        game.Enter("comets 7");
        game.Do(editor.accept_Btn);
        Assert.True(Suite.IsDashboardVisible());
        Assert.Equal($"{city} COMETS", SavedGameManager.self.LoadTeamData(13).GetFullDisplayName(), ignoreCase: true);
    }

    /// <summary>Presses buttons on a controller, one after the other.</summary>
    static void Pad(World game, params ReadOnlySpan<int> buttons) {
        foreach (int button in buttons) game.Tap(1, button);
    }

    [Fact]
    public void ATeamCanBeEditedWithAControllerAlone() {
        using var game = Menus.Open();
        game.Input.Attach(1);
        Pad(game, Pads.LeftStickPress);
        TitleScreenManager.instance.mainMenu.SelectCreate();
        game.RunFor(0.5);
        Pad(game, Pads.South, Pads.Right, Pads.South, Pads.RightBumper, Pads.Right, Pads.Down, Pads.South);
        Assert.Equal((true, 13), (Suite.IsDashboardVisible(), Suite.selectedTeamData!.TeamIndex));
        var team = Suite.selectedTeamData;

        // Types a name with the keys on the screen.
        Pad(game, Pads.South, Pads.Down, Pads.South, Pads.South, Pads.Left, Pads.South);
        Assert.Equal("GF", OnScreenKeyboard.instance.inputText_Txt.Text);
        game.Focus = OnScreenKeyboard.instance.accept_Btn;
        Pad(game, Pads.South, Pads.East);
        Assert.Equal("GF", team.GetName());

        // Changes a color in steps of ten, and then picks a scheme of another league.
        Pad(game, Pads.Right, Pads.South);
        float red = team.GetPrimaryColor().R;
        Pad(game, Pads.South, Pads.RightBumper, Pads.South);
        Assert.Equal(red * 255 + 10, team.GetPrimaryColor().R * 255, 0.01);
        Pad(game, Pads.Down, Pads.Down, Pads.Down, Pads.South, Pads.RightTrigger, Pads.RightBumper,
            Pads.South, Pads.East);
        Assert.Equal(ColorLeague.LoadAll()[1].Schemes[8].Primary, team.GetPrimaryColor());

        // Lowers a player's speed. The dashboard's focus is still on Colors.
        Pad(game, Pads.Left, Pads.Down, Pads.Down, Pads.South, Pads.RightBumper);
        var player = Suite.playerEditor.activePlayer!;
        int speed = player.Speed;
        Pad(game, Pads.Right, Pads.Down, Pads.South, Pads.Left, Pads.East, Pads.East);
        Assert.Equal((Position.RB, speed - 1), (player.PlayerPosition, player.Speed));

        // Opens a page of the tendencies, and then a playbook.
        Pad(game, Pads.Down, Pads.South, Pads.RightTrigger, Pads.RightBumper);
        Assert.Equal("2ndAndShort_", Suite.playSelectionEditor.BuildKey());
        Pad(game, Pads.East, Pads.Right, Pads.South);
        team.SetOffensivePlaybook("PISTOL");
        Suite.playbookEditor.ShowWindow(team);
        Pad(game, Pads.Right, Pads.East, Pads.East);
        Assert.Equal("SINGLEBACK", team.GetOffensivePlaybook());
        Assert.True(TitleScreenManager.instance.mainMenu.IsOpen);
    }

    [Fact]
    public void ANewTeamIsNotCreatedIfItCannotBeSaved() {
        string saves = Directory.CreateTempSubdirectory("orvo-").FullName;
        using (var game = Suites.Open(saves)) {
            Directory.CreateDirectory(Path.Combine(saves, "Team_Data", "TeamData36.dat.new"));
            game.Do(Suite.createNewTeam_Btn);
            game.RunFor(1);
            Assert.Contains("could not be saved", WarningWindowManager.instance.message_Txt.Text);
            game.Tap(0, Keys.Return);
            Assert.Equal((true, null), (Suite.IsCreateEditSelectWindowVisible(), Suite.selectedTeamData));
        }
        Directory.Delete(saves, recursive: true);
    }

    /// <summary>The changes wait for the next try to save them.</summary>
    [Fact]
    public void ATeamThatCouldNotBeSavedDoesNotComeBackAfterAllDataIsDeleted() {
        using var game = Suites.Open();
        string file = Path.Combine(game.Host.SaveFolder, "Team_Data", "TeamData3.dat");
        Directory.CreateDirectory(file + ".new");
        Suite.SelectTeamForEditing(3);
        Suite.selectedTeamData!.SetCity("LOST");
        Suite.SaveTeamData(Suite.selectedTeamData, TeamPart.Details);
        Assert.False(Suite.WriteChanges());

        TitleScreenManager.instance.optionsMenu.DeleteAllSaveGameData();
        Directory.Delete(file + ".new");
        Suite.ShowCreateEditSelctWindow();
        Assert.False(File.Exists(file));
    }
}
