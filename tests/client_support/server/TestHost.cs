using System.Collections.Concurrent;
using System.Net;
using Cinderlot.Host;
using Tarnel.Logging;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>The real local backend inside the test's process, and the clients that play on it.</summary>
public sealed class TestHost : IDisposable, ILoggingHandler
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("cinderlot-play-");
    private readonly List<TestClient> clients = [];

    /// <param name="world">The tables; the quiet world unless given.</param>
    /// <param name="configure">Changes the host's settings before it starts.</param>
    public TestHost(IStuff? world = null, Action<HostSettings>? configure = null)
    {
        Stuff = world ?? TestWorld.Quiet;
        Rules = new SeedingRules(Stuff);
        Clock.AdvanceIntoNextSeason(Stuff);
        Settings = new HostSettings { Data = NewFolder(), RpcAddress = "127.0.0.1:0", WebAddress = "127.0.0.1:0" };

        // Downloads are told to take the way through the proxy too.
        Web = new StreamProxy(() => new IPEndPoint(IPAddress.Loopback, Backend!.WebAddress.Port));
        Settings.PublicWebAddress = WebAddress.ToString();
        configure?.Invoke(Settings);
        LogSeverity level = Settings.LogLevel == LogSeverity.TRACE ? LogSeverity.TRACE : LogSeverity.ERROR;
        Backend = LocalBackend.StartAsync(Settings, Rules, Clock, new LogManager(level, this)).GetAwaiter().GetResult();
    }

    /// <summary>The one clock of the host and of all its clients. It runs, and can be put forward.</summary>
    public MovableClock Clock { get; } = new();

    public IStuff Stuff { get; }

    /// <summary>Whether its clients load their scenes, or run without any view.</summary>
    public bool WithScreens { get; init; }

    /// <summary>Another number makes the rules roll otherwise.</summary>
    public int Dice
    {
        init => Rules.Dice = value;
    }

    /// <summary>Maintenance and versions can be changed while the host runs.</summary>
    public HostSettings Settings { get; }

    public LocalBackend Backend { get; }

    /// <summary>Stands between all clients and the web API.</summary>
    public StreamProxy Web { get; }

    /// <summary>What the host has logged besides errors, if it was told to trace.</summary>
    public ConcurrentQueue<string> Trace { get; } = [];

    /// <summary>How many sessions have been started.</summary>
    public int Logins => Rules.Logins;

    internal ErrorLog Errors { get; } = new();

    internal SeedingRules Rules { get; }

    internal Uri WebAddress => new($"http://127.0.0.1:{Web.Port}");

    internal IEnumerable<TestClient> Clients => clients;

    /// <summary>A device on which the game has not been started yet.</summary>
    public TestClient AddClient(params Installer[] installers)
    {
        clients.Add(new TestClient(this, installers));
        return clients[^1];
    }

    /// <summary>Lets the errors that hold this text pass, on the host and on every client.</summary>
    public void ExpectError(string text) => Errors.Expect(text);

    /// <summary>Fails if anybody has logged an error that was not expected.</summary>
    public void CheckLog() => Errors.Check();

    public void Dispose()
    {
        foreach (TestClient client in clients) client.Unplug();
        Backend.DisposeAsync().AsTask().GetAwaiter().GetResult();
        Web.Dispose();
        try
        {
            folder.Delete(recursive: true);
        }
        catch (IOException)
        {
            // A client that quit early may still be writing its cache.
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
