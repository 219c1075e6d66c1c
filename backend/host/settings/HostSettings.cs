using System.Net;
using Tarnel.Logging;
using Zelkor.Proto.Data;

namespace Cinderlot.Host;

/// <summary>The settings of a host. With the default values, the host serves only players on the same computer.</summary>
public sealed class HostSettings
{
    /// <summary>The folder of the player records. It is created if it does not exist.</summary>
    public string Data { get; set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "Cinderlot",
        "backend");

    /// <summary>The folder with the game's tables, texts, locations and quests.</summary>
    public string GameFiles { get; set; } = Path.Combine(AppContext.BaseDirectory, "GameData");

    /// <summary>The version number that clients receive for every game file.</summary>
    public Version GameFilesVersion { get; set; } = new(1, 0, 0);

    /// <summary>The library with the session factory. The path is relative to the program.</summary>
    public string Rules { get; set; } = "Cinderlot.Rules.dll";

    /// <summary>The address of the RPC service. Port 0 selects a free port.</summary>
    public string RpcAddress { get; set; } = "127.0.0.1:8000";

    /// <summary>The address of the web API. Port 0 selects a free port.</summary>
    public string WebAddress { get; set; } = "127.0.0.1:8001";

    /// <summary>
    /// The public IPv4 address of the host, which the web API sends to clients. Without it, clients on other computers look up the
    /// address of the web API's domain name.
    /// </summary>
    public string? PublicIp { get; set; }

    /// <summary>
    /// The public address of the web API, such as https://play.example.com:8001. All web addresses that clients receive begin with it. By
    /// default, it consists of the public IP address and the port of the web API.
    /// </summary>
    public string? PublicWebAddress { get; set; }

    public long ProjectId { get; set; } = 1;

    public string ProjectToken { get; set; } = "";

    /// <summary>A file with the project token. Unlike an argument, the token in a file does not appear in the process list.</summary>
    public string? ProjectTokenFile { get; set; }

    /// <summary>A PEM file with the certificate. If it is set, the web API and the RPC service accept only TLS.</summary>
    public string? Certificate { get; set; }

    /// <summary>A PEM file with the certificate's private key, if the certificate file does not contain it.</summary>
    public string? CertificateKey { get; set; }

    /// <summary>The client versions that can connect, separated by commas. If it is empty, all versions can connect.</summary>
    public string ClientVersions { get; set; } = "";

    /// <summary>
    /// Older client versions that can still connect. The player is not asked to update. Only the client's game.log mentions the newer
    /// version.
    /// </summary>
    public string ObsoleteClientVersions { get; set; } = "";

    /// <summary>
    /// The sign-in services that the host simulates, separated by commas, such as "GooglePlay,Facebook". By default, it simulates all.
    /// </summary>
    public string? LocalSignIn { get; set; }

    public bool UniqueNicknames { get; set; }

    public DateTimeOffset? MaintenanceSince { get; set; }

    public DateTimeOffset? MaintenanceUntil { get; set; }

    /// <summary>
    /// Whether errors sent to clients contain a stack trace. By default, only a host on a loopback address sends stack traces.
    /// </summary>
    public bool? StackTraces { get; set; }

    public LogSeverity LogLevel { get; set; } = LogSeverity.WARNING;

    /// <summary>The maximum size of warnings and errors per minute in the host's log, in KB. Further ones are only counted.</summary>
    public int LogSize { get; set; } = 1024;

    /// <summary>The maximum number of connections per port. The file handles of the process can limit it further.</summary>
    public int Connections { get; set; } = 10_000;

    /// <summary>
    /// The maximum number of connections per port from one IP address. The limit is high, because a hundred players may share an address.
    /// </summary>
    public int ConnectionsPerAddress { get; set; } = 256;

    /// <summary>The maximum number of new players per hour from one IP address. It does not limit the logins of existing players.</summary>
    public int RegistrationsPerHour { get; set; } = 300;

    /// <summary>
    /// The maximum size of a call in bytes. This limits both the uncompressed message and the memory of the objects created from it.
    /// </summary>
    public int CallSize { get; set; } = 512 * 1024;

    /// <summary>The maximum number of analytics events per minute from one player. One IP address can send ten times as many.</summary>
    public int AnalyticsPerMinute { get; set; } = 2000;

    /// <summary>The maximum size of all stored analytics events in MB. The oldest are deleted first.</summary>
    public int AnalyticsSize { get; set; } = 256;

    /// <summary>Whether the host stops when standard input ends, so that it does not outlive the program that started it.</summary>
    public bool UntilInputEnds { get; set; }

    /// <summary>Whether a line such as "+03:00:00" on standard input moves the clock forward.</summary>
    public bool TestClock { get; set; }

    /// <summary>Whether players can give themselves items, change their quests and trigger errors.</summary>
    public bool DeveloperTools { get; set; }

    internal IPEndPoint RpcEndPoint => IPEndPoint.Parse(RpcAddress);

    internal IPEndPoint WebEndPoint => IPEndPoint.Parse(WebAddress);

    internal bool IsLoopback => IPAddress.IsLoopback(RpcEndPoint.Address) && IPAddress.IsLoopback(WebEndPoint.Address);

    /// <summary>
    /// The IP address of the host, which the web API sends to clients. It is empty if the host serves other computers and has no public IP
    /// address. Clients then look up the web API's domain name, which older versions of the game cannot do.
    /// </summary>
    internal string ClientIp => PublicIp ?? (IsLoopback ? "127.0.0.1" : "");

    internal IEnumerable<PlayerServiceType> LocalSignInServices => LocalSignIn is null
        ? Enum.GetValues<PlayerServiceType>()
        : Split(LocalSignIn).Select(name => Enum.TryParse($"ServiceType{name}", ignoreCase: true, out PlayerServiceType service)
            ? service
            : throw new HostStartException($"There is no sign-in service \"{name}\". Check --local-sign-in"));

    internal static string[] Split(string list) => list.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    internal bool IsInMaintenance(DateTimeOffset now) => now <= MaintenanceUntil && !(now < MaintenanceSince);

    internal string ReadProjectToken() => ProjectTokenFile is null ? ProjectToken : File.ReadAllText(ProjectTokenFile).Trim();

    /// <summary>Throws an exception if settings are invalid or unsafe. Its message lists all errors that were found.</summary>
    internal void Check()
    {
        if (FindErrors().ToArray() is [_, ..] errors) throw new HostStartException(string.Join(Environment.NewLine, errors));
    }

    private IEnumerable<string> FindErrors()
    {
        // A script may contain --data "$DATA" although this variable is not set.
        if (Data == "" || Certificate == "" || CertificateKey == "" || ProjectTokenFile == "")
        {
            yield return "--data, --certificate, --certificate-key and --project-token-file must not be empty. "
                + "Enter a path or omit the option";
            yield break;
        }

        if (!IsEndPoint(RpcAddress) || !IsEndPoint(WebAddress))
        {
            yield return $"--rpc-address \"{RpcAddress}\" and --web-address \"{WebAddress}\" must look like 127.0.0.1:8000";
            yield break;
        }

        if (PublicIp is not null && (!IPAddress.TryParse(PublicIp, out _) || PublicIp.Split('.').Length != 4))
            yield return "--public-ip must be an IPv4 address";
        if (PublicWebAddress is not null && !IsWebAddress(PublicWebAddress))
            yield return "--public-web-address must look like https://play.example.com:8001";
        if (!Directory.Exists(GameFiles)) yield return $"There are no game files in {GameFiles}. Check --game-files";
        if (!Split($"{ClientVersions},{ObsoleteClientVersions}").All(IsClientVersion))
            yield return "--client-versions and --obsolete-client-versions must look like 1.0.0,1.1.0";

        // An operator may expect that -1 means no limit. With a negative --analytics-size, the host would delete events forever.
        (string Name, int Value)[] limits =
        [
            ("--connections", Connections), ("--connections-per-address", ConnectionsPerAddress),
            ("--registrations-per-hour", RegistrationsPerHour), ("--call-size", CallSize),
            ("--analytics-per-minute", AnalyticsPerMinute), ("--analytics-size", AnalyticsSize), ("--log-size", LogSize),
        ];
        foreach ((string name, int value) in limits)
            if (value < 0) yield return $"{name} must not be negative";
        if (IsLoopback) yield break;

        if (ReadProjectToken() == "")
        {
            yield return ProjectTokenFile is null
                ? "A host that serves other machines needs a --project-token"
                : $"{ProjectTokenFile} contains no token";
        }

        if (Certificate is null) yield return "A host that serves other machines needs a --certificate";
        if (IPAddress.TryParse(PublicIp, out IPAddress? ip) && (IPAddress.IsLoopback(ip) || ip.Equals(IPAddress.Any)))
            yield return "A host that serves other machines needs a --public-ip that they can reach, or none";
        if (PublicIp is null && PublicWebAddress is null) yield return "A host that serves other machines needs a --public-web-address";
        if (TestClock) yield return "--test-clock works on loopback only";
        if (DeveloperTools) yield return "--developer-tools works on loopback only";
    }

    // Whether the text is an IP address with a port. Without a port, the host would silently select a free one.
    private static bool IsEndPoint(string address) =>
        IPEndPoint.TryParse(address, out IPEndPoint? endPoint) && (endPoint.Port > 0 || address.EndsWith(":0", StringComparison.Ordinal));

    // Whether the text is a version with three numbers. The game sends three numbers, and 1.23 would not match 1.23.0.
    private static bool IsClientVersion(string text) =>
        Version.TryParse(text, out Version? version) && version is { Build: >= 0, Revision: < 0 };

    private bool IsWebAddress(string address) => Uri.TryCreate(address, UriKind.Absolute, out Uri? uri)
        && (uri.Scheme == Uri.UriSchemeHttps || (uri.Scheme == Uri.UriSchemeHttp && Certificate is null));
}
