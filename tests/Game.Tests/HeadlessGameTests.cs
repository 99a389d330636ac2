namespace OrvoFootball.Tests;

public class HeadlessGameTests {
    [Fact]
    public void TheGameRunsWithoutAWindowAndDeletesItsTemporarySaves() {
        string folder;
        using (var game = HeadlessGame.Start(5)) {
            game.Advance(2);
            Assert.Equal(120, game.World.Clock.Frames);
            Assert.Equal(Scenes.First, game.World.ActiveScene.Name);
            folder = game.World.Host.SaveFolder;
            SaveFile.Write(Path.Combine(folder, "test.sav"), "saved", "header");
            Assert.True(Directory.Exists(folder));
        }
        Assert.False(Directory.Exists(folder));
        using var next = HeadlessGame.Start(5);
        Assert.NotEqual(folder, next.World.Host.SaveFolder);
    }
}
