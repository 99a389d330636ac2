using OrvoFootball;
using OrvoFootball.Engine;

namespace OrvoFootball.Tests;

public class MatchSceneTests {
    [Fact]
    public void AMatchStandsWithoutAWindowAndASecondOneStartsAfresh() {
        using var game = Scenes.Headless(seed: 7);
        PersistentData.SetGameMode(GameMode.Spectate);
        for (int match = 0; match < 2; match++) {
            game.Load(Scenes.MatchScene);
            game.RunFor(2);
            Assert.Equal(22, game.FindAll<PlayerAI>().Count);
            Assert.Equal(0, PlayerAI.numberOfPlayersSet);
            Assert.False(Game.IsPlaybookVisible || Game.HasScreenOverlay);
            PlayerAI.numberOfPlayersSet = 5;
        }
    }
}
