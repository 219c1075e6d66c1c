using System.Diagnostics;
using Brassfold.Cinderlot.Lib;
using Brassfold.Cinderlot.Lib.Remoting;
using Brassfold.Cinderlot.Lib.Remoting.Messages;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Tests.Records;
using Cinderlot.Tests.Support;
using Zelkor.ZelkorLib.Data.Storage;

namespace Brassfold.Cinderlot.Bench;

/// <summary>
/// Measures the server's time for one reported turn of a battle with four creatures on each side. The aim is a median below 100 µs.
/// </summary>
/// <remarks>A turn cannot be repeated, so the benchmark measures each turn of real battles between bots.</remarks>
internal static class TurnReplayBenchmark
{
    private const int WarmUpBattles = 300;
    private const int Battles = 500;

    public static async Task RunAsync()
    {
        IStuff stuff = await StuffCatalogue.LoadAsync(MemoryStorage.Load(Path.Combine(AppContext.BaseDirectory, "GameData")));
        List<double> microseconds = [];
        for (int battle = 0; battle < WarmUpBattles + Battles; battle++)
        {
            if (battle == WarmUpBattles) microseconds.Clear();
            await Fight(stuff, microseconds);
        }

        microseconds.Sort();
        double median = microseconds[microseconds.Count / 2];
        double slow = microseconds[microseconds.Count * 99 / 100];
        Console.WriteLine($"Replaying a turn: median {median:F1} µs, 99 % under {slow:F1} µs ({microseconds.Count} turns)");
    }

    private static async Task Fight(IStuff stuff, List<double> microseconds)
    {
        var host = new InMemoryHost(context => new ServerSession(context, stuff));
        InMemoryPlayer player = host.AddPlayer();

        // New players have only one free hero, because the others are on the map. So this record contains four free heroes. It also
        // contains a running battle, which is removed so that a new one can start.
        SavedPlayer record = FullRecord.Create(stuff, host.Time, freeHeroes: 4);
        record.BattleProcessor = null;
        player.Store(record, new Version(1, 20));
        await using InMemoryConnection game = await host.LoginAsync(player);
        var snapshot = await game.CallAsync<PlayerInitData>(nameof(Calls.GetInitializePlayerData));
        var bot = new BattleBot(snapshot);
        HeroResponse[] squad = [.. snapshot.HeroesContainerData.Heroes.Take(4)];
        var start = await game.CallAsync<StartPvpResponse>(nameof(Calls.StartPvp), bot.PvpRequest(squad));

        await bot.CreateBattle(start.BattleInitData, squad).FightAsync(turn =>
        {
            long begun = Stopwatch.GetTimestamp();
            ((ServerSession)game.Session).BattleTurn(turn);
            microseconds.Add(Stopwatch.GetElapsedTime(begun).TotalMicroseconds);
            return Task.CompletedTask;
        });
    }
}
