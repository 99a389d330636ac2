namespace OrvoFootball.Tests;

/// <summary>A player who tries everything in his career: he presses what he can see, and sometimes goes back.</summary>
public class CareerWalkTests {
    const int Steps = 300;

    [Theory]
    [InlineData("week 1", true), InlineData("week 9", false), InlineData("playoffs", true), InlineData("spring", false), InlineData("after the draft", true)]
    public void WhateverIsPressedNothingBreaksAndEveryTextIsWhole(string time, bool tiers) {
        byte[] record;
        using (FranchiseWorld.At(time, tiers)) record = Graph.Write(FranchiseManager.self.franchiseData);
        using var game = Menus.Open();
        PersistentData.saveSlot = "0";
        SavedGameManager.self.franchiseData = Graph.Read<SGD_FranchiseData>(record);
        TitleScreenManager.instance.mainMenu.HideWindow();
        FranchiseManager.self.ShowFranchise();
        game.RunFor(1);
        var chance = new Random(77 + time.Length);
        var way = new List<string>();
        for (int step = 0; step < Steps; step++) {
            game.TryAnything(chance, 6, way);
            // Who has left his career comes back.
            if (TitleScreenManager.instance.mainMenu.IsOpen) {
                way.Add("left");
                TitleScreenManager.instance.mainMenu.HideWindow();
                FranchiseManager.self.ShowFranchise();
                game.RunFor(1);
            }
        }
    }
}
