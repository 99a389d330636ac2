using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Authentication;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;

namespace OrvoFootball.Tests;

/// <summary>
/// A minimal mail server on this machine. It records what it receives, and whether others could have read it.
/// </summary>
sealed class MailServer : IDisposable {
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly List<Task> calls = [];

    internal MailServer(string name = "localhost") {
        using var key = RSA.Create(2048);
        var request = new CertificateRequest("CN=" + name, key, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
        var names = new SubjectAlternativeNameBuilder();
        names.AddDnsName(name);
        request.CertificateExtensions.Add(names.Build());
        using var made = request.CreateSelfSigned(DateTimeOffset.Now.AddDays(-1), DateTimeOffset.Now.AddDays(1));
        Certificate = X509CertificateLoader.LoadPkcs12(made.Export(X509ContentType.Pfx), null);
        listener.Start();
        _ = Listen();
    }

    internal X509Certificate2 Certificate { get; }
    internal int Port => ((IPEndPoint)listener.LocalEndpoint).Port;
    internal bool OffersTls { get; init; } = true;
    internal bool Answers { get; init; } = true;
    internal string Login { get; init; } = "235 Welcome";
    internal string Recipient { get; init; } = "250 Fine";

    /// <summary>Lines received in the clear, lines received encrypted, and messages.</summary>
    internal readonly List<string> Open = [], Hidden = [], Letters = [];

    async Task Listen() {
        while (true) {
            TcpClient client;
            try {
                client = await listener.AcceptTcpClientAsync();
            } catch (Exception failure)
                when (failure is SocketException or ObjectDisposedException or InvalidOperationException) {
                return;
            }
            lock (calls) calls.Add(Serve(client));
        }
    }

    async Task Serve(TcpClient client) {
        using var _ = client;
        Stream line = client.GetStream();
        try {
            if (Answers) await Say("220 localhost");
            var told = Open;
            while (await Hear() is { } words) {
                told.Add(words);
                if (!Answers) continue;
                switch (words.Split(' ', ':')[0].ToUpperInvariant()) {
                    case "EHLO":
                        await Say("250-localhost\r\n250 " + (told == Open && OffersTls ? "STARTTLS" : "AUTH PLAIN"));
                        break;
                    case "STARTTLS":
                        await Say("220 Go on");
                        var safe = new SslStream(line);
                        await safe.AuthenticateAsServerAsync(Certificate);
                        line = safe;
                        told = Hidden;
                        break;
                    case "AUTH": await Say(Login); break;
                    case "RCPT": await Say(Recipient); break;
                    case "DATA":
                        await Say("354 Go on");
                        var letter = new StringBuilder();
                        while (await Hear() is { } text and not ".") letter.Append(text).Append("\r\n");
                        Letters.Add(letter.ToString());
                        await Say("250 Fine");
                        break;
                    default: await Say("250 Fine"); break;
                }
            }
        } catch (Exception failure) when (failure is IOException or AuthenticationException) {
            // The client has disconnected.
        }

        Task Say(string words) => line.WriteAsync(Encoding.ASCII.GetBytes(words + "\r\n")).AsTask();

        async Task<string?> Hear() {
            var words = new List<byte>();
            byte[] next = new byte[1];
            while (await line.ReadAsync(next) > 0) {
                if (next[0] == '\n') return Encoding.UTF8.GetString([.. words]).TrimEnd('\r');
                words.Add(next[0]);
            }
            return null;
        }
    }

    public void Dispose() {
        listener.Dispose();
        lock (calls) Task.WaitAll([.. calls], 5000);
        Certificate.Dispose();
    }
}
