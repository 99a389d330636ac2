namespace OrvoFootball.Tests;

/// <summary>A player who tries everything: he presses what he can see, and sometimes goes back.</summary>
public class MenuWalkTests {
    const int Steps = 150;

    [Theory, InlineData(1), InlineData(2), InlineData(3), InlineData(4)]
    public void WhateverIsPressedNothingBreaksAndEveryTextIsWhole(int seed) {
        using var game = Scenes.Headless((ulong)seed);
        game.Load("Title Screen - Mobile");
        game.RunFor(8);
        var chance = new Random(seed);
        var way = new List<string>();
        for (int step = 0; step < Steps; step++) {
            var choices = Buttons(game.Screen).ToList();
            if (choices.Count == 0 || chance.Next(5) == 0) {
                way.Add("back");
                game.Input.Press(0, Keys.Escape);
                game.Input.Release(0, Keys.Escape);
            } else {
                var button = choices[chance.Next(choices.Count)];
                way.Add(button.Name);
                button.Press();
            }
            game.RunFor(0.7);
            var faults = TextFaults.Find(game.Screen);
            Assert.True(faults.Count == 0, $"After {string.Join(", ", way.TakeLast(6))}: {string.Join("; ", faults)}");
        }
    }

    static IEnumerable<Element> Buttons(Element within) {
        if (!within.IsShown || within.Alpha <= 0) yield break;
        if (within.Pressed is not null && within.WhyNot() is null) yield return within;
        foreach (var child in within.Children) foreach (var found in Buttons(child)) yield return found;
    }
}
