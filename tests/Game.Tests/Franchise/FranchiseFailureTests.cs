namespace OrvoFootball.Tests;

/// <summary>
/// Failures in a franchise, such as a full disk. The game goes on, and the user only loses the step that failed.
/// </summary>
public sealed class FranchiseFailureTests : IDisposable {
    readonly string saves = Directory.CreateTempSubdirectory("orvo-kept-").FullName;
    readonly World game;

    static TitleScreenManager Title => TitleScreenManager.instance;
    static FranchiseManager Franchise => FranchiseManager.self;
    static FranchiseTabsManager Hub => Franchise.franchiseTabsManager;
    string Career => Path.Combine(saves, "FranchiseData0.dat");
    int WrittenWeek => SaveFile.Read<SGD_FranchiseData>(Career)!.currentWeek;

    public FranchiseFailureTests() {
        game = new World(new(saves, Content.FindFolder(), () => new(2026, 9, 6), () => { }), 1, Scenes.Always,
            Scenes.All);
        PersistentData.previousScene = Scenes.MatchScene;
        game.Load(Scenes.TitleScreen);
        Assert.True(game.RunUntil(() => TitleScreenManager.instance is { mainMenu.IsOpen: true }
            && !TitleScreenManager.IsLoading, 10));
        Title.mainMenu.HideWindow();
        PersistentData.gameType = GameType.SeasonMode;
        PersistentData.saveSlot = "0";
        Franchise.CreateFranchise(7, usesTierSystem: true, unlimitedFunds: false, randomTierPlacement: false);
        Assert.True(Franchise.StartFranchise(randomRosters: false));
        Franchise.ShowFranchise();
        WaitFor(Hub);
    }

    public void Dispose() {
        game.Dispose();
        Directory.Delete(saves, recursive: true);
    }

    void WaitFor(MenuWindow window) {
        Assert.True(game.RunUntil(() => window.IsOpen && !TitleScreenManager.IsLoading, 10),
            $"{window} does not open.");
        game.RunFor(1);
    }

    /// <summary>Closes the warning, and returns its text.</summary>
    string CloseWarning() {
        game.RunFor(0.5);
        Assert.True(WarningWindowManager.instance.IsOpen);
        string told = WarningWindowManager.instance.message_Txt.Text;
        WarningWindowManager.instance.ok_Btn.Press();
        game.RunFor(0.5);
        return told;
    }

    /// <summary>Each week is saved as soon as it is over.</summary>
    [Fact]
    public void AFullDiskShowsAWarningButDoesNotStopTheSeason() {
        Assert.Equal(1, WrittenWeek);
        Franchise.PlayWeek_Simulate();
        WaitFor(Hub);
        Assert.Equal((2, false), (WrittenWeek, Franchise.saveOnExitNeeded));

        // This folder makes saving fail, as a full disk would. Each week brings a warning, and the season goes on.
        Directory.CreateDirectory(Career + ".new");
        for (int week = 3; week < 5; week++) {
            Franchise.PlayWeek_Simulate();
            WaitFor(Hub);
            Assert.Contains("could not be saved", CloseWarning());
            Assert.Equal((week, 2), (Franchise.franchiseData.currentWeek, WrittenWeek));
            game.RunFor(1);
            Assert.False(WarningWindowManager.instance.IsOpen);
        }
        // Closing the game is held up only once.
        Assert.False(Franchise.AllowEnd());
        Assert.Contains("Close the game again", CloseWarning());
        Assert.True(Franchise.AllowEnd());
        Directory.Delete(Career + ".new");
        Assert.True(Franchise.AllowEnd());
        Assert.Equal(4, WrittenWeek);
    }

    byte[] Written => Graph.Write(SaveFile.Read<SGD_FranchiseData>(Career)!);
    bool IsEverythingWritten => Written.AsSpan().SequenceEqual(Graph.Write(Franchise.franchiseData));

    /// <summary>After a crash there is only the file.</summary>
    [Fact]
    public void RosterChangesAreSavedWhenTheUserReturnsToTheFranchiseMenu() {
        Franchise.depthChartWindow.ShowWindow();
        WaitFor(Franchise.depthChartWindow);
        Franchise.depthChartWindow.SendPlayerToPracticeSquad();
        Assert.False(IsEverythingWritten);
        MenuStack.self.GoBack();
        game.RunFor(Theme.WindowSeconds);
        Assert.True(Hub.IsOpen && IsEverythingWritten);

        // What was paid for is written even before the user returns.
        var facilities = Franchise.facilitiesManager;
        Franchise.franchiseData.facilitiesConditions[0] = (int)FacilityConditions.POOR;
        facilities.ShowWindow();
        WaitFor(facilities);
        game.Tap(0, Keys.Return);
        // Before that, the question about the price ignores presses.
        game.RunFor(0.5);
        game.Tap(0, Keys.Return);
        Assert.Equal((int)FacilityConditions.EXCELLENT, Franchise.franchiseData.facilitiesConditions[0]);
        Assert.True(facilities.IsOpen && IsEverythingWritten);
    }

    [Fact]
    public void AWeekThatFailsToSimulateIsUndone() {
        Franchise.userTeamData.SetName("CHANGED");
        Franchise.SetFranchiseNeedsToSave();
        // The week fails here, after all its games have been played.
        Franchise.practiceStrategyManager = null!;
        Franchise.PlayWeek_Simulate();
        WaitFor(Hub);
        Assert.Contains("back where you were", CloseWarning());
        Assert.Equal((1, "CHANGED"), (Franchise.franchiseData.currentWeek, Franchise.userTeamData.GetName()));
        var season = Franchise.userTeamData.CurrentSeasonStats;
        Assert.Equal((0, 0), (season.GetRegularSeasonWins(), season.GetRegularSeasonLosses()));
        Franchise.practiceStrategyManager = game.FindAll<PracticeStrategyManager>()[0];
        Franchise.PlayWeek_Simulate();
        WaitFor(Hub);
        Assert.Equal(2, WrittenWeek);
    }

    [Fact]
    public void AFranchiseOrMatchThatFailsToOpenReturnsToThePreviousScreen() {
        // Makes the franchise fail to open: it looks for the results of a match, and there are none.
        PersistentData.BeginFranchiseMatch(isOfOthers: false);
        Franchise.ShowFranchise();
        WaitFor(Hub);
        Assert.Contains("back where you were", CloseWarning());
        Assert.Equal((1, 1, false), (Franchise.franchiseData.currentWeek, WrittenWeek, PersistentData.simulateWeek));

        var league = SaveFile.Read<SGD_FranchiseData>(Career)!;
        league.TeamIndexMasterList = null!;
        SaveFile.Write(Path.Combine(saves, "FranchiseData1.dat"), league, """{"City":"NOWHERE"}""");
        Franchise.ExitToMainMenu();
        WaitFor(Title.mainMenu);
        // The second slot holds a broken franchise. It must not keep the user out of the others.
        Title.mainMenu.SelectFranchiseMode();
        WaitFor(Title.franchiseFileSelect);
        Title.franchiseFileSelect.SelectSlot(1);
        WaitFor(Title.franchiseFileSelect);
        Assert.Contains("back where you were", CloseWarning());
        Title.franchiseFileSelect.SelectSlot(0);
        WaitFor(Hub);

        Franchise.ExitToMainMenu();
        WaitFor(Title.mainMenu);
        SavedGameManager.self.exhibitionSettings.Away = null!;
        Title.mainMenu.SelectPlayNow();
        Title.mainMenu.SelectExhibition();
        WaitFor(Title.mainMenu);
        Assert.Contains("back where you were", CloseWarning());
        Assert.False(Title.mainMenu.topSectionBeingShown);
    }

    [Fact]
    public void TheLoadingScreenClosesEvenIfAWindowFailsAtStartup() {
        game.AddScene("broken", scene => {
            Scenes.All[Scenes.TitleScreen](scene);
            Title.optionsMenu = null!;
        });
        game.Load("broken");
        game.RunFor(0.1);
        LoadingScreenManager.self.ShowWindow();
        WaitFor(Title.mainMenu);
    }

    [Fact]
    public void CancelingAFranchiseMatchRestoresThePreviousMatchSettings() {
        var last = SavedGameManager.self.exhibitionSettings;
        last.WeatherTypeIndex = 2;
        last.TimeOfDayIndex = 1;
        last.WindIndex = 1;
        SavedGameManager.self.gameSettings.QuarterLength = 3;
        int usual = PersistentData.quarterLength;
        Franchise.PlayWeek_Normal();
        WaitFor(Title.teamSelect);
        Title.teamSelect.away.ready_Btn.Press();
        game.RunFor(0.5);
        Title.teamSelect.home.ready_Btn.Press();
        WaitFor(Title.gameSetup);
        Title.gameSetup.windType.Select(2);
        Assert.Equal((3, 2), (PersistentData.quarterLength, PersistentData.windType));
        Title.gameSetup.ReturnToPreviousMenu();
        WaitFor(Hub);
        Assert.Equal((usual, 2, 1, 1),
            (PersistentData.quarterLength, last.WeatherTypeIndex, last.TimeOfDayIndex, last.WindIndex));
    }
}
