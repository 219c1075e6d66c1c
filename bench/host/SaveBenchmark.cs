using System.Diagnostics;
using System.Security.Cryptography;
using Cinderlot.Tests.Support;
using Google.Protobuf;
using Google.Protobuf.WellKnownTypes;
using Tarnel.Logging;
using Zelkor.ZelkorLib.Data.Backend;

namespace Cinderlot.Bench.Host;

/// <summary>Measures how long the host takes to save a record of 200 KiB. The median must be below 10 ms.</summary>
internal static class SaveBenchmark
{
    public static async Task<bool> RunAsync()
    {
        using var folder = new HostFolder();
        var rules = new NotebookRules();
        var settings = new Cinderlot.Host.HostSettings
        {
            Data = folder.Data,
            GameFiles = folder.GameFiles,
            RpcAddress = "127.0.0.1:0",
            WebAddress = "127.0.0.1:0",
        };
        await using var host = await Cinderlot.Host.LocalBackend.StartAsync(settings, rules, TimeProvider.System, LogManager.Dummy);
        using HostClient client = await (await HostClient.ConnectAsync(host.RpcEndPoint)).PlayAsync();
        IPlayer player = rules.Sessions[client.Account.Id].Player;

        List<TimeSpan> saves = [];
        while (saves.Count < 500)
        {
            var record = new BytesValue { Value = ByteString.CopyFrom(RandomNumberGenerator.GetBytes(200 * 1024)) };
            long began = Stopwatch.GetTimestamp();
            player.WriteObjectData(record);
            await player.SaveAsync();
            saves.Add(Stopwatch.GetElapsedTime(began));
        }

        var timings = new Timings(saves);
        Console.WriteLine($"{timings.Count} saves of 200 KiB: {timings}");
        return timings.Percentile(50) < 10;
    }
}
