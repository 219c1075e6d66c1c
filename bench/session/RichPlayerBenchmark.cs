using System.Diagnostics;
using Brassfold.Cinderlot.Lib;
using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Tests.Records;
using Cinderlot.Tests.Support;
using Google.Protobuf;
using Zelkor.ZelkorLib.Data.Storage;

namespace Brassfold.Cinderlot.Bench;

/// <summary>
/// Measures login, memory usage, saving and the migration of an old record, for a player with 60 heroes, about 1,500 items and 12 active
/// quests.
/// </summary>
internal static class RichPlayerBenchmark
{
    private const int WarmUpRuns = 150;
    private const int Runs = 100;
    private const int IdleSessions = 50;
    private const double MiB = 1 << 20;

    public static async Task RunAsync()
    {
        IStuff stuff = await StuffCatalogue.LoadAsync(MemoryStorage.Load(Path.Combine(AppContext.BaseDirectory, "GameData")));
        var host = new InMemoryHost(context => new ServerSession(context, stuff));
        var mapper = new Mapper(stuff, host.Time);

        // In addition to the 55 free heroes, the record contains five in cars and in the hospital. Each of the 60 heroes has two items
        // equipped.
        SavedPlayer record = FullRecord.Create(stuff, host.Time, freeHeroes: 55, equipment: 1_500 - 2 * 60);
        InMemoryPlayer rich = host.AddPlayer();
        InMemoryPlayer ancient = host.AddPlayer();
        rich.Store(record, new Version(1, 20));
        ancient.Store(OldRecord.Of(record, version: 0, stuff), new Version(1, 0));
        Player loaded = mapper.Load(record);
        Console.WriteLine($"A record of {record.CalculateSize() / 1024} KiB");

        Measure("Login to the encoded snapshot (aim: 30 ms, 5 MiB)", () => LogIn(host, rich, out _).ToByteArray());
        Measure("Record to player (aim: 10 ms)", () => mapper.Load(record));
        Measure("Player to record (aim: 10 ms)", () => mapper.Store(loaded));
        Measure("Version 0 to player (aim: 100 ms)", () => mapper.Load(VersionProvider.GetActual(ancient, stuff)));

        long before = GC.GetTotalMemory(forceFullCollection: true);
        var sessions = new ServerSession[IdleSessions];
        for (int i = 0; i < IdleSessions; i++)
            LogIn(host, rich, out sessions[i]);
        Console.WriteLine($"An idle session (aim: 2 MiB): {(GC.GetTotalMemory(true) - before) / MiB / IdleSessions:F2} MiB");
        GC.KeepAlive(sessions);
    }

    // The in-memory host never waits, so the whole login runs on the current thread, whose memory allocations are measured.
    private static IMessage LogIn(InMemoryHost host, InMemoryPlayer player, out ServerSession session)
    {
        session = (ServerSession)host.LoginAsync(player).Result.Session;
        return session.GetInitializePlayerData().Result;
    }

    private static void Measure(string name, Action work)
    {
        for (int run = 0; run < WarmUpRuns; run++)
            work();

        List<double> milliseconds = [];
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        for (int run = 0; run < Runs; run++)
        {
            long begun = Stopwatch.GetTimestamp();
            work();
            milliseconds.Add(Stopwatch.GetElapsedTime(begun).TotalMilliseconds);
        }

        double mebibytes = (GC.GetAllocatedBytesForCurrentThread() - allocated) / MiB / Runs;
        Console.WriteLine($"{name}: median {milliseconds.Order().ElementAt(Runs / 2):F1} ms, {mebibytes:F2} MiB");
    }
}
