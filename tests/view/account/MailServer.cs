/*
 * Speaks just enough SMTP on the loopback address for a mail client to deliver a message. A
 * background loop accepts connections and serves them one after another. Within a connection, the
 * client has to switch to TLS and then log in before DATA is accepted. Received mails are queued
 * in Mails, where tests read them, while IsFailing and Gate let a test break or delay the
 * delivery.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using Brassfold.Common.Model.Settings;
using Cinderlot.Tests.Support;
using MimeKit;

namespace Cinderlot.Client.View.Tests.Account;

/// <summary>A local mail server that accepts mails only over TLS and with the right password.</summary>
internal sealed class MailServer : IDisposable
{
    private readonly X509Certificate2 certificate = TestCertificate.Create("localhost");
    /// <summary>
    /// With port 0 the system picks a free port. Account reads the actual number from the listener,
    /// which is possible only after Start.
    /// </summary>
    private readonly TcpListener listener = new(IPAddress.Loopback, port: 0);

    public MailServer()
    {
        listener.Start();
        Task.Run(async () =>
        {
            while (true) await ServeAsync(await listener.AcceptTcpClientAsync());
        });
    }

    /// <summary>While this is true, the server immediately closes each new connection.</summary>
    public bool IsFailing { get; set; }

    /// <summary>While this is locked, the server does not respond to mails that it has received.</summary>
    public SemaphoreSlim Gate { get; } = new(1);

    public ConcurrentQueue<MimeMessage> Mails { get; } = new();

    public MailSettings Account => new()
    {
        Host = "localhost",
        Port = ((IPEndPoint)listener.LocalEndpoint).Port,
        Sender = "bot@cinderlot.example",
        Password = "stamp",
        Support = "support@cinderlot.example",
        CertificateCheck = (_, shown, _, _) => shown?.Issuer == certificate.Issuer,
    };

    /// <summary>
    /// Disposing the listener makes the next or pending accept throw, which ends the loop.
    /// </summary>
    public void Dispose() => listener.Dispose();

    private async Task ServeAsync(TcpClient client)
    {
        using TcpClient connection = client;
        if (IsFailing) return;

        Stream stream = connection.GetStream();
        await WriteAsync(stream, "220 localhost");
        bool isKnown = false;
        while (await ReadAsync(stream, "\r\n") is { } command)
        {
            // Determined again for each command, because STARTTLS replaces the stream during the
            // conversation.
            bool isSafe = stream is SslStream;
            switch (command.Split(' ', ':')[0])
            {
                case "EHLO":
                    // Offers the login only after encryption. The hyphen in "250-" announces
                    // another line, and the space in "250 " marks the last one.
                    await WriteAsync(stream, $"250-localhost\r\n250 {(isSafe ? "AUTH PLAIN" : "STARTTLS")}");
                    break;
                case "STARTTLS":
                    // This answer must leave unencrypted, before the handshake starts on the same
                    // connection.
                    await WriteAsync(stream, "220 go on");
                    var tls = new SslStream(stream);
                    await tls.AuthenticateAsServerAsync(certificate);
                    stream = tls;
                    break;
                case "AUTH":
                    // The decoded text ends with a zero character and the password. Including the
                    // zero in the comparison rejects longer passwords such as "xstamp". The user
                    // name is not compared.
                    isKnown = isSafe && Encoding.UTF8.GetString(Convert.FromBase64String(command.Split(' ')[^1])).EndsWith("\0stamp");
                    await WriteAsync(stream, isKnown ? "235 welcome" : "535 who are you");
                    break;
                case "DATA" when isKnown:
                    await WriteAsync(stream, "354 go on");
                    string mail = await ReadAsync(stream, "\r\n.\r\n") ?? "";
                    // Waits after the whole mail has arrived but before it is stored or confirmed,
                    // and frees the slot for the next mail right after storing.
                    await Gate.WaitAsync();
                    // ReadAsync made one character of each byte, and Latin-1 turns each back into
                    // the same byte, so UTF-8 content survives.
                    Mails.Enqueue(MimeMessage.Load(new MemoryStream(Encoding.Latin1.GetBytes(mail))));
                    Gate.Release();
                    await WriteAsync(stream, "250 taken");
                    break;
                default:
                    await WriteAsync(stream, "250 fine");
                    break;
            }
        }
    }

    private static async Task WriteAsync(Stream stream, string answer) => await stream.WriteAsync(Encoding.ASCII.GetBytes($"{answer}\r\n"));

    /// <summary>
    /// Reads single bytes so that nothing after the terminator is consumed; bytes of a following
    /// TLS handshake would otherwise be lost. Returns the text without the terminator, or null if
    /// the connection ends first.
    /// </summary>
    private static async Task<string?> ReadAsync(Stream stream, string end)
    {
        var text = new StringBuilder();
        byte[] next = new byte[1];
        while (await stream.ReadAsync(next) == 1)
        {
            text.Append((char)next[0]);
            if (next[0] == '\n' && text.Length >= end.Length && text.ToString(text.Length - end.Length, end.Length) == end)
                return text.ToString(0, text.Length - end.Length);
        }

        return null;
    }
}
