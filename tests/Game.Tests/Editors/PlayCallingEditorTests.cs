namespace OrvoFootball.Tests;

public class PlayCallingEditorTests {
    static TeamSuiteManager Suite => Suites.Suite;
    static TeamData Team => Suite.selectedTeamData!;

    [Fact]
    public void ThePlayCallingPageCanOnlyBeLeftWhenItsWeightsAddUpTo100() {
        using var game = Suites.Open();
        game.ChooseTeam(13);
        Suite.Select_EditPlaySelection();
        game.RunFor(0.3);
        var editor = Suite.playSelectionEditor;
        Assert.Equal(["1", "Q"], game.DimButtons());
        int run = Team.PlayCalling.LoadValue("1stAndClose_Run");
        game.Tap(0, Keys.Right);
        Assert.Equal(run + 1, Team.PlayCalling.LoadValue("1stAndClose_Run"));
        Assert.Equal(["(-1)", "(-1)"], Suites.Shown(game.Screen).Where(text => text.StartsWith('(')));
        foreach (int key in Cases.Of<int>(['e', '1', Keys.Escape])) {
            game.Tap(0, key);
            Assert.True(WarningWindowManager.instance.IsOpen);
            game.RunFor(0.3);
            game.Tap(0, Keys.Return);
            Assert.Equal((true, 0, 0), (editor.IsOpen, editor.downIndex, editor.distanceIndex));
        }
        game.Tap(0, Keys.Down);
        game.Tap(0, Keys.Left);
        game.Tap(0, 'q');
        Assert.False(WarningWindowManager.instance.IsOpen);
        game.Tap(0, 'e', 5);
        game.Tap(0, '2', 4);
        Assert.Equal((4, 3, "1stAndLong_"), (editor.downIndex, editor.distanceIndex, editor.BuildKey()));
        Assert.Equal(["E"], game.DimButtons());
        game.Tap(0, Keys.Right);
        Assert.Contains("(-1)", Suites.Shown(game.Screen));
        game.Tap(0, Keys.Left);
        game.Back();
        Assert.True(Suite.IsDashboardVisible() && SavedGameManager.self.TeamDataExists(Team.TeamIndex));
    }

    /// <summary>The arrow keys stop at the first and at the last playbook.</summary>
    [Fact]
    public void TheDefensivePlaybookSetsTheNumberOfStartingLinemenAndLinebackers() {
        using var game = Suites.Open();
        game.ChooseTeam(13);
        Team.SetOffensivePlaybook("MY OWN");
        Team.SetDefensivePlaybook("THREE FOUR");
        Suite.Select_EditPlaybook();
        game.RunFor(0.3);
        Assert.Equal("MY OWN", Team.GetOffensivePlaybook());
        game.Tap(0, Keys.Left, 2);
        Assert.Equal("AIR RAID", Team.GetOffensivePlaybook());
        game.Tap(0, Keys.Right, 5);
        Assert.Equal("SINGLEBACK", Team.GetOffensivePlaybook());
        Assert.Equal(3, Team.TeamDepthChart.NumberOfDLUsed);
        game.Tap(0, Keys.Down);
        game.Tap(0, Keys.Right, 2);
        Assert.Equal(("FOUR THREE", 4, 3),
            (Team.GetDefensivePlaybook(), Team.TeamDepthChart.NumberOfDLUsed, Team.TeamDepthChart.NumberOfLBUsed));

        game.Click(Menus.Buttons(game.Screen).Single(button => button.Text == "WEST COAST"));
        Assert.Equal("WEST COAST", Team.GetOffensivePlaybook());
    }
}
