using System.Diagnostics;
using Brassfold.Cinderlot.Lib;
using Brassfold.Cinderlot.Lib.Remoting;
using Brassfold.Cinderlot.Lib.Remoting.Messages;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Model;
using Cinderlot.Tests.Support;
using Zelkor.ZelkorLib.Data.Storage;

namespace Brassfold.Cinderlot.Bench;

/// <summary>
/// Measures a login after a long absence, including all updates for this time. The aim is less than 50 ms, regardless of the absence.
/// </summary>
internal static class AbsenceBenchmark
{
    private const int WarmUpLogins = 50;
    private const int Logins = 200;

    public static async Task RunAsync()
    {
        IStuff stuff = await StuffCatalogue.LoadAsync(MemoryStorage.Load(Path.Combine(AppContext.BaseDirectory, "GameData")));
        foreach (int days in new[] { 0, 7, 365 })
        {
            List<double> milliseconds = [];
            for (int login = 0; login < WarmUpLogins + Logins; login++)
                milliseconds.Add((await ComeBack(stuff, TimeSpan.FromDays(days))).TotalMilliseconds);

            double[] timed = [.. milliseconds.Skip(WarmUpLogins).Order()];
            Console.WriteLine($"Login after {days} days: median {timed[Logins / 2]:F1} ms, 99 % under {timed[Logins * 99 / 100]:F1} ms");
        }
    }

    private static async Task<TimeSpan> ComeBack(IStuff stuff, TimeSpan away)
    {
        var host = new InMemoryHost(context => new ServerSession(context, stuff));
        InMemoryPlayer player = host.AddPlayer();
        await using (InMemoryConnection first = await host.LoginAsync(player))
        {
            await first.CallAsync(nameof(Calls.GetInitializePlayerData));
            await first.CallAsync(nameof(Calls.AddWorkerIntoBuilding), new ChangeWorkersCountData(2, (int)ResourceEnum.Scrap));
        }

        host.Time.Advance(away);
        long begun = Stopwatch.GetTimestamp();
        await using InMemoryConnection second = await host.LoginAsync(player);
        await second.CallAsync(nameof(Calls.GetInitializePlayerData));
        return Stopwatch.GetElapsedTime(begun);
    }
}
