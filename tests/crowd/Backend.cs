using System.Net;
using Cinderlot.Host;
using Tarnel.Util.Polling;
using Zelkor.ZelkorLib.Backend;

namespace Cinderlot.Crowd;

/// <summary>The host's own program with the real rules and world, in a process of its own whose log is watched.</summary>
internal sealed class Backend(Report report) : IAsyncDisposable
{
    // A refusal is judged by the player who gets it, and a forged turn is logged beside its refusal.
    private static readonly string[] JudgedElsewhere = ["local method execution exception", "Battle error data"];

    private readonly HostFolder folder = new();
    private readonly MovableClock clock = new();
    private readonly SemaphoreSlim clockMoved = new(0);
    private readonly Poller poller = new();
    private HostProcess host = null!;
    private IPEndPoint address = null!;
    private Task watching = Task.CompletedTask;

    /// <summary>What the host's clock shows, or a moment before.</summary>
    public DateTime Now => clock.GetUtcNow().UtcDateTime;

    public async Task StartAsync()
    {
        var real = new HostSettings();
        host = new HostProcess(folder, "--rules", real.Rules, "--game-files", real.GameFiles, "--test-clock");
        address = await host.ReadyAsync();
        watching = WatchAsync();
        poller.StartPolling();
    }

    public Task<TestClient> ConnectAsync()
    {
        BackendConfigurationClient configuration = TestClient.Configure();
        configuration.SessionFactory = new Line.Factory();
        configuration.SharedPoller = poller;
        return TestClient.ConnectAsync(address, configuration);
    }

    public async Task AdvanceAsync(TimeSpan step)
    {
        await host.Process.StandardInput.WriteLineAsync($"+{step:c}");
        if (!await clockMoved.WaitAsync(TimeSpan.FromMinutes(1))) throw new TimeoutException("The host does not move its clock");
        clock.Advance(step);
    }

    public string DescribeCosts(TimeSpan length) =>
        $"In {length.TotalSeconds:0} s the host used {host.Process.TotalProcessorTime / length:0.00} cores and at most "
        + $"{host.Process.PeakWorkingSet64 >> 20} MiB, the players {Environment.CpuUsage.TotalTime / length:0.00} cores.";

    public async ValueTask DisposeAsync()
    {
        host.Process.StandardInput.Close();
        await watching;
        if (await host.ExitCodeAsync() != 0) report.Fault($"The host failed: {await host.Process.StandardError.ReadToEndAsync()}");
        poller.StopPolling(wait: false);
        host.Dispose();
        folder.Dispose();
    }

    private async Task WatchAsync()
    {
        while (await host.Process.StandardOutput.ReadLineAsync() is { } line)
        {
            if (line.StartsWith("clock ", StringComparison.Ordinal)) clockMoved.Release();
            else if ((line.Contains("ERROR") || line.Contains("CRITICAL")) && !JudgedElsewhere.Any(line.Contains)) report.Fault(line);
        }
    }
}
