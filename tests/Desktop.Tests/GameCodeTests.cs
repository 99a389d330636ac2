using OrvoFootball.Desktop;

namespace OrvoFootball.Tests;

public class GameCodeTests {
    /// <summary>
    /// The game compiles its code in the background. Nobody would notice a failure: windows would only open more
    /// slowly.
    /// </summary>
    [Fact]
    public void AllGameCodeCanBeCompiledAhead() => GameCode.Compile();
}
