using System.Collections.Concurrent;
using System.Net;
using Cinderlot.Host;
using Tarnel.Logging;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Runs the real backend in the test's process, together with the clients that play on it.</summary>
public sealed class TestHost : IDisposable, ILoggingHandler
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("cinderlot-play-");
    private readonly List<TestClient> clients = [];

    /// <param name="world">The game tables. By default, these are the tables without a story.</param>
    /// <param name="configure">Changes the host's settings before it starts.</param>
    public TestHost(IStuff? world = null, Action<HostSettings>? configure = null)
    {
        Stuff = world ?? TestWorld.WithoutStory;
        Rules = new SeedingRules(Stuff);
        Clock.AdvanceIntoNextSeason(Stuff);
        Settings = new HostSettings { Data = NewFolder(), RpcAddress = "127.0.0.1:0", WebAddress = "127.0.0.1:0" };

        // The web API has its own proxy, so that tests can also interrupt downloads.
        Web = new StreamProxy(() => new IPEndPoint(IPAddress.Loopback, Backend!.WebAddress.Port));
        Settings.PublicWebAddress = WebAddress.ToString();
        configure?.Invoke(Settings);
        LogSeverity level = Settings.LogLevel == LogSeverity.TRACE ? LogSeverity.TRACE : LogSeverity.ERROR;
        Backend = LocalBackend.StartAsync(Settings, Rules, Clock, new LogManager(level, this)).GetAwaiter().GetResult();
    }

    /// <summary>The clock of the host and all its clients. It runs, and tests can move it forward.</summary>
    public MovableClock Clock { get; } = new();

    public IStuff Stuff { get; }

    /// <summary>Whether the clients load their scenes. Otherwise, they run without any view.</summary>
    public bool WithScreens { get; init; }

    /// <summary>The seed for the random numbers of the server's rules.</summary>
    public int RandomSeed
    {
        init => Rules.RandomSeed = value;
    }

    /// <summary>The host's settings. Maintenance can be changed while the host is running.</summary>
    public HostSettings Settings { get; }

    public LocalBackend Backend { get; }

    /// <summary>The proxy between all clients and the web API.</summary>
    public StreamProxy Web { get; }

    /// <summary>The host's log without errors. It is empty unless the host logs at the level TRACE.</summary>
    public ConcurrentQueue<string> Trace { get; } = [];

    /// <summary>The number of sessions that have been started.</summary>
    public int Logins => Rules.Logins;

    internal ErrorLog Errors { get; } = new();

    internal SeedingRules Rules { get; }

    internal Uri WebAddress => new($"http://127.0.0.1:{Web.Port}");

    internal IEnumerable<TestClient> Clients => clients;

    /// <summary>Adds a device on which the game has not been started yet.</summary>
    public TestClient AddClient(params Installer[] installers)
    {
        clients.Add(new TestClient(this, installers));
        return clients[^1];
    }

    /// <summary>Ignores errors that contain this text, on the host and on every client.</summary>
    public void ExpectError(string text) => Errors.Expect(text);

    /// <summary>Fails if the host or a client has logged an unexpected error.</summary>
    public void CheckLog() => Errors.Check();

    public void Dispose()
    {
        foreach (TestClient client in clients) client.Stop();
        Backend.DisposeAsync().AsTask().GetAwaiter().GetResult();
        Web.Dispose();
        try
        {
            folder.Delete(recursive: true);
        }
        catch (IOException)
        {
            // Ignored, because the folder cannot be deleted while a client that was quit early is still writing to its cache.
        }

        CheckLog();
    }

    void ILoggingHandler.Write(LogSeverity severity, object message, LoggingMeta meta, ILogger logger)
    {
        if (severity >= LogSeverity.ERROR) Errors.Report($"host: {message}");
        else Trace.Enqueue($"{message}");
    }

    internal string NewFolder() => folder.CreateSubdirectory(Guid.NewGuid().ToString("N")).FullName;
}
