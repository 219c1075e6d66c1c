using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Tests.Records;
using Google.Protobuf;

namespace Brassfold.Cinderlot.Tests.Rules;

public sealed class RichLoginTests
{
    private const int MiB = 1 << 20;

    // The player has 60 heroes, about 1,500 items and 12 open quests, as in the benchmark in bench/session.
    [Fact]
    public void The_login_of_a_rich_player_allocates_less_than_six_mebibytes()
    {
        Game game = Game.Register();
        game.Account.Store(
            FullRecord.Create(game.Stuff, game.Host.Time, freeHeroes: 55, equipment: 1_500 - 2 * 60), VersionProvider.Newest);

        // Uses the minimum of several logins, because some of them allocate more. The first login also creates objects that all sessions
        // share, and a login after a garbage collection allocates slightly more.
        long least = Enumerable.Range(0, 4).Min(_ => AllocatedBy(() => LogInAsync(game)));

        Assert.InRange(least, 0, 6 * MiB);
    }

    private static long AllocatedBy(Func<Task> work)
    {
        long before = GC.GetAllocatedBytesForCurrentThread();

        // All operations of this host complete immediately, so they run on this thread. Allocations of other tests are not counted.
        Assert.True(work().IsCompletedSuccessfully);
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    private static async Task LogInAsync(Game game)
    {
        await game.ConnectAsync();
        (await game.Session.GetInitializePlayerData()).ToByteArray();
    }
}
