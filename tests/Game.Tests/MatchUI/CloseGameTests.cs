/*
 * Brings a match to a chosen moment, calls AllowEnd on the close-game question, and checks both
 * its result and what an answer leaves behind in the match. False means that the question has been
 * opened and the program must stay, true that it may end. Each test first fills the shared world,
 * through StartMatch or directly, since the helpers and the static windows are used only after
 * that. Time passes only when a test runs the world, so a check straight after a call sees the
 * state before any further step.
 */
namespace OrvoFootball.Tests;

/// <summary>Closing the program during a match asks first. "No" changes nothing in the match.</summary>
public sealed class CloseGameTests : IDisposable {
    /// <summary>
    /// Stays null until the test starts a match, hence the null check in Dispose. xUnit creates a
    /// new instance for each test case, so no case inherits another's world.
    /// </summary>
    World game = null!;

    static CloseGameWindow Question => CloseGameWindow.instance;
    static GUIManager Windows => GUIManager.instance;

    public void Dispose() => game?.Dispose();

    /// <summary>
    /// The season type makes the question appear even for a spectator, who is not asked in a quick
    /// match. A test that needs another type must set it after this call.
    /// </summary>
    void StartMatch(GameMode mode, params int[] devices) {
        game = SteeringTests.Start(mode, seed: 4, spot: 40, userAttacks: true, devices);
        PersistentData.gameType = GameType.SeasonMode;
    }

    /// <summary>
    /// Leaves a pass play half a second old. The wait for the snap is asserted, so a match that
    /// never gets ready fails here and not in a later check.
    /// </summary>
    void SnapPass() {
        var pass = Situation.OffenseOf(Plays.self).First(play => play.playTypeSpecific == PlayTypeSpecific.NormalPass);
        PlayManager.instance.SetPlay(pass, flip: false, audible: false, offensivePlay: true);
        Assert.True(game.RunUntil(() => MatchManager.instance.IsSnapAllowed, 60));
        MatchManager.instance.SnapBall(default);
        game.RunFor(0.5);
    }

    /// <summary>The button that answers "No" is also the one that throws to the first receiver.</summary>
    [Theory]
    [InlineData("controller", false)]
    [InlineData("keys", false)]
    [InlineData("mouse", false)]
    [InlineData("mouse", true)]
    public void AnsweringNoToQuittingResumesThePlayWithoutThrowingAPass(string device, bool isAiming) {
        StartMatch(GameMode.PlayerVsAI, 1, 0);
        SavedGameManager.self.gameSettings.ButtonPassingP1 = !isAiming;
        SnapPass();
        // The same timer value serves twice: it must be unchanged after a second with the question
        // open, and exceeded once "No" has been answered.
        int step = MatchManager.instance.playTimer;
        Assert.False(Question.AllowEnd());
        game.RunFor(1);
        Assert.Empty(TextFaults.Find(game.Screen));
        Assert.Equal((step, true), (MatchManager.instance.playTimer, game.Clock.IsPaused));
        game.Choose(device, Question.no_Btn);
        game.RunFor(0.3);
        Assert.False(game.Clock.IsPaused || Windows.pauseWindow.IsVisible());
        Assert.True(Game.IsPlayActive && MatchManager.instance.playTimer > step);
        // The press that chose "No" must not reach the play as well, neither as a held mouse
        // button nor as a throw.
        Assert.False(PlayersManager.instance.mouseDown || PlayersManager.instance.throwStarted);
    }

    [Theory, InlineData("controller"), InlineData("keys"), InlineData("mouse")]
    public void AnsweringNoToQuittingDoesNotCallAPlay(string device) {
        StartMatch(GameMode.PlayerVsAI, 1, 0);
        Assert.True(game.RunUntil(() => Game.IsPlaybookVisible, 5));
        game.RunFor(1);
        Assert.False(Question.AllowEnd());
        game.RunFor(0.5);
        game.Choose(device, Question.no_Btn);
        game.RunFor(0.5);
        // Still being at the formations shows that the answer was not also taken as a choice in
        // the playbook beneath.
        Assert.True(Windows.playbookP1.IsFormationSelectVisible());
        // The way to the play is open again.
        game.Tap(1, Pads.South);
        game.RunFor(0.5);
        Assert.True(Windows.playbookP1.IsPlaySelectVisible());
    }

    /// <summary>The question opens over another one in the pause, which must still be open afterward.</summary>
    [Fact]
    public void AnEarlierDialogIsStillOpenAfterTheUserDecidesNotToQuit() {
        StartMatch(GameMode.PlayerVsPlayer, 0, 1);
        var pause = Windows.pauseWindow;
        Windows.Pause(Player.One);
        game.RunFor(0.5);
        pause.quitGame_Btn.Press();
        game.RunFor(0.5);
        // Remembers the focus inside the earlier dialog, to prove later that it returns to the
        // same element and not merely to the pause window.
        var below = game.Focus;
        Assert.False(Question.AllowEnd());
        game.RunFor(0.5);
        // Either user may answer, because nobody knows who closed the window.
        game.Choose("controller", Question.no_Btn);
        game.RunFor(0.5);
        Assert.False(Question.IsVisible());
        Assert.True(pause.IsOpen && game.Focus == below && game.Clock.IsPaused);
        // One Escape is not enough here, as the earlier dialog lies over the pause menu.
        game.Tap(0, Keys.Escape);
        game.Tap(0, Keys.Escape);
        game.RunFor(0.5);
        Assert.False(pause.IsVisible() || game.Clock.IsPaused);
    }

    [Fact]
    public void TheCoinTossPausesWhileTheQuitDialogIsOpen() {
        game = MatchMenus.Start(GameMode.PlayerVsAI, userIsHome: false);
        PersistentData.gameType = GameType.SeasonMode;
        var toss = Windows.coinTossManager;
        Assert.True(game.RunUntil(() => toss.IsOpen, 8));
        game.RunFor(0.5);
        game.Choose("keys", game.Named("Tails"));
        float angle = toss.CoinAngle;
        Assert.False(Question.AllowEnd());
        game.RunFor(1);
        Assert.Equal(angle, toss.CoinAngle);
        // Escape also dismisses the question, after which the coin must turn on from the angle it
        // was held at.
        game.Tap(0, Keys.Escape);
        Assert.True(game.RunUntil(() => toss.CoinAngle > angle, 1));
    }

    [Fact]
    public void ClosingTheGameWindowTwiceOrAnsweringYesQuitsTheGame() {
        StartMatch(GameMode.Spectate, 0);
        Assert.False(Question.AllowEnd());
        // The question is already open from the first call, so this second request is allowed
        // without an answer.
        Assert.True(Question.AllowEnd());
        // Where no time passes, as in a window in the background, the question must be visible all the same.
        Assert.True(Question.IsVisible());
        game.RunFor(0.5);
        game.Choose("keys", Question.yes_Btn);
        Assert.True(Question.AllowEnd());
    }

    /// <summary>"Quit game" in the pause menu asks at the same times.</summary>
    [Theory]
    [InlineData(GameMode.PlayerVsAI, GameType.QuickMatch, true)]
    [InlineData(GameMode.Coach, GameType.SeasonMode, true)]
    [InlineData(GameMode.Spectate, GameType.SeasonMode, true)]
    [InlineData(GameMode.Spectate, GameType.QuickMatch, false)]
    public void ClosingTheProgramAsksUntilTheLastWhistleUnlessNothingWouldBeLost(GameMode mode, GameType type,
        bool asks) {
        StartMatch(mode, 0);
        PersistentData.gameType = type;
        MatchManager.instance.isDecided = true;
        Assert.True(Question.AllowEnd());
        MatchManager.instance.isDecided = false;
        LoadingScreenManager.self.ShowWindow();
        Assert.True(Question.AllowEnd());
        LoadingScreenManager.self.HideWindowImmediately();
        // This call must come last: when it returns false it opens the question, and a further
        // call would then return true whatever the mode. A spectated quick match has asks false,
        // so true is expected at once.
        Assert.Equal(!asks, Question.AllowEnd());
    }
}
