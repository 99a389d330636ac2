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
            var choices = Menus.Buttons(game.Screen).ToList();
            if (choices.Count == 0 || chance.Next(6) == 0) {
                way.Add("back");
                game.Tap(0, Keys.Escape);
            } else {
                var button = choices[chance.Next(choices.Count)];
                way.Add(button.Name);
                button.Press();
            }
            game.RunFor(0.7);
            game.LeaveMatch();
            var faults = TextFaults.Find(game.Screen);
            Assert.True(faults.Count == 0, $"After {string.Join(", ", way.TakeLast(6))}: {string.Join("; ", faults)}");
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
