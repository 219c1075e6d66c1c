using System.Diagnostics;
using System.Net;
using Cinderlot.Tests.Support;
using Tarnel.Rpc;
using Tarnel.Rpc.Payload;
using Tarnel.Util.Polling;
using Zelkor.ZelkorLib.Backend;

namespace Cinderlot.Bench.Host;

/// <summary>Many players call ten times a second: no call may be lost, and 99 % must be answered within 50 ms.</summary>
internal static class LoadTrial
{
    private const int CallsPerSecond = 10;
    private static readonly TimeSpan Interval = TimeSpan.FromSeconds(1) / CallsPerSecond;

    public static async Task<bool> RunAsync(int players, int seconds)
    {
        using var folder = new HostFolder();
        using var host = new HostProcess(folder);
        IPEndPoint address = await host.ReadyAsync();
        _ = host.Process.StandardOutput.ReadToEndAsync();
        long emptyMemory = host.Process.WorkingSet64;

        List<TestClient> clients = [];
        var poller = new Poller();
        poller.StartPolling();
        while (clients.Count < players)
        {
            BackendConfigurationClient configuration = TestClient.Configure();
            configuration.SharedPoller = poller;
            clients.Add(await (await TestClient.ConnectAsync(address, configuration)).PlayAsync());
        }

        host.Process.Refresh();
        TimeSpan cpuBefore = host.Process.TotalProcessorTime;
        var played = await Task.WhenAll(clients.Select((client, number) => PlayAsync(client, Interval * number / players, seconds)));
        host.Process.Refresh();

        var timings = new Timings(played.SelectMany(times => times));
        int lost = (players * seconds * CallsPerSecond) - timings.Count;
        long memory = host.Process.WorkingSet64 - emptyMemory;
        double cores = (host.Process.TotalProcessorTime - cpuBefore).TotalSeconds / seconds;
        Console.WriteLine($"{timings.Count} calls answered, {lost} lost: {timings}");
        Console.WriteLine($"a player costs {memory / players / 1024} KiB and {cores / players:P3} of a core");
        clients.ForEach(client => client.Dispose());
        return lost == 0 && timings.Percentile(99) < 50;
    }

    private static async Task<List<TimeSpan>> PlayAsync(TestClient client, TimeSpan offset, int seconds)
    {
        await Task.Delay(offset);
        using var beat = new PeriodicTimer(Interval);
        List<Task<TimeSpan?>> calls = [];

        // A call does not wait for the one before it, or a slow host would thin out its own load.
        while (calls.Count < seconds * CallsPerSecond && await beat.WaitForNextTickAsync()) calls.Add(CallAsync(client));
        return [.. (await Task.WhenAll(calls)).OfType<TimeSpan>()];
    }

    private static async Task<TimeSpan?> CallAsync(TestClient client)
    {
        long began = Stopwatch.GetTimestamp();
        try
        {
            await client.ReadAsync();
            return Stopwatch.GetElapsedTime(began);
        }
        catch (Exception error) when (error is RemotingException or InvalidOperationException)
        {
            return null;
        }
    }
}
