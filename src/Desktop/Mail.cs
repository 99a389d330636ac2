using System.Net.Security;
using System.Net.Sockets;
using MailKit.Net.Smtp;
using MailKit.Security;
using MimeKit;
using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>
/// The account that sends feedback, and the address that gets it. They come from the environment, and are never saved.
/// </summary>
sealed record MailAccount(string Host, string User, string Password, string From, string To) {
    /// <summary>Null unless every variable is set.</summary>
    internal static MailAccount? Read(Func<string, string?> variable) {
        string Read(string name) => variable("ORVO_MAIL_" + name) ?? "";
        var account = new MailAccount(Read("HOST"), Read("USER"), Read("PASSWORD"), Read("FROM"), Read("TO"));
        string[] parts = [account.Host, account.User, account.Password, account.From, account.To];
        return parts.Contains("") ? null : account;
    }

    public override string ToString() => $"{User} at {Host}";
}

/// <summary>
/// Sends messages while the game goes on. The password goes only to a server that proves its name, and only encrypted.
/// </summary>
sealed class Mail(MailAccount account) {
    internal int Port { get; init; } = 587;
    internal TimeSpan Timeout { get; init; } = TimeSpan.FromSeconds(30);
    /// <summary>The server's certificate must be valid, and belong to the host.</summary>
    internal RemoteCertificateValidationCallback Trusts { get; init; } =
        (_, _, _, errors) => errors == SslPolicyErrors.None;

    internal Task Send(Message message, CancellationToken cancelled) => Task.Run(async () => {
        using var end = CancellationTokenSource.CreateLinkedTokenSource(cancelled);
        end.CancelAfter(Timeout);
        try {
            // Some system calls cannot be canceled, so this only stops waiting for them.
            await Deliver(message, end.Token).WaitAsync(end.Token);
        } catch (Exception failure) when (!cancelled.IsCancellationRequested) {
            throw new IOException(Reason(failure));
        }
    }, CancellationToken.None);

    async Task Deliver(Message message, CancellationToken end) {
        var mail = new MimeMessage { Subject = message.Subject, Body = new TextPart("plain") { Text = message.Body } };
        mail.From.Add(MailboxAddress.Parse(account.From));
        mail.To.Add(MailboxAddress.Parse(account.To));
        using var server = new SmtpClient {
            ServerCertificateValidationCallback = Trusts,
            CheckCertificateRevocation = false
        };
        await server.ConnectAsync(account.Host, Port, SecureSocketOptions.StartTls, end);
        await server.AuthenticateAsync(account.User, account.Password, end);
        await server.SendAsync(new SmtpSendRequest(mail), end);
        // The message has arrived, whether the server says goodbye or not.
    }

    /// <summary>
    /// A sentence on what went wrong. The server's own words are left out, since they may repeat the login it was sent.
    /// </summary>
    static string Reason(Exception failure) => failure switch {
        OperationCanceledException => "The mail server did not answer in time.",
        SslHandshakeException or NotSupportedException => "The mail server offers no secure connection.",
        AuthenticationException => "The mail server refused the login.",
        SmtpCommandException refused => $"The mail server rejected the message ({(int)refused.StatusCode}).",
        SocketException => "The mail server could not be reached.",
        ParseException => "The sender's or the recipient's address is invalid.",
        _ => $"The connection to the mail server was lost ({failure.GetType().Name}).",
    };
}
