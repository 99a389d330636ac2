namespace OrvoFootball.Tests;

/// <summary>Every window that the hub opens, at any time of the year.</summary>
public class EveryFranchiseWindowTests {
    public static TheoryData<string, bool> Times =>
        [.. FranchiseWorld.Times.SelectMany(time => ((string, bool)[])[(time, true), (time, false)])];

    /// <summary>The texts of each window must also fit, and keys need something that has the focus.</summary>
    [Theory, MemberData(nameof(Times))]
    public void EveryFranchiseMenuButtonOpensAWindowThatLeadsBackToTheMenu(string time, bool tiers) {
        using var game = FranchiseWorld.At(time, tiers);
        var hub = FranchiseManager.self.franchiseTabsManager;
        var dashboard = hub.dashboardManager;
        Element[] buttonsWithoutWindow = [
            dashboard.playGame_Btn, dashboard.coachGame_Btn, dashboard.spectateGame_Btn, dashboard.simulateGame_Btn,
            dashboard.startNextSeason_Btn, hub.settingsManager.editTeams_Btn,
        ];
        var faults = new List<string>();
        foreach (var tab in Enum.GetValues<HubTab>()) {
            FranchiseManager.self.ShowTab(tab);
            Look("hub");
            var cards = Menus.Buttons(game.Screen).Except(buttonsWithoutWindow)
                .Where(button => button.Holder is null && !button.IsPointerOnly);
            foreach (var card in cards.ToList()) {
                game.Focus = card;
                game.Frame();
                card.Press();
                bool IsWindowOpen() =>
                    !hub.IsOpen && MenuStack.self.Uppermost is not (null or PopupLoadingScreen);
                if (!game.RunUntil(IsWindowOpen, 3)) {
                    faults.Add($"{tab}: {card.Name} opens nothing");
                    continue;
                }
                Look(card.Name);
                // Going back may first close a question, and then an open part of the window.
                for (int i = 0; i < 3 && !hub.IsOpen; i++) {
                    MenuStack.self.GoBack();
                    game.RunFor(0.4);
                }
                if (!hub.IsOpen) {
                    faults.Add($"{tab}, {card.Name}: {MenuStack.self.Uppermost} does not lead back");
                    (MenuStack.self.Uppermost as Window)?.HideWindow();
                } else if (hub.ActiveTab != tab) {
                    faults.Add($"{tab}, {card.Name}: leads to {hub.ActiveTab}");
                } else if (game.Focus != card && !card.IsWithin(dashboard.inactiveSeasonActionsCard_CG)) {
                    faults.Add($"{tab}, {card.Name}: leads back to {game.Focus?.Name}");
                }
                FranchiseManager.self.ShowTab(tab);
                game.RunFor(0.3);
            }

            void Look(string from) {
                game.RunFor(0.6);
                var menu = MenuStack.self.Uppermost!;
                faults.AddRange(TextFaults.Find(game.Screen).Select(fault => $"{tab}, {from}: {fault}"));
                // For keys and controllers, a window with anything to choose needs a focus.
                if (menu.FirstFocus?.FindObstacle() is { } reason) faults.Add($"{tab}, {from}: {reason}");
                bool hasChoice = Menus.Buttons(menu.Container)
                    .Any(button => !button.IsPointerOnly && button.Look != Theme.ColumnTitle);
                if (menu.FirstFocus is null && hasChoice) faults.Add($"{tab}, {from}: {menu} has no focus");
                foreach (string arrows in game.ArrowsMissingInBar())
                    faults.Add($"{tab}, {from}: the bottom bar lacks {arrows}, which move the focus");
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct().Take(40)));
    }
}
