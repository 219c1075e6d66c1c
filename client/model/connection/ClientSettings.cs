using System.Net.Security;
using Brassfold.Common.Model.Account;
using Zelkor.ZelkorLib.Data;

namespace Brassfold.Common.Model.Settings;

/// <summary>
/// Contains the address of the backend and the optional services and tools of the game. The defaults are for the local backend; the
/// executable passes its own values.
/// </summary>
public sealed class ClientSettings
{
    /// <summary>
    /// Whether the game connects directly to <see cref="Port"/> on this computer, without requesting a list of servers from the web API.
    /// </summary>
    public bool LocalHost { get; init; } = true;

    /// <summary>The port of the local backend, or -1 if the game uses a remote one. It must be set before the first connection.</summary>
    public int Port { get => LocalHost ? field : -1; set; } = 8000;

    /// <summary>
    /// The address of the web API. The game's connection uses TLS if this is an https address or if the server does not have a loopback
    /// address.
    /// </summary>
    public Uri WebAddress { get; set; } = new("http://127.0.0.1:8001");

    public int CredentialsID { get; init; } = 1;

    public string? CredentialsToken { get; init; }

    /// <summary>The time limit for opening the connection, in milliseconds.</summary>
    public int ConnectionTimeout { get; init; } = 5000;

    /// <summary>
    /// The time limit for each response, in milliseconds. If null, the backend client has one limit for logins and one for other calls.
    /// </summary>
    public int? AnswerTimeout { get; init; }

    /// <summary>Enables the developer panels on F2 to F7. Most of their actions work only if the host has the same setting.</summary>
    public bool DeveloperTools { get; init; }

    /// <summary>
    /// The access token that the test action "Unbind social account" sends. The game's server does not check it. If null, the action is
    /// disabled.
    /// </summary>
    public string? SocialTestToken { get; init; }

    /// <summary>
    /// The web page on which players can download and rate the game if there is no app store. Null if no such page exists.
    /// </summary>
    public Uri? GamePage { get; init; }

    /// <summary>
    /// The web services that return the public address of this computer and the country of an address. If null, the game uses neither.
    /// </summary>
    public (Uri Address, Uri Country)? Lookups { get; init; }

    /// <summary>The mail server for bug reports. If null, players cannot send bug reports.</summary>
    public MailSettings? Mail { get; init; }

    /// <summary>The accounts of the local backend. Null if the game uses a remote backend.</summary>
    public ILocalAccounts? LocalAccounts { get; set; }

    public Credentials GetCredentials() => new(CredentialsID, CredentialsToken);

    /// <summary>
    /// Returns the TLS options, or null if the address of the web API does not start with https. The certificate is checked against the
    /// host name of the web API, because the list of servers contains only IP addresses.
    /// </summary>
    public SslClientAuthenticationOptions? GetTls() =>
        WebAddress.Scheme == Uri.UriSchemeHttps ? new() { TargetHost = WebAddress.IdnHost } : null;
}
