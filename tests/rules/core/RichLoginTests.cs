using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Tests.Records;
using Google.Protobuf;

namespace Brassfold.Cinderlot.Tests.Rules;

public sealed class RichLoginTests
{
    private const int MiB = 1 << 20;

    // The player of bench/session: 60 heroes, 1,500 items and 12 open quests.
    [Fact]
    public void A_rich_players_login_allocates_under_five_mebibytes()
    {
        Game game = Game.Register();
        game.Account.Store(Veteran.Record(game.Stuff, game.Host.Time, freeHeroes: 55, equipment: 1_500 - 2 * 60), VersionProvider.Newest);

        // The first login also builds what all sessions share, and any may have to refill a pool that other tests have drained.
        long least = Enumerable.Range(0, 4).Min(_ => AllocatedBy(() => LogInAsync(game)));

        Assert.InRange(least, 0, 5 * MiB);
    }

    private static long AllocatedBy(Func<Task> work)
    {
        long before = GC.GetAllocatedBytesForCurrentThread();

        // Nothing in this host waits, so all of the work runs on this thread, and what other tests do is not counted.
        Assert.True(work().IsCompletedSuccessfully);
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    private static async Task LogInAsync(Game game)
    {
        await game.ConnectAsync();
        (await game.Session.GetInitializePlayerData()).ToByteArray();
    }
}
