namespace OrvoFootball.Tests;

public class ColorPickerTests {
    sealed class Painter : IColorUser {
        internal readonly List<Color?> Heard = [];
        public void OnScreenColorSelectorAccepted(Color color) => Heard.Add(color);
        public void OnScreenColorSelectorClosed() => Heard.Add(null);
    }

    static OnScreenColorSelector Picker => OnScreenColorSelector.instance;
    static (int, int, int) Mixed => (Picker.red, Picker.green, Picker.blue);

    static (World Game, Painter Painter) Open(Color color) {
        var game = Menus.Open();
        TitleScreenManager.instance.mainMenu.HideWindow();
        var painter = new Painter();
        Picker.ShowWindow(TeamDataCache.GetTeam(5), color, painter);
        game.Tap(0, Keys.Down);
        game.Tap(0, Keys.Up);
        return (game, painter);
    }

    [Fact]
    public void AColorCanBeMixedWithKeysAndMouseOrTypedAsHexCode() {
        var (game, painter) = Open(new(1, 0.5f, 0));
        using var _ = game;
        Assert.Equal((255, 128, 0), Mixed);
        game.Tap(0, Keys.Right);
        game.Tap(0, 'e');
        Assert.Equal(255, Picker.red);
        game.Tap(0, 'q', 2);
        game.Tap(0, Keys.Left);
        Assert.Equal(234, Picker.red);
        game.Tap(0, Keys.Down);
        game.Tap(0, 'e');
        Assert.Equal((234, 138, 0), Mixed);
        // The pointer can drag a bar, and a click next to it accepts nothing.
        game.Click(Picker.blue_Bar);
        Assert.Equal(128, Picker.blue);
        game.Input.MovePointer(Picker.blue_GO.ToScreen(new(40, 28)));
        game.Tap(0, Keys.MouseLeft);
        Assert.Empty(painter.Heard);

        game.Click(Picker.hexEditor_Btn);
        game.Enter("1a2b3c");
        Assert.Equal((26, 43, 60), Mixed);
        // A code that is too short can't be accepted, and changes nothing.
        game.Click(Picker.hexEditor_Btn);
        game.Enter("1A2");
        Assert.True(OnScreenKeyboard.instance.IsOpen);
        game.Tap(0, Keys.Escape);
        Assert.Equal((26, 43, 60), Mixed);
        game.Tap(0, Keys.Return);
        Assert.Equal([Color.FromBytes(26, 43, 60), null], painter.Heard);
        Assert.False(Picker.IsOpen);
    }

    /// <summary>Escape closes the window without choosing a color.</summary>
    [Fact]
    public void OnePressChoosesAPresetColor() {
        var (game, painter) = Open(Color.Black);
        using var _ = game;
        Picker.secondaryColor_Btn.Press();
        Picker.ShowWindow(TeamDataCache.GetTeam(5), Color.Black, painter);
        game.Tap(0, Keys.Escape);
        Assert.Equal([TeamDataCache.GetTeam(5).GetSecondaryColor(), null, null], painter.Heard);
    }

    [Theory]
    [InlineData("#87061a", 135, 6, 26)]
    [InlineData("#12", 0, 255, 255)]
    [InlineData("#GG0000", 0, 255, 255)]
    [InlineData("# 12345", 0, 255, 255)]
    [InlineData("0123456", 0, 255, 255)]
    public void OnlyCompleteHexCodesAreReadAsColors(string text, int red, int green, int blue) {
        using var game = Scenes.Headless();
        Assert.Equal(Color.FromBytes(red, green, blue), TeamColorsEditor.ConvertHexToColor(text));
    }
}
