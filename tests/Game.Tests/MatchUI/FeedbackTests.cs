namespace OrvoFootball.Tests;

/// <summary>Feedback is written and sent with keys alone. No test sends any mail.</summary>
public sealed class FeedbackTests : IDisposable {
    readonly List<Message> sent = [];
    readonly World game;
    TaskCompletionSource answer = new();
    CancellationToken cancelled;

    public FeedbackTests() {
        game = Scenes.Headless(sendMail: (letter, cancel) => {
            sent.Add(letter);
            cancelled = cancel;
            return (answer = new()).Task;
        });
        Pause(game);
        game.Choose("keys", Menu.feedback_Btn);
        game.RunFor(0.5);
    }

    public void Dispose() => game.Dispose();

    static GUI_PauseWindow Menu => GUIManager.instance.pauseWindow;
    static FeedbackManager Form => GUIManager.instance.feedbackManager;

    static void Pause(World game) {
        game.BeginPlay(GameMode.PlayerVsAI, attacks: true);
        GUIManager.instance.Pause(Player.One);
        game.RunFor(0.5);
    }

    void AssertTextsFit() => Assert.Empty(TextFaults.Find(game.Screen));

    void Write(string text) {
        foreach (char letter in text) {
            // Letters are also keys for other things in the game. While the user writes, they must only write.
            game.Input.Type($"{letter}");
            game.Tap(0, char.ToLowerInvariant(letter));
        }
    }

    [Fact]
    public void TheFeedbackButtonIsMissingIfTheGameHasNoMailAccountToSendFrom() {
        AssertTextsFit();
        game.Dispose();
        using var other = Scenes.Headless();
        Pause(other);
        Assert.Null(Menu.feedback_Btn);
        Assert.Empty(TextFaults.Find(other.Screen));
    }

    [Fact]
    public void FeedbackIsSentOnceAndTheUserIsThanked() {
        Write("Great passes, ");
        game.Tap(0, Keys.Return);
        Write("weak runs");
        game.Tap(0, Keys.Tab);
        Write("Ed");
        game.Tap(0, Keys.Tab);
        Write("ed@example.com");
        AssertTextsFit();
        game.Tap(0, Keys.Tab);
        game.Tap(0, Keys.Return);
        game.Tap(0, Keys.Return);
        Write("!");
        game.RunFor(3);
        AssertTextsFit();
        Assert.Null(game.Focus);
        var letter = Assert.Single(sent);
        Assert.Equal("Feedback from beta tester about Orvo Football", letter.Subject);
        Assert.Equal("User: Ed\nEmail: ed@example.com\n\nGave the following feedback:\nGreat passes, \nweak runs",
            letter.Body);
        Assert.True(Form.feebackForm.IsOpen && game.Clock.IsPaused);

        answer.SetResult();
        game.RunFor(0.5);
        AssertTextsFit();
        Assert.Equal((false, true, "Successfully Sent Email"),
            (Form.feebackForm.IsShown, Form.feedbackSuccess.IsOpen, game.Log.Lines[^1]));
        game.Tap(0, Keys.Return);
        game.RunFor(0.5);
        Assert.Equal((false, false, false, ""),
            (Menu.IsVisible(), Form.IsVisible(), game.Clock.IsPaused, Form.feedback.Text));

        Menu.SetHalftimeDisplay();
        game.RunFor(0.5);
        AssertTextsFit();
        Assert.Equal(24, Menu.resumeGame_Btn.Block.Style.Size);
    }

    [Fact]
    public void TheBottomBarNamesWhatComesNextInTheForm() {
        Assert.Equal("Next box", Hints());
        game.Tap(0, Keys.Tab);
        game.Tap(0, Keys.Tab);
        // There is no message yet to send.
        Assert.Equal("", Hints());
        game.Tap(0, Keys.Up);
        game.Tap(0, Keys.Up);
        Write("hi");
        for (int i = 0; i < 3; i++) game.Tap(0, Keys.Tab);
        Assert.Equal("Send", Hints());

        string Hints() {
            game.RunFor(0.5);
            return string.Join(' ', Menus.ActionsInBar());
        }
    }

    [Fact]
    public void FeedbackThatCannotBeSentStaysInTheForm() {
        Assert.Contains("off", Form.send_Btn.FindObstacle());
        Form.SendMail();
        Assert.Empty(sent);
        Write(" ");
        Form.send_Btn.Press();
        answer.SetException(new IOException("The mail server refused the login."));
        game.RunFor(0.7);
        AssertTextsFit();
        Assert.Equal("Your feedback could not be sent. The mail server refused the login. Your message is still here.",
            WarningWindowManager.instance.message_Txt.Text);
        game.Tap(0, Keys.Return);
        game.RunFor(0.5);

        // Going back while the message is being sent only cancels it. The next time leaves the form.
        Form.send_Btn.Press();
        game.Tap(0, Keys.Escape);
        Assert.Equal((true, true, " "), (cancelled.IsCancellationRequested, Form.IsOpen, Form.feedback.Text));
        game.Tap(0, Keys.Escape);
        game.RunFor(0.5);
        Assert.Equal((false, true, true, 2), (Form.IsVisible(), Menu.IsOpen, game.Clock.IsPaused, sent.Count));
        // Opened with the mouse, the form takes typed text at once, too.
        game.Choose("mouse", Menu.feedback_Btn);
        game.RunFor(0.5);
        Write("more");
        Assert.Equal(" more", Form.feedback.Text);
    }
}
