namespace OrvoFootball.Tests;

/// <summary>Tells which of several cases failed: "Expected: True" is the same for each of them.</summary>
static class Cases {
    /// <summary>Goes through the cases. Where an assertion ends the loop, the test's output names the case.</summary>
    internal static IEnumerable<T> Of<T>(IEnumerable<T> cases) {
        foreach (var one in cases) {
            bool isPassed = false;
            try {
                yield return one;
                isPassed = true;
            } finally {
                if (!isPassed) TestContext.Current.TestOutputHelper?.WriteLine($"It ended with this case: {one}");
            }
        }
    }
}
