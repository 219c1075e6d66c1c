using System.Diagnostics;
using System.Net;
using Brassfold.Cinderlot.Lib.Remoting;
using Cinderlot.Host;
using Cinderlot.Tests.Support;
using Google.Protobuf;
using Zelkor.ZelkorLib.Backend;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data.Attributes;
using Zelkor.ZelkorLib.Data.Factories;

[assembly: ResolveMessagesFromAssemblies(typeof(Brassfold.Cinderlot.Lib.AssemblyProvider))]

namespace Cinderlot.Bench.Host;

/// <summary>
/// Logs in many new players to a host with the rules and data files of the game. The host must use less than 2 MiB of memory for each
/// player, and save all players when it stops.
/// </summary>
internal static class LoginBenchmark
{
    public static async Task<bool> RunAsync(int players)
    {
        using var folder = new HostFolder();
        var real = new HostSettings();
        using var host = new HostProcess(folder, "--rules", real.Rules, "--game-files", real.GameFiles);
        IPEndPoint address = await host.ReadyAsync();
        Task<string> log = host.Process.StandardOutput.ReadToEndAsync();
        var empty = host.Measure();

        long began = Stopwatch.GetTimestamp();
        HostClient[] clients = await ParallelLogins.LogInAsync(address, players, Configure);
        await ParallelLogins.InParallelAsync(
            players, number => clients[number].Session!.ExecuteAsync<IMessage>(nameof(Calls.GetInitializePlayerData)));
        TimeSpan time = Stopwatch.GetElapsedTime(began);

        var full = host.Measure();
        long memory = (full.Memory - empty.Memory) / players / 1024;
        double coreTime = (full.CoreTime - empty.CoreTime).TotalMilliseconds / players;
        Console.WriteLine($"{players} players are in the game after {time.TotalSeconds:F1} s");
        Console.WriteLine($"each uses {coreTime:F1} ms of CPU time and {memory} KiB of memory on the host");

        began = Stopwatch.GetTimestamp();
        host.Process.StandardInput.Close();
        bool saved = await host.ExitCodeAsync() == 0 && !(await log).Contains("CRITICAL");
        double end = Stopwatch.GetElapsedTime(began).TotalSeconds;
        Console.WriteLine($"the host {(saved ? "saved all players" : "LOST SOME PLAYERS")} and stopped within {end:F1} s");
        return saved && memory < 2048;
    }

    private static BackendConfigurationClient Configure()
    {
        BackendConfigurationClient configuration = HostClient.Configure();
        configuration.SessionFactory = new Factory();
        return configuration;
    }

    private sealed class Factory : IClientSessionFactory
    {
        public Task<BackendSessionClient> CreateSession(SessionCreationContext context) =>
            Task.FromResult(new BackendSessionClient(context));
    }
}
