using OrvoFootball.Desktop;

namespace OrvoFootball.Tests;

public class GameCodeTests {
    /// <summary>
    /// The game compiles its code in the background. A failure would go unnoticed: windows would only open slower.
    /// </summary>
    [Fact]
    public void AllGameCodeCanBeCompiledBeforeItFirstRuns() => GameCode.Compile();
}
