using System.Net;
using Brassfold.Cinderlot.Tests.Play;
using Cinderlot.Host;
using Microsoft.Data.Sqlite;
using Tarnel.Util.Polling;
using Zelkor.ZelkorLib.Backend;
using Zelkor.ZelkorLib.Data.Storage;

namespace Cinderlot.Crowd;

/// <summary>Runs the real host with the real rules and game content as a separate process, and checks its log for errors.</summary>
/// <param name="report">Receives the unexpected errors in the host's log.</param>
/// <param name="saveChecker">Reads each state in which a player could be saved, and each save. Needed if the test kills the host.</param>
internal sealed class Backend(Report report, SaveChecker? saveChecker = null) : IAsyncDisposable
{
    // The host logs these errors when it rejects a call. The simulated player who sent the call reports it if the rejection is unexpected.
    private static readonly string[] CheckedByPlayer = ["local method execution exception", "Battle error data"];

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

    /// <summary>The number of IP addresses from which the players connect. On macOS, it must be 1.</summary>
    public int Addresses { get; init; } = 1;

    /// <summary>If this is set, all connections use TLS.</summary>
    public HostCertificate? Certificate { get; init; }

    /// <summary>
    /// Whether an attack has begun. From then on, only critical errors in the log are reported, because the attackers may have caused the
    /// others.
    /// </summary>
    public bool IsUnderAttack { get; set; }

    /// <summary>Whether the host has been killed and not started again yet.</summary>
    public bool IsKilled { get; private set; }

    /// <summary>The current time of the host's clock, or slightly earlier.</summary>
    public DateTime Now => clock.GetUtcNow().UtcDateTime;

    /// <param name="limits">The resources that the host may use, or null for no limit.</param>
    /// <param name="settings">Additional command-line arguments.</param>
    public async Task StartAsync(HostLimits? limits = null, params string[] settings)
    {
        var real = new HostSettings();
        if (Certificate is not null) settings = [.. settings, "--certificate", Certificate.WriteTo(folder)];
        string rules = saveChecker is null ? real.Rules : typeof(SaveCheckerRules).Assembly.Location;
        host = new HostProcess(
            folder, limits, ["--rules", rules, "--game-files", real.GameFiles, "--test-clock", .. settings]);
        Address = await host.ReadyAsync();
        watching = WatchAsync();
        if (IsKilled)
        {
            while (clockMoved.Wait(0)) { } // removes the signals from before the restart
            IsKilled = false;
        }
        else
        {
            poller.StartPolling();
            clock.AdvanceIntoNextSeason(await StuffCatalogue.LoadAsync(MemoryStorage.Load(real.GameFiles)));
        }

        // The clock of the new host starts with the system time, so it must be moved forward to the time of the simulation.
        await MoveClockAsync(clock.GetUtcNow() - TimeProvider.System.GetUtcNow());
    }

    /// <summary>Kills the host, so that its data folder is as after a crash.</summary>
    /// <returns>The records of all players who were saved at least once.</returns>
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
        configuration.SessionFactory = new PlayerSession.Factory();
        configuration.SharedPoller = poller;
        configuration.Tls = Certificate?.Trust;
        return HostClient.ConnectAsync(Address, configuration);
    }

    /// <param name="handler">The handler that sends the requests, or null to create a new one.</param>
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
        if (!await clockMoved.WaitAsync(TimeSpan.FromMinutes(3))) throw new TimeoutException("The host does not move its clock");
    }

    private async Task WatchAsync()
    {
        while (await host.Process.StandardOutput.ReadLineAsync() is { } line)
        {
            if (saveChecker?.TryRead(line) == true) continue;

            logged += line.Length;
            if (line.StartsWith("clock ", StringComparison.Ordinal)) clockMoved.Release();
            else if (line.Contains("CRITICAL") || (line.Contains("ERROR") && !IsUnderAttack && !CheckedByPlayer.Any(line.Contains)))
                report.Fault(line);
        }
    }
}
