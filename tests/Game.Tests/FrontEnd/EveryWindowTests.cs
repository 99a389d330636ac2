namespace OrvoFootball.Tests;

public class EveryWindowTests {
    public static TheoryData<string> Names => [.. Scenes.All.Keys, .. Views.All.Keys];

    /// <summary>
    /// Looks at each scene for a few seconds, as it opens. Windows that open later are tested in states of their own.
    /// </summary>
    [Theory, MemberData(nameof(Names))]
    public void NoTextIsCutOffOrOverlapsOtherText(string scene) {
        using var game = Scenes.Headless();
        game.Show(scene);
        for (int i = 0; i < 8; i++) {
            game.RunFor(1);
            Assert.Empty(TextFaults.FindLasting(game));
        }
    }
}
