namespace OrvoFootball.Tests;

public class ReturnToHubTests {
    static SGD_FranchiseData League => FranchiseManager.self.franchiseData;

    /// <summary>
    /// A second of tapping counts from the moment when the user can see the hub. After the last game of his season, its
    /// focus is on "Simulate".
    /// </summary>
    [Fact]
    public void TappingThroughTheLoadingScreenAfterAMatchSimulatesNoWeek() {
        byte[] record = FranchiseWorld.RecordOf("playoffs", tiers: true);
        using var game = Menus.Open();
        PersistentData.gameType = GameType.SeasonMode;
        PersistentData.saveSlot = "0";
        SavedGameManager.self.franchiseData = Graph.Read<SGD_FranchiseData>(record);
        PersistentData.showFranchise = true;
        LoadingScreenManager.self.LoadScene(Scenes.TitleScreen, "");

        foreach (int _ in Tries.Until(() => !LoadingScreenManager.self.IsVisible())) Tap();
        int week = League.currentWeek;
        Assert.Equal("Simulate", game.Focus?.Text);
        Tap();
        Tap();
        Assert.Equal(week, League.currentWeek);
        for (int i = 0; i < 3; i++) Tap();
        Assert.Equal(week + 1, League.currentWeek);

        void Tap() {
            game.Input.Press(0, Keys.Return);
            game.Input.Release(0, Keys.Return);
            game.RunFor(0.3);
        }
    }
}
