namespace OrvoFootball.Tests;

/// <summary>A game with its own saved files, which can be closed and opened again.</summary>
public abstract class ReopenedGame : IDisposable {
    protected readonly string saves = Directory.CreateTempSubdirectory("orvo-").FullName;
    protected World game;

    protected ReopenedGame() => game = Menus.Open(saves);

    protected void Restart(bool failuresEndTheRun = true) {
        game.Dispose();
        game = Menus.Open(saves, failuresEndTheRun);
    }

    public void Dispose() {
        game.Dispose();
        Directory.Delete(saves, recursive: true);
    }
}
