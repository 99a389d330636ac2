using OrvoFootball.Desktop;

namespace OrvoFootball.Tests;

public class GameCodeTests {
    /// <summary>
    /// The game compiles its code in the background. A failure there would go unnoticed: windows would only open more
    /// slowly.
    /// </summary>
    [Fact]
    public void NothingOfTheGameRefusesToBeCompiledAhead() => GameCode.Compile();
}
