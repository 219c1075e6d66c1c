using Brassfold.Cinderlot.Lib;
using Brassfold.Common.Model.Settings;
using Cinderlot.Host;
using Cinderlot.Host.Records;
using Tarnel.Logging;
using Tarnel.Logging.Formatters;
using Tarnel.Logging.Handlers;

namespace Cinderlot.App;

/// <summary>
/// Runs the backend of a single player on two free local ports. It starts in the background, and saves the player when it is disposed.
/// </summary>
internal sealed class OwnBackend : IDisposable
{
    private readonly Task<LocalBackend> backend;

    /// <param name="dataFolder">The folder of the player's records.</param>
    /// <param name="clientSettings">
    /// The connection settings of the game. When the backend has started, its port and its web address are stored here.
    /// </param>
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

    /// <summary>The folder of the player's records.</summary>
    public string Folder { get; }

    public ClientSettings ClientSettings { get; }

    public LogManager Logs { get; }

    public Task<LocalBackend> Started => backend;

    /// <summary>The running backend, or null if it has not started.</summary>
    public LocalBackend? Running => backend.IsCompletedSuccessfully ? backend.Result : null;

    /// <summary>Whether the player was asked to free up disk space when the backend could not save while it was being disposed.</summary>
    public bool HasAskedForSpace { get; private set; }

    public void Dispose()
    {
        // If the game could not start, the backend may still be loading. Without this wait, it would keep the player's files open while the
        // error message is shown, and a second start would fail.
        ((Task)backend).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing).GetAwaiter().GetResult();
        if (Running is not { } running) return;

        running.StopAsync().GetAwaiter().GetResult();
        if (StorageDiagnosis.Of(running.SaveFailure) == StorageProblem.Overwritten)
        {
            Notice.Show(Notice.TextOf("save_failed_overwritten"));
        }
        else if (running.SaveFailure is not null)
        {
            // Ask the player to free up disk space, and try again when he closes the message box.
            HasAskedForSpace = true;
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
