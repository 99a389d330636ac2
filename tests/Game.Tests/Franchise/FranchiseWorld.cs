namespace OrvoFootball.Tests;

/// <summary>A franchise without a window.</summary>
static class FranchiseWorld {
    /// <summary>A new franchise in the first week of its first season.</summary>
    internal static World Start(bool tiers, ulong seed = 1, int userTeam = 7) {
        var game = Scenes.Headless(seed);
        (PersistentData.gameType, PersistentData.saveSlot) = (GameType.SeasonMode, "0");
        game.Load(Scenes.FranchiseScene);
        Assert.True(game.RunUntil(() => FranchiseManager.self is { franchiseTabsManager: not null }, 5));
        FranchiseManager.self.CreateFranchise(userTeam, tiers, unlimitedFunds: false, randomTierPlacement: false);
        Assert.True(FranchiseManager.self.StartFranchise(randomRosters: false));
        return game;
    }
}
