using OrvoFootball.Desktop;

namespace OrvoFootball.Tests;

public class GameCodeTests {
    /// <summary>In the game this runs in the background, where nobody would notice a failure: windows would only open more slowly.</summary>
    [Fact]
    public void NothingOfTheGameRefusesToBeCompiledAhead() => GameCode.Compile();
}
