namespace OrvoFootball.Tests;

public class RandomPressesInEditorsTests {
    /// <summary>Presses whatever is on screen, in each editor that paints something.</summary>
    [Fact]
    public void TheUserCanLeaveAnEditorAfterRandomButtonPresses() => ManyGames.Run(Enumerable.Range(1, 12), seed => {
        using var game = Suites.Open();
        var suite = Suites.Suite;
        var chance = new Random(seed);
        var pressed = new List<string>();
        if (seed % 2 == 0) game.Do(suite.createNewTeam_Btn);
        else game.ChooseTeam(seed);
        game.RunFor(0.5);
        Action open = (seed % 3) switch {
            0 => suite.Select_EditLogo,
            1 => suite.Select_EditUniforms,
            _ => suite.Select_EditField,
        };
        for (int round = 0; round < 3; round++) {
            open();
            game.RunFor(0.7);
            for (int step = 0; step < 40 && !suite.IsDashboardVisible(); step++)
                game.TryAnything(chance, turns: 12, pressed);
            for (int i = 0; i < 12 && !suite.IsDashboardVisible(); i++) {
                if (suite.uniformEditor.discard_CG.IsOpen) game.Do(suite.uniformEditor.discardYes_Btn);
                else game.Back();
            }
            Assert.True(suite.IsDashboardVisible(), string.Join(", ", pressed.TakeLast(12)));
        }
        Assert.Empty(game.Log.Problems);
    });
}
