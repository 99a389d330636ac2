namespace OrvoFootball.Tests;

public class OptionValueTests {
    /// <summary>Settings whose line in the menu has another name. A new option needs no entry.</summary>
    static readonly Dictionary<string, string> SettingNames = new() {
        ["Sound effects volume"] = "GameSFXVolume",
        ["Music volume"] = "GameOptionsMusicVolume",
        ["Announcer"] = "AnnouncerOn",
        ["Camera zoom"] = "CameraDepthZoom",
        ["Camera height"] = "CameraHeightZoom",
        ["Sideline detail"] = "ShowSidelinePlayers",
        ["Resolution"] = "ResolutionWidth ResolutionHeight HasChosenResolution",
        ["Accelerated clock"] = "AcceleratedClockValue",
        ["Game speed"] = "GlobalTimeScale",
        ["Auto-substitution threshold"] = "AutoSubThreshold",
        ["Two-minute warning"] = "TwoMinuteWarningEnabled",
        ["Passing, player one"] = "ButtonPassingP1",
        ["Passing, player two"] = "ButtonPassingP2",
        ["Aim sensitivity, player one"] = "SensitivitySliderP1",
        ["Aim sensitivity, player two"] = "SensitivitySliderP2",
        ["Graphics quality"] = "GraphicsQuality isQualityChosen",
        ["Controller icons"] = "ControllerIconStyle",
    };

    [Fact]
    public void EachOptionInTheMenuChangesItsOwnSetting() {
        using var game = Menus.Open();
        game.Display.Resolution = (1280, 720);
        var options = OptionsMenuManager.instance;
        var settings = SavedGameManager.self.gameSettings;
        TitleScreenManager.instance.mainMenu.settings_Btn.Press();
        game.RunFor(0.5);
        TitleScreenManager.instance.mainMenu.audio_Btn.Press();
        game.RunFor(0.5);
        var changed = new Dictionary<string, string>();
        foreach (var page in options.pages) {
            foreach (var row in page.Rows.Where(row => !row.IsFixed && row is not ActionRow)) {
                changed[row.Label] = "";
                var before = OwnValues.Read(settings);
                foreach (int key in (int[])[Keys.Right, Keys.Left]) {
                    game.Focus = row.Element;
                    game.Tap(0, key);
                    var after = OwnValues.Read(settings);
                    string names = string.Join(' ',
                        after.Keys.Where(name => after[name] != before[name] && name != "gameVersion"));
                    if (names == "") continue;
                    string usual = row.Label.Replace(" ", "");
                    string? expected = SettingNames.GetValueOrDefault(row.Label)
                        ?? after.Keys.FirstOrDefault(name => name.Equals(usual, StringComparison.OrdinalIgnoreCase));
                    if (expected is not null) Assert.Equal(expected, names);
                    changed[row.Label] = names;
                    game.Display.IsFullScreen = false;
                    game.Frame();
                    break;
                }
            }
            game.Tap(0, 'e');
        }
        Assert.Empty(changed.Where(row => row.Value == "").Select(row => row.Key));
        Assert.Distinct(changed.Values);
        Assert.InRange(changed.Count, 34, 100);
    }
}
