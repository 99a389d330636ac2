using System.Net.Security;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using MimeKit;
using OrvoFootball.Desktop;

namespace OrvoFootball.Tests;

public class MailTests {
    const string Password = "pass word";
    static readonly MailAccount Account = new("localhost", "orvo", Password, "game@example.com", "makers@example.com");

    /// <summary>
    /// Trusts the test server's own certificate, as a system trusts known ones. The server's name must still match.
    /// </summary>
    static Mail MailTo(MailServer server, bool isKnown = true) => new(Account) {
        Port = server.Port,
        Timeout = TimeSpan.FromSeconds(server.Answers ? 20 : 0.5),
        Trusts = isKnown ? (_, shown, _, errors) => IsOwn(server, shown, errors) : new Mail(Account).Trusts,
    };

    static bool IsOwn(MailServer server, X509Certificate? shown, SslPolicyErrors errors) =>
        (errors & ~SslPolicyErrors.RemoteCertificateChainErrors) == 0 && server.Certificate.Equals(shown);

    static bool Knows(IEnumerable<string> told, string secret) =>
        told.Any(line => line.Contains(secret) || line.Split(' ').Any(word => Decoded(word).Contains(secret)));

    /// <summary>A word of Base64 in the clear; "" for any other word.</summary>
    static string Decoded(string word) =>
        Convert.TryFromBase64String(word, new byte[word.Length], out _)
            ? Encoding.UTF8.GetString(Convert.FromBase64String(word))
            : "";

    [Fact]
    public void FeedbackArrivesOnceAndExactlyAsWritten() {
        using var server = new MailServer();
        using var game = Scenes.Headless(sendMail: MailTo(server).Send);
        game.Load(Scenes.MatchScene);
        game.RunFor(0.5);
        GUIManager.instance.pauseWindow.ShowFeedback();
        game.RunFor(0.5);
        var form = GUIManager.instance.feedbackManager;
        // Line breaks in these fields must not add headers to the message.
        form.username.Text = "Zoë\r\nBcc: all@example.com";
        form.email.Text = "zoe@example.com\nSubject: Win!";
        form.feedback.Text = "First line\n.\n\nLast line, " + new string('x', 2000);
        form.SendMail();
        Assert.True(SpinWait.SpinUntil(() => {
            game.Frame();
            return form.feedbackSuccess.IsOpen;
        }, 20_000), string.Join('\n', game.Log.Lines.TakeLast(3)));

        string received = Assert.Single(server.Letters).Replace("\r\n..", "\r\n.");
        using var sent = new MemoryStream(Encoding.UTF8.GetBytes(received));
        var letter = MimeMessage.Load(sent, TestContext.Current.CancellationToken);
        Assert.Equal(("game@example.com", "makers@example.com"), ($"{letter.From}", $"{letter.To}"));
        Assert.Equal("Feedback from beta tester about Orvo Football", letter.Subject);
        Assert.Empty(letter.Bcc);
        string expected = "User: Zoë\nBcc: all@example.com\nEmail: zoe@example.com\nSubject: Win!\n\n"
            + "Gave the following feedback:\nFirst line\n.\n\nLast line, " + new string('x', 2000);
        Assert.Equal(expected, letter.TextBody!.ReplaceLineEndings("\n").TrimEnd('\n'));
        Assert.True(Knows(server.Hidden, Password) && !Knows(server.Open, Password));
        Assert.False(Knows(game.Log.Lines, Password));
    }

    [Theory]
    [InlineData("an unknown certificate", "The mail server offers no secure connection.", false)]
    [InlineData("another's certificate", "The mail server offers no secure connection.", false)]
    [InlineData("no encryption", "The mail server offers no secure connection.", false)]
    [InlineData("a refused login", "The mail server refused the login.", true)]
    [InlineData("a refused letter", "The mail server rejected the message (550).", true)]
    [InlineData("silence", "The mail server did not answer in time.", false)]
    [InlineData("nobody there", "The mail server could not be reached.", false)]
    public async Task FailedMailGivesTheReasonAndNeverRevealsThePassword(string with, string reason, bool logsIn) {
        using var server = new MailServer(with == "another's certificate" ? "elsewhere.example.com" : "localhost") {
            OffersTls = with != "no encryption",
            Answers = with != "silence",
            Login = with == "a refused login" ? $"535 No, {Password}" : "235 Welcome",
            Recipient = with == "a refused letter" ? "550 Nobody of that name" : "250 Fine",
        };
        var mail = MailTo(server, isKnown: with != "an unknown certificate");
        if (with == "nobody there") server.Dispose();
        var failure = await Assert.ThrowsAsync<IOException>(
            () => mail.Send(new("Subject", "Body"), TestContext.Current.CancellationToken));
        Assert.Equal((reason, null), (failure.Message, failure.InnerException));
        server.Dispose();
        Assert.Empty(server.Letters);
        Assert.False(Knows(server.Open, Password));
        Assert.Equal(logsIn, Knows(server.Hidden, Password));
    }

    [Fact]
    public async Task CancelingMailEndsTheWaitAtOnce() {
        using var server = new MailServer { Answers = false };
        using var cancel = new CancellationTokenSource();
        var sending = MailTo(server).Send(new("Subject", "Body"), cancel.Token);
        cancel.Cancel();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => sending);
    }

    [Fact]
    public void AMailAccountNeedsAllItsSettings() {
        var set = new Dictionary<string, string?> {
            ["ORVO_MAIL_HOST"] = "localhost",
            ["ORVO_MAIL_USER"] = "orvo",
            ["ORVO_MAIL_PASSWORD"] = Password,
            ["ORVO_MAIL_FROM"] = "game@example.com",
            ["ORVO_MAIL_TO"] = "makers@example.com",
        };
        Assert.Equal(Account, MailAccount.Read(set.GetValueOrDefault));
        Assert.DoesNotContain(Password, $"{Account}");
        foreach (string name in set.Keys) Assert.Null(MailAccount.Read(asked => asked == name ? null : set[asked]));
    }
}
