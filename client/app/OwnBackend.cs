using Brassfold.Cinderlot.Lib;
using Brassfold.Common.Model.Settings;
using Cinderlot.Host;
using Cinderlot.Host.Records;
using Tarnel.Logging;
using Tarnel.Logging.Formatters;
using Tarnel.Logging.Handlers;

namespace Cinderlot.App;

/// <summary>
/// The backend of one player, on two free ports of his own machine. It starts in the background and saves him at the end.
/// </summary>
internal sealed class OwnBackend : IDisposable
{
    private readonly Task<LocalBackend> backend;

    /// <param name="dataFolder">Where it keeps the player's records.</param>
    /// <param name="developerTools">Whether it answers the developers' panels.</param>
    public OwnBackend(string dataFolder, bool developerTools)
    {
        var settings = new HostSettings
        {
            Data = dataFolder,
            RpcAddress = "127.0.0.1:0",
            WebAddress = "127.0.0.1:0",
            DeveloperTools = developerTools,
        };
        if (developerTools) settings.LogLevel = LogSeverity.TRACE;
        Logs = new LogManager(settings.LogLevel, new LoggingHandlerConsole(new LoggingFormatterDefault()));
        ClientSettings = new ClientSettings
        {
            Mail = MailSettings.FromEnvironment(),
            DeveloperTools = developerTools,
            GamePage = ReadAddress("GAME_PAGE"),
            Lookups = ReadAddress("IP_LOOKUP") is { } address && ReadAddress("COUNTRY_LOOKUP") is { } country ? (address, country) : null,
            SocialTestToken = Environment.GetEnvironmentVariable("CINDERLOT_TEST_TOKEN"),
        };
        Folder = dataFolder;
        backend = StartAsync(settings);
    }

    /// <summary>Where the player's records are.</summary>
    public string Folder { get; }

    /// <summary>How the game reaches it; the addresses are right once it has started.</summary>
    public ClientSettings ClientSettings { get; }

    public LogManager Logs { get; }

    public Task<LocalBackend> Started => backend;

    /// <summary>The backend, once it has started.</summary>
    public LocalBackend? Running => backend.IsCompletedSuccessfully ? backend.Result : null;

    public void Dispose()
    {
        if (Running is not { } running) return;

        running.StopAsync().GetAwaiter().GetResult();
        if (StorageDiagnosis.Of(running.SaveFailure) == StorageTrouble.Overwritten)
        {
            Notice.Show(Notice.TextOf("save_failed_overwritten"));
        }
        else if (running.SaveFailure is not null)
        {
            // The box stays until he has made room.
            Notice.Show(Notice.TextOf("save_failed_at_close"));
            running.SaveAgainAsync().GetAwaiter().GetResult();
            if (running.SaveFailure is not null) Notice.Show(Notice.TextOf("save_lost_message"));
        }

        running.DisposeAsync().AsTask().GetAwaiter().GetResult();
    }

    private static Uri? ReadAddress(string name) => Environment.GetEnvironmentVariable($"CINDERLOT_{name}") switch
    {
        null or "" => null,
        var text when Uri.TryCreate(text, UriKind.Absolute, out Uri? address) => address,
        var text => throw new InvalidDataException($"CINDERLOT_{name} is no address: {text}"),
    };

    private async Task<LocalBackend> StartAsync(HostSettings settings)
    {
        LocalBackend started =
            await LocalBackend.StartAsync(settings, new ServerSessionFactory(), TimeProvider.System, Logs).ConfigureAwait(false);
        ClientSettings.Port = started.RpcEndPoint.Port;
        ClientSettings.WebAddress = started.WebAddress;
        return started;
    }
}
