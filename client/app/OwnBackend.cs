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
    /// <param name="clientSettings">How the game reaches it; the addresses are right once it has started.</param>
    public OwnBackend(string dataFolder, ClientSettings clientSettings)
    {
        var settings = new HostSettings
        {
            Data = dataFolder,
            RpcAddress = "127.0.0.1:0",
            WebAddress = "127.0.0.1:0",
            DeveloperTools = clientSettings.DeveloperTools,
        };
        if (settings.DeveloperTools) settings.LogLevel = LogSeverity.TRACE;
        Logs = new LogManager(settings.LogLevel, new LoggingHandlerConsole(new LoggingFormatterDefault()));
        ClientSettings = clientSettings;
        Folder = dataFolder;
        backend = StartAsync(settings);
    }

    /// <summary>Where the player's records are.</summary>
    public string Folder { get; }

    public ClientSettings ClientSettings { get; }

    public LogManager Logs { get; }

    public Task<LocalBackend> Started => backend;

    /// <summary>The backend, once it has started.</summary>
    public LocalBackend? Running => backend.IsCompletedSuccessfully ? backend.Result : null;

    public void Dispose()
    {
        if (Running is not { } running) return;

        running.StopAsync().GetAwaiter().GetResult();
        if (StorageDiagnosis.Of(running.SaveFailure) == StorageProblem.Overwritten)
        {
            Notice.Show(Notice.TextOf("save_failed_overwritten"));
        }
        else if (running.SaveFailure is not null)
        {
            // The box stays until he has made room.
            Notice.Show(Notice.TextOf("save_failed_at_close"));
            running.RetrySavesAsync().GetAwaiter().GetResult();
            if (running.SaveFailure is not null) Notice.Show(Notice.TextOf("save_lost_message"));
        }

        running.DisposeAsync().AsTask().GetAwaiter().GetResult();
    }

    private async Task<LocalBackend> StartAsync(HostSettings settings)
    {
        LocalBackend started =
            await LocalBackend.StartAsync(settings, new ServerSessionFactory(), TimeProvider.System, Logs).ConfigureAwait(false);
        ClientSettings.Port = started.RpcEndPoint.Port;
        ClientSettings.WebAddress = started.WebAddress;
        return started;
    }
}
