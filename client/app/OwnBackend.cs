using System.Net;
using System.Net.Sockets;
using Brassfold.Cinderlot.Lib;
using Brassfold.Common.Model.Settings;
using Cinderlot.Host;
using Tarnel.Logging;
using Tarnel.Logging.Formatters;
using Tarnel.Logging.Handlers;

namespace Cinderlot.App;

/// <summary>
/// The backend of one player, on two free ports of his own machine. It starts in the background and saves him at the end.
/// </summary>
internal sealed class OwnBackend : IDisposable
{
    private readonly Task<ClientSettings> clientSettings;
    private readonly Task<LocalBackend> backend;

    /// <param name="dataFolder">Where it keeps the player's record.</param>
    /// <param name="developerTools">Whether it answers the developers' panels.</param>
    public OwnBackend(string dataFolder, bool developerTools)
    {
        var settings = new HostSettings { Data = dataFolder, DeveloperTools = developerTools };
        Logs = new LogManager(settings.LogLevel, new LoggingHandlerConsole(new LoggingFormatterDefault()));
        clientSettings = Task.Run(() => ChooseAddresses(settings));
        backend = StartAsync(settings);
    }

    /// <summary>How the game reaches it, known before it listens.</summary>
    public ClientSettings ClientSettings => clientSettings.GetAwaiter().GetResult();

    public LogManager Logs { get; }

    public Task<LocalBackend> Started => backend;

    public Exception? SaveFailure => backend.IsCompletedSuccessfully ? backend.Result.SaveFailure : null;

    public void Dispose()
    {
        if (!backend.IsCompletedSuccessfully) return;

        backend.Result.DisposeAsync().AsTask().GetAwaiter().GetResult();
        if (SaveFailure is not null) Notice.Show(Notice.TextOf("save_failed_message"));
    }

    private async Task<LocalBackend> StartAsync(HostSettings settings)
    {
        await clientSettings.ConfigureAwait(false);
        return await LocalBackend.StartAsync(settings, new ServerSessionFactory(), TimeProvider.System, Logs).ConfigureAwait(false);
    }

    private static ClientSettings ChooseAddresses(HostSettings settings)
    {
        if (FindFreePorts() is not [int rpcPort, int webPort]) throw new IOException("The game's backend finds no free ports");

        (settings.RpcAddress, settings.WebAddress) = ($"127.0.0.1:{rpcPort}", $"127.0.0.1:{webPort}");
        return new ClientSettings
        {
            Port = rpcPort,
            WebAddress = new Uri($"http://{settings.WebAddress}"),
            Mail = MailSettings.FromEnvironment(),
            DeveloperTools = settings.DeveloperTools,
            SocialTestToken = Environment.GetEnvironmentVariable("CINDERLOT_TEST_TOKEN"),
        };
    }

    /// <summary>
    /// The game must know the ports a second before the backend takes them. So they lie below those that a system hands out unasked.
    /// </summary>
    private static int[] FindFreePorts() => [.. Enumerable.Range(20_000, 12_000).Shuffle().Where(IsFree).Take(2)];

    private static bool IsFree(int port)
    {
        try
        {
            using var probe = new TcpListener(IPAddress.Loopback, port);
            probe.Start();
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }
}
