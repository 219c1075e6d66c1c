using System.Net;
using Brassfold.Cinderlot.Tests.Play;
using Cinderlot.Host;
using Microsoft.Data.Sqlite;
using Tarnel.Util.Polling;
using Zelkor.ZelkorLib.Backend;
using Zelkor.ZelkorLib.Data.Storage;

namespace Cinderlot.Crowd;

/// <summary>The host's own program with the real rules and world, in a process of its own whose log is watched.</summary>
/// <param name="report">Told of all that the host logs as a fault.</param>
/// <param name="witness">Told of its players' states, if it is to be killed.</param>
internal sealed class Backend(Report report, Witness? witness = null) : IAsyncDisposable
{
    // A refusal is judged by the player who gets it, and a forged turn is logged beside its refusal.
    private static readonly string[] JudgedElsewhere = ["local method execution exception", "Battle error data"];

    private readonly HostFolder folder = new();
    private readonly MovableClock clock = new();
    private readonly SemaphoreSlim clockMoved = new(0);
    private readonly Poller poller = new();
    private HostProcess host = null!;
    private int connections;
    private long logged;
    private Task watching = Task.CompletedTask;

    public IPEndPoint Address { get; private set; } = null!;
    public IPEndPoint WebAddress => new(Address.Address, host.WebAddress.Port);

    /// <summary>From how many addresses the players connect; from more than one not on a Mac.</summary>
    public int Addresses { get; init; } = 1;

    /// <summary>With one, everybody speaks TLS.</summary>
    public HostCertificate? Certificate { get; init; }

    /// <summary>While attackers are about, an error may be theirs.</summary>
    public bool IsBesieged { get; set; }

    /// <summary>Nobody answers until it is started again.</summary>
    public bool IsKilled { get; private set; }

    /// <summary>What the host's clock shows, or a moment before.</summary>
    public DateTime Now => clock.GetUtcNow().UtcDateTime;

    /// <param name="limits">What the host has of the machine.</param>
    /// <param name="settings">More than what every crowd needs.</param>
    public async Task StartAsync(HostLimits? limits = null, params string[] settings)
    {
        var real = new HostSettings();
        if (Certificate is not null) settings = [.. settings, "--certificate", Certificate.WriteTo(folder)];
        string rules = witness is null ? real.Rules : typeof(WitnessRules).Assembly.Location;
        host = new HostProcess(
            folder, limits, ["--rules", rules, "--game-files", real.GameFiles, "--test-clock", .. settings]);
        Address = await host.ReadyAsync();
        watching = WatchAsync();
        if (IsKilled)
        {
            while (clockMoved.Wait(0)) { } // nobody waits for the dead one's clock
            IsKilled = false;
        }
        else
        {
            poller.StartPolling();
            clock.AdvanceIntoNextSeason(await StuffCatalogue.LoadAsync(MemoryStorage.Load(real.GameFiles)));
        }

        // The host's clock begins with the system's.
        await MoveClockAsync(clock.GetUtcNow() - TimeProvider.System.GetUtcNow());
    }

    /// <summary>Leaves the folder as a crash would.</summary>
    /// <returns>The record of each player who was ever saved.</returns>
    public async Task<Dictionary<long, byte[]>> KillAsync()
    {
        IsKilled = true;
        host.Process.Kill();
        await watching;
        host.Dispose();
        clockMoved.Release();

        string file = Path.Combine(folder.Data, "records.db");
        using var records = new SqliteConnection($"Data Source={file};Mode=ReadOnly;Pooling=false");
        records.Open();
        using var query = new SqliteCommand("SELECT player_id, data FROM player WHERE data IS NOT NULL", records);
        using SqliteDataReader row = query.ExecuteReader();
        Dictionary<long, byte[]> found = [];
        while (row.Read()) found[row.GetInt64(0)] = row.GetFieldValue<byte[]>(1);
        return found;
    }

    public Task<HostClient> ConnectAsync()
    {
        int address = Interlocked.Increment(ref connections) % Addresses + 1;
        BackendConfigurationClient configuration = HostClient.ConfigureFrom(new IPAddress([127, 0, 0, (byte)address]));
        configuration.SessionFactory = new Line.Factory();
        configuration.SharedPoller = poller;
        configuration.Tls = Certificate?.Trust;
        return HostClient.ConnectAsync(Address, configuration);
    }

    /// <param name="handler">For whoever has a line of his own.</param>
    public HttpClient OpenWeb(SocketsHttpHandler? handler = null)
    {
        handler ??= new SocketsHttpHandler();
        if (Certificate is not null) handler.SslOptions = Certificate.Trust;
        return new HttpClient(handler) { BaseAddress = new Uri($"{host.WebAddress.Scheme}://localhost:{host.WebAddress.Port}") };
    }

    public async Task AdvanceAsync(TimeSpan step)
    {
        await MoveClockAsync(step);
        clock.Advance(step);
    }

    public string DescribeCosts(TimeSpan length) =>
        $"In {length.TotalSeconds:0} s the host used {host.Process.TotalProcessorTime / length:0.00} cores and at most "
        + $"{host.Process.PeakWorkingSet64 >> 20} MiB, the players {Environment.CpuUsage.TotalTime / length:0.00} cores. "
        + $"It keeps {new DirectoryInfo(folder.Data).EnumerateFiles().Sum(file => file.Length) >> 20} MiB "
        + $"and has logged {logged >> 10} KiB.";

    public async ValueTask DisposeAsync()
    {
        host.Process.StandardInput.Close();
        await watching;
        if (await host.ExitCodeAsync() != 0) report.Fault($"The host failed: {await host.Process.StandardError.ReadToEndAsync()}");
        poller.StopPolling(wait: false);
        host.Dispose();
        folder.Dispose();
    }

    private async Task MoveClockAsync(TimeSpan step)
    {
        await host.Process.StandardInput.WriteLineAsync($"+{step:c}");
        if (!await clockMoved.WaitAsync(TimeSpan.FromMinutes(1))) throw new TimeoutException("The host does not move its clock");
    }

    private async Task WatchAsync()
    {
        while (await host.Process.StandardOutput.ReadLineAsync() is { } line)
        {
            if (witness?.Hear(line) == true) continue;

            logged += line.Length;
            if (line.StartsWith("clock ", StringComparison.Ordinal)) clockMoved.Release();
            else if (line.Contains("CRITICAL") || (line.Contains("ERROR") && !IsBesieged && !JudgedElsewhere.Any(line.Contains)))
                report.Fault(line);
        }
    }
}
