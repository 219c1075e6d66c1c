using System.Net.Security;

namespace Brassfold.Common.Model.Settings;

/// <summary>
/// The email account that sends bug reports. The released game contains no account, because players could read its password.
/// </summary>
public sealed class MailSettings
{
    public required string Host { get; init; }

    public int Port { get; init; } = 25;

    /// <summary>The address from which the reports are sent. It is also the login name.</summary>
    public required string Sender { get; init; }

    public required string Password { get; init; }

    /// <summary>The address that receives the reports.</summary>
    public required string Support { get; init; }

    /// <summary>Checks the server's certificate. If null, the operating system checks it.</summary>
    public RemoteCertificateValidationCallback? CertificateCheck { get; init; }

    /// <summary>
    /// Reads the environment variables CINDERLOT_MAIL_HOST, _PORT, _SENDER, _PASSWORD and _SUPPORT. Returns null if any of them is missing,
    /// except the port.
    /// </summary>
    public static MailSettings? FromEnvironment()
    {
        if (Read("HOST") is not { } host || Read("SENDER") is not { } sender
            || Read("PASSWORD") is not { } password || Read("SUPPORT") is not { } support) return null;

        string port = Read("PORT") ?? "25";
        if (!ushort.TryParse(port, out ushort number))
            throw new InvalidDataException($"CINDERLOT_MAIL_PORT must be a port number, but is \"{port}\"");
        return new() { Host = host, Port = number, Sender = sender, Password = password, Support = support };

        static string? Read(string name) =>
            Environment.GetEnvironmentVariable($"CINDERLOT_MAIL_{name}") is { Length: > 0 } value ? value : null;
    }
}
