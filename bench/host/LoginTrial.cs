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

/// <summary>Many new players enter the real game, which may keep 2 MiB for each of them.</summary>
internal static class LoginTrial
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
        HostClient[] clients = await Arrival.LogInAsync(address, players, Configure);
        await Arrival.TogetherAsync(
            players, number => clients[number].Session!.ExecuteAsync<IMessage>(nameof(Calls.GetInitializePlayerData)));
        TimeSpan time = Stopwatch.GetElapsedTime(began);

        var full = host.Measure();
        long memory = (full.Memory - empty.Memory) / players / 1024;
        double coreTime = (full.CoreTime - empty.CoreTime).TotalMilliseconds / players;
        Console.WriteLine($"{players} players are in the game after {time.TotalSeconds:F1} s");
        Console.WriteLine($"each costs the host {coreTime:F1} ms of a core and {memory} KiB");

        began = Stopwatch.GetTimestamp();
        host.Process.StandardInput.Close();
        bool saved = await host.ExitCodeAsync() == 0 && !(await log).Contains("CRITICAL");
        double end = Stopwatch.GetElapsedTime(began).TotalSeconds;
        Console.WriteLine($"the host has {(saved ? "saved them all" : "LOST SOME")} and ended within {end:F1} s");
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
