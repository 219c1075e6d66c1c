using System.Net;
using Tarnel.Logging;
using Zelkor.Proto.Data;

namespace Cinderlot.Host;

/// <summary>All that can be set on a host; as they stand, the values serve one player on his own machine.</summary>
public sealed class HostSettings
{
    /// <summary>The folder of the players' records; it is created when missing.</summary>
    public string Data { get; set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "Cinderlot",
        "backend");

    /// <summary>The folder of the tables, locations and texts.</summary>
    public string GameFiles { get; set; } = Path.Combine(AppContext.BaseDirectory, "GameData");

    /// <summary>The version that clients are told for every game file.</summary>
    public Version GameFilesVersion { get; set; } = new(1, 0, 0);

    /// <summary>The library that holds the session factory, relative to the program.</summary>
    public string Rules { get; set; } = "Cinderlot.Rules.dll";

    /// <summary>Where the RPC service listens; port 0 takes a free one.</summary>
    public string RpcAddress { get; set; } = "127.0.0.1:8000";

    /// <summary>Where the web API listens; port 0 takes a free one.</summary>
    public string WebAddress { get; set; } = "127.0.0.1:8001";

    /// <summary>The IPv4 address that the endpoint list names. Without one, games look up that of the web API's name.</summary>
    public string? PublicIp { get; set; }

    /// <summary>What file addresses begin with; by default the public address with the web API's port.</summary>
    public string? PublicWebAddress { get; set; }

    public long ProjectId { get; set; } = 1;

    public string ProjectToken { get; set; } = "";

    /// <summary>A file that holds the project token, which then shows in no list of processes.</summary>
    public string? ProjectTokenFile { get; set; }

    /// <summary>A PEM file with the certificate; with one, both the web API and the RPC service speak only TLS.</summary>
    public string? Certificate { get; set; }

    /// <summary>A PEM file with the certificate's private key, if that is not in the same file.</summary>
    public string? CertificateKey { get; set; }

    /// <summary>The client versions that may play, with commas between them; when empty, all may.</summary>
    public string ClientVersions { get; set; } = "";

    /// <summary>The client versions that may still play, though there is a newer one. Only their game.log tells of it.</summary>
    public string ObsoleteClientVersions { get; set; } = "";

    /// <summary>The sign-in services that the local stand-in answers for; by default all.</summary>
    public string? LocalSignIn { get; set; }

    public bool UniqueNicknames { get; set; }

    public DateTimeOffset? MaintenanceSince { get; set; }

    public DateTimeOffset? MaintenanceUntil { get; set; }

    /// <summary>Whether errors carry their stack trace to the client; by default only on loopback.</summary>
    public bool? StackTraces { get; set; }

    public LogSeverity LogLevel { get; set; } = LogSeverity.WARNING;

    /// <summary>The warnings and errors that the host's program writes in a minute, in kilobytes; the others are counted.</summary>
    public int LogSize { get; set; } = 1024;

    /// <summary>The connections that each port takes, if the process has handles for so many.</summary>
    public int Connections { get; set; } = 10_000;

    /// <summary>The connections that each port takes from one address, which a hundred players may share.</summary>
    public int ConnectionsPerAddress { get; set; } = 256;

    /// <summary>The new players that register from one address in an hour; those who are known already always get in.</summary>
    public int RegistrationsPerHour { get; set; } = 300;

    /// <summary>What one call may weigh in bytes, both unpacked and once it is built.</summary>
    public int CallSize { get; set; } = 512 * 1024;

    /// <summary>The analytics events that are taken from a player in a minute; from one address, ten times as many.</summary>
    public int AnalyticsPerMinute { get; set; } = 2000;

    /// <summary>The megabytes of analytics events that are kept. The oldest go first.</summary>
    public int AnalyticsSize { get; set; } = 256;

    /// <summary>Shuts down when standard input ends, so that a host does not outlive the game that started it.</summary>
    public bool UntilInputEnds { get; set; }

    /// <summary>Lets a line such as "+03:00:00" on standard input move the clock forward.</summary>
    public bool TestClock { get; set; }

    /// <summary>Lets every player give himself things, move his quests and provoke failures.</summary>
    public bool DeveloperTools { get; set; }

    internal IPEndPoint RpcEndPoint => IPEndPoint.Parse(RpcAddress);

    internal IPEndPoint WebEndPoint => IPEndPoint.Parse(WebAddress);

    internal bool IsLoopback => IPAddress.IsLoopback(RpcEndPoint.Address) && IPAddress.IsLoopback(WebEndPoint.Address);

    /// <summary>What the endpoint list names. Beyond loopback it may be empty, which older games cannot read.</summary>
    internal string NamedIp => PublicIp ?? (IsLoopback ? "127.0.0.1" : "");

    internal IEnumerable<PlayerServiceType> LocalSignInServices => LocalSignIn is null
        ? Enum.GetValues<PlayerServiceType>()
        : Split(LocalSignIn).Select(name => Enum.TryParse($"ServiceType{name}", ignoreCase: true, out PlayerServiceType service)
            ? service
            : throw new HostStartException($"--local-sign-in knows no service \"{name}\""));

    internal static string[] Split(string list) => list.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    internal bool IsInMaintenance(DateTimeOffset now) => now <= MaintenanceUntil && !(now < MaintenanceSince);

    internal string ReadProjectToken() => ProjectTokenFile is null ? ProjectToken : File.ReadAllText(ProjectTokenFile).Trim();

    /// <summary>Refuses, with all reasons at once, what would be unsafe or useless to run.</summary>
    internal void Check()
    {
        if (FindFaults().ToArray() is [_, ..] faults) throw new HostStartException(string.Join(Environment.NewLine, faults));
    }

    private IEnumerable<string> FindFaults()
    {
        if (!IsEndPoint(RpcAddress) || !IsEndPoint(WebAddress))
        {
            yield return $"--rpc-address \"{RpcAddress}\" and --web-address \"{WebAddress}\" must read like 127.0.0.1:8000";
            yield break;
        }

        if (PublicIp is not null && (!IPAddress.TryParse(PublicIp, out _) || PublicIp.Split('.').Length != 4))
            yield return "--public-ip must be an IPv4 address";
        if (PublicWebAddress is not null && !IsWebAddress(PublicWebAddress))
            yield return "--public-web-address must read like https://play.example.com:8001";
        if (!Directory.Exists(GameFiles)) yield return $"There are no game files in {GameFiles}";
        if (!Split($"{ClientVersions},{ObsoleteClientVersions}").All(IsClientVersion))
            yield return "--client-versions and --obsolete-client-versions must read like 1.0.0,1.1.0";
        if (IsLoopback) yield break;

        if (ReadProjectToken() == "") yield return "A host that serves other machines needs a --project-token";
        if (Certificate is null) yield return "A host that serves other machines needs a --certificate";
        if (IPAddress.TryParse(PublicIp, out IPAddress? told) && (IPAddress.IsLoopback(told) || told.Equals(IPAddress.Any)))
            yield return "A host that serves other machines needs the --public-ip at which they find it, or none";
        if (PublicIp is null && PublicWebAddress is null) yield return "A host that serves other machines needs a --public-web-address";
        if (TestClock) yield return "--test-clock works on loopback only";
        if (DeveloperTools) yield return "--developer-tools works on loopback only";
    }

    // One without a port would silently get a free one.
    private static bool IsEndPoint(string address) =>
        IPEndPoint.TryParse(address, out IPEndPoint? endPoint) && (endPoint.Port > 0 || address.EndsWith(":0", StringComparison.Ordinal));

    // Games name three numbers, and 1.23 would keep out 1.23.0.
    private static bool IsClientVersion(string text) =>
        Version.TryParse(text, out Version? version) && version is { Build: >= 0, Revision: < 0 };

    private bool IsWebAddress(string address) => Uri.TryCreate(address, UriKind.Absolute, out Uri? uri)
        && (uri.Scheme == Uri.UriSchemeHttps || (uri.Scheme == Uri.UriSchemeHttp && Certificate is null));
}
