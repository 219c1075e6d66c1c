using System.Net.Security;

namespace Brassfold.Common.Model.Settings;

/// <summary>The account from which bug reports are mailed. The game ships none, since a password inside a program is public.</summary>
public sealed class MailSettings
{
    public required string Host { get; init; }

    public int Port { get; init; } = 25;

    /// <summary>Where the reports come from; also the name of the account.</summary>
    public required string Sender { get; init; }

    public required string Password { get; init; }

    /// <summary>Who gets the reports.</summary>
    public required string Support { get; init; }

    /// <summary>Judges the server's certificate; the system does unless this is set.</summary>
    public RemoteCertificateValidationCallback? CertificateCheck { get; init; }

    /// <summary>Reads CINDERLOT_MAIL_HOST, _PORT, _SENDER, _PASSWORD and _SUPPORT; null unless all but the port are given.</summary>
    public static MailSettings? FromEnvironment()
    {
        if (Read("HOST") is not { } host || Read("SENDER") is not { } sender
            || Read("PASSWORD") is not { } password || Read("SUPPORT") is not { } support) return null;

        string port = Read("PORT") ?? "25";
        if (!ushort.TryParse(port, out ushort number)) throw new InvalidDataException($"CINDERLOT_MAIL_PORT is no port: {port}");
        return new() { Host = host, Port = number, Sender = sender, Password = password, Support = support };

        static string? Read(string name) =>
            Environment.GetEnvironmentVariable($"CINDERLOT_MAIL_{name}") is { Length: > 0 } value ? value : null;
    }
}
