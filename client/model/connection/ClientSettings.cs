using System.Net.Security;
using Brassfold.Common.Model.Account;
using Zelkor.ZelkorLib.Data;

namespace Brassfold.Common.Model.Settings;

/// <summary>Which backend this build talks to. The defaults suit the local one; the program binds its own to say otherwise.</summary>
public sealed class ClientSettings
{
    /// <summary>Connects straight to <see cref="Port"/> on loopback, without asking the web API for endpoints.</summary>
    public bool LocalHost { get; init; } = true;

    /// <summary>Like the web address it may be filled in late: nobody asks before the first connection.</summary>
    public int Port { get => LocalHost ? field : -1; set; } = 8000;

    /// <summary>Where the web API is; with an https address it is spoken to inside TLS.</summary>
    public Uri WebAddress { get; set; } = new("http://127.0.0.1:8001");

    public int CredentialsID { get; init; } = 1;

    public string? CredentialsToken { get; init; }

    /// <summary>Milliseconds allowed for opening the connection.</summary>
    public int ConnectionTimeout { get; init; } = 5000;

    /// <summary>Opens the developers' panels by F2 to F7. Only a host with the same setting answers them.</summary>
    public bool DeveloperTools { get; init; }

    /// <summary>What a tester unbinds his social account with; without one he cannot.</summary>
    public string? SocialTestToken { get; init; }

    /// <summary>The game's own page, on which it can be fetched and rated where there is no store. Null when it has none.</summary>
    public Uri? GamePage { get; init; }

    /// <summary>Who tells a machine its public address, and who the country of an address. Nobody is asked unless both are set.</summary>
    public (Uri Address, Uri Country)? Lookups { get; init; }

    /// <summary>Null where no bug report can be sent.</summary>
    public MailSettings? Mail { get; init; }

    /// <summary>Null unless the game runs the backend for itself.</summary>
    public IOwnTowns? OwnTowns { get; set; }

    public Credentials GetCredentials() => new(CredentialsID, CredentialsToken);

    /// <summary>The endpoint list gives bare addresses, so the backend proves itself by the name of its web API.</summary>
    public SslClientAuthenticationOptions? GetTls() =>
        WebAddress.Scheme == Uri.UriSchemeHttps ? new() { TargetHost = WebAddress.IdnHost } : null;
}
