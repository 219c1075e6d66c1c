using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.Tests.Play;
using Brassfold.Cinderlot.Tests.Records;

namespace Brassfold.Cinderlot.Bench;

/// <summary>
/// Measures how long the client needs to start and load the player's data, to apply these data again, and to apply a push with one changed
/// item. The player has 60 heroes and about 1,500 items.
/// </summary>
internal static class LoginBenchmark
{
    public static void Run()
    {
        using var host = new TestHost(TestWorld.Authored);
        TestClient game = host.AddClient().LogIn(FullRecord.Create(host.Stuff, host.Clock, freeHeroes: 55, equipment: 1_380));

        Timing.Measure("Start to an applied snapshot, files cached (aim: 1,500 ms)", runs: 9, () =>
        {
            IClient client = game.Launch().Get<IClient>();
            game.RunUntil(() => client is { IsSessionExist: true, Session.IsPlayerLoaded: true });
        });

        game.RunUntil<ILaunchSuccedState>();
        var session = (ClientSession)game.Session;
        Msg.PlayerInitData snapshot = game.Await(session.ExecuteAsync<Msg.PlayerInitData>(nameof(Calls.GetInitializePlayerData)));
        Timing.Measure(
            $"Applying {snapshot.CalculateSize() / 1024} KiB again, under all view-models (aim: 100 ms)",
            runs: 9,
            () => session.PlayerInitData(snapshot, host.Clock.GetLocalNow().Ticks));

        ulong lastPiece = game.Get<IWarehouseModel>().Items.OfType<IEquipmentItem>().Last().Id;
        bool locked = false;
        Timing.Measure(
            "A push for one changed item (aim: 0.1 ms)",
            runs: 2001,
            () => session.LockItemResponse(new() { ItemId = lastPiece, IsLocked = locked = !locked }));
    }
}
