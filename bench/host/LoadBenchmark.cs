using System.Diagnostics;
using System.Net;
using Cinderlot.Tests.Support;

namespace Cinderlot.Bench.Host;

/// <summary>
/// Simulates many players who make ten calls per second each. No call may be lost, and 99 % must be answered within 50 ms.
/// </summary>
internal static class LoadBenchmark
{
    public static async Task<bool> RunAsync(int players, int seconds)
    {
        using var folder = new HostFolder();
        using var host = new HostProcess(folder);
        IPEndPoint address = await host.ReadyAsync();
        _ = host.Process.StandardOutput.ReadToEndAsync();
        var empty = host.Measure();

        long began = Stopwatch.GetTimestamp();
        HostClient[] clients = await ParallelLogins.LogInAsync(address, players, HostClient.Configure);
        TimeSpan loginTime = Stopwatch.GetElapsedTime(began);
        long memory = (host.Measure().Memory - empty.Memory) / players / 1024;
        Console.WriteLine($"{players} players logged in within {loginTime.TotalSeconds:F1} s, each uses {memory} KiB");

        // These calls are not measured, because .NET compiles the code during the first calls.
        await new Crowd(clients, seconds: 2).PlayAsync();

        var crowd = new Crowd(clients, seconds);
        TimeSpan clientsBefore = Environment.CpuUsage.TotalTime;
        TimeSpan hostBefore = host.Measure().CoreTime;
        var timings = new Timings(await crowd.PlayAsync());
        double clientTime = (Environment.CpuUsage.TotalTime - clientsBefore).TotalMicroseconds / crowd.Calls;
        double hostTime = (host.Measure().CoreTime - hostBefore).TotalMicroseconds / crowd.Calls;

        int lost = crowd.Calls - timings.Count;
        Console.WriteLine($"{timings.Count} calls answered, {lost} lost: {timings}");
        Console.WriteLine($"a call uses {hostTime:F0} µs of CPU time on the host, and {clientTime:F0} on the client");
        return lost == 0 && timings.Percentile(99) < 50;
    }
}
