using OrvoFootball.Desktop;
using Raylib_cs;

namespace OrvoFootball.Tests;

/// <summary>Plays through the whole game as a user would, in a real window with sound.</summary>
public sealed class PlaythroughTests : IDisposable {
    /// <summary>Frames per drawn frame, in menus and during a match.</summary>
    const int FramesInMenus = 10, FramesOnField = 1800;

    readonly string saves = Directory.CreateTempSubdirectory("orvo-evening-").FullName;
    GameWindow window = null!;

    public void Dispose() => Directory.Delete(saves, recursive: true);

    static TitleScreenManager Title => TitleScreenManager.instance;
    static bool IsLoading =>
        LoadingScreenManager.self.IsVisible() || PopupLoadingScreen.self is { screenIsLoading: true };

    /// <summary>Runs until the condition is met. While a scene loads, every frame is drawn.</summary>
    void Until(Func<bool> isDone, double seconds, int framesAtOnce = FramesInMenus) {
        double end = window.World.Clock.RealTime + seconds;
        while (!isDone()) {
            Assert.True(window.World.Clock.RealTime < end, $"The game is stuck in {window.World.ActiveScene.Name}");
            window.RunAndDraw(IsLoading ? 1 : framesAtOnce);
        }
    }

    void Wait(double seconds) {
        double end = window.World.Clock.RealTime + seconds;
        Until(() => window.World.Clock.RealTime >= end, seconds + 1);
    }

    void WaitFor(Func<Window?> opened) {
        Until(() => !IsLoading && opened() is { IsOpen: true }, 30);
        Wait(0.5);
    }

    void Press(Element button) {
        Until(() => button.IsWithinReach, 5);
        button.Press();
        Wait(0.5);
    }

    void Tap(int key) {
        window.World.Input.Press(0, key);
        window.World.Input.Release(0, key);
        Wait(0.5);
    }

    /// <summary>Goes into a match with the suggested teams.</summary>
    void GoIntoMatch() {
        WaitFor(() => Title.teamSelect);
        for (int i = 0; i < 10 && Title.teamSelect.IsOpen; i++) Tap(Keys.Return);
        WaitFor(() => Title.gameSetup);
        Press(Title.gameSetup.playGame_Btn);
        Until(() => !IsLoading && MatchSetUpManager.instance is { IsSet: true }, 60);
    }

    void PlayToTheEnd() {
        Until(() => Game.GameIsOver, 2 * 3600, FramesOnField);
        Press(GUIManager.instance.pauseWindow.resumeGame_Btn);
    }

    /// <summary>An empty window has one color, and a loader or a warning has only a few.</summary>
    void AssertIsDrawn() {
        var picture = window.TakeScreenshot();
        var colors = new HashSet<(byte, byte, byte)>();
        for (int x = 0; x < picture.Width; x += 8) {
            for (int y = 0; y < picture.Height; y += 8) {
                var color = Raylib.GetImageColor(picture, x, y);
                colors.Add((color.R, color.G, color.B));
            }
        }
        Raylib.UnloadImage(picture);
        Assert.True(colors.Count > 300, $"The picture has only {colors.Count} colors");
    }

    [Fact]
    public void TwoMatchesAndAFranchiseWeekCanBePlayedToTheEnd() {
        using (var log = new LogFile(saves))
        using (window = new GameWindow(new Options { SaveFolder = saves, Seed = 1, Size = (640, 360) }, log)) {
            Assert.SkipUnless(Raylib.IsAudioDeviceReady(), "There is no sound device; ./test provides one.");
            var files = SavedGameManager.self;
            files.gameSettings.QuarterLength = 0;
            files.exhibitionSettings.QuarterLengthIndex = 0;
            files.gameSettings.GraphicsQuality = 0;
            PersistentData.ApplyVideoSettings();
            Until(() => !IsLoading && Title is { startScreen.allowUserToProceed: true }, 60);
            Tap(Keys.Return);
            WaitFor(() => Title.mainMenu);

            Press(Title.mainMenu.playNow_Btn);
            Press(Title.mainMenu.spectate_Btn);
            GoIntoMatch();
            PlayToTheEnd();
            WaitFor(() => Title?.mainMenu);
            AssertIsDrawn();

            Press(Title.mainMenu.playNow_Btn);
            Press(Title.mainMenu.exhibition_Btn);
            GoIntoMatch();
            Until(() => GUIManager.instance.coinTossManager.IsOpen, 60);
            for (int i = 0; i < 10 && !Game.IsPlaybookVisible; i++) Tap(Keys.Return);
            Tap(Keys.Escape);
            Press(GUIManager.instance.pauseWindow.quitGame_Btn);
            // The question opens on NO.
            Tap(Keys.Left);
            Tap(Keys.Return);
            WaitFor(() => Title?.mainMenu);

            Press(Title.mainMenu.franchiseMode_Btn);
            Press(Title.franchiseFileSelect.franchiseFileSlots[0].slot_Btn);
            Press(Title.franchiseTeamSelect.select_Btn);
            Press(Title.franchiseSetup.create_Btn);
            WaitFor(() => Title.franchiseTeamAssignment);
            Press(Title.franchiseTeamAssignment.start_Btn);
            WaitFor(() => FranchiseManager.self.franchiseTabsManager);
            Press(FranchiseManager.self.franchiseTabsManager.dashboardManager.spectateGame_Btn);
            GoIntoMatch();
            PlayToTheEnd();
            // If a coach has earned a badge, it is shown before the hub.
            WaitFor(() => FranchiseManager.self is { badgeManager.IsOpen: true } league
                ? league.badgeManager
                : FranchiseManager.self?.franchiseTabsManager);
            if (FranchiseManager.self.badgeManager.IsOpen) Tap(Keys.Escape);
            WaitFor(() => FranchiseManager.self.franchiseTabsManager);
            AssertIsDrawn();
            Assert.Equal(2, SaveFile.Read<SGD_FranchiseData>(Path.Combine(saves, "FranchiseData0.dat"))!.currentWeek);
        }
        var errors = File.ReadLines(Path.Combine(saves, "log.txt")).Where(line => line.StartsWith("Error"));
        Assert.Equal("", string.Join('\n', errors));
    }
}
