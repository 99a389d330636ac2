using OrvoFootball.Desktop;

namespace OrvoFootball.Tests;

public class GameCodeTests {
    /// <summary>Beside the window nobody would notice a failure: all windows after it would only open more slowly.</summary>
    [Fact]
    public void NothingOfTheGameRefusesToBeCompiledAhead() => GameCode.Compile();
}
