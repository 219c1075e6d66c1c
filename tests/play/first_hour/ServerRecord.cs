/*
 * Checks that what the client shows is what the server holds. AssertAgrees compares the whole
 * player after the game has settled: purse, items, heroes, recruits, cars, manor, jobs, lessons,
 * levels and arena. PurseDifferences covers only currencies and resources and returns sentences
 * instead of failing, so it can also be used alone; it does not settle the game first.
 */
using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.Model.Workshop;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Compares the models with the player whom the server holds, past all messages.</summary>
internal static class ServerRecord
{
    public static void AssertAgrees(TestClient game)
    {
        // Has to come before the server's player is read, or changes still under way would look
        // like differences.
        game.Settle();
        Lib.Model.Player player = game.OnServer;
        IManorModel manor = game.Get<IManorModel>();
        IAvanpostModel outpost = game.Get<IAvanpostModel>();
        IArenaModel arena = game.Get<IArenaModel>();

        // An empty list means agreement; otherwise the failure shows the sentences.
        Assert.Empty(PurseDifferences(game));

        Lib.Model.Inventory shelves = player.Inventory;
        // The server keeps four shelves and the client one list, so the shelves are joined first.
        // An item that cannot be stacked counts as one unit.
        Same(
            new[] { shelves.GeneralInventory, shelves.EquipmentInventory, shelves.TalismansInventory, shelves.QuestInventory }
                .SelectMany(shelf => shelf.Items).Select(item => (item.Id, item.Key, item.Units)),
            game.Warehouse.Items.Select(item => (item.Id, item.Key, (item as IStackableItem)?.Count.Value ?? 1)));
        // Power is rounded to three places on both sides, so that tiny differences in the
        // arithmetic do not count: 12.34512 and 12.34508 both become 12.345.
        Same(
            player.Heroes.Select(hero => (hero.Id, hero.Level, hero.TalismanCount, Math.Round(hero.PowerValue, 3))),
            game.Tavern.FreeHeroes.Select(hero => (hero.Id, hero.Level.Value, hero.TalismanCount.Value, Math.Round(hero.Power.Value, 3))));
        Same(player.Tavern.Recruits.CurrentObjects.Select(recruit => recruit.Id), game.Tavern.Recruits.Select(recruit => recruit.Id));
        Same(player.Garage.Cars.Select(car => (car.Name, car.State)), game.Garage.AllCars.Select(car => (car.Name.Value, car.State.Value)));
        // One kind of building is left out on the client's side, as it is not expected among the
        // server's.
        Same(
            player.Manor.Buildings.Values.Select(building => (building.ResourceType, building.Workers)),
            manor.ResourcesInfoObjects.Where(building => building.ResourceType != ResourceEnum.ArenaInterst)
                .Select(building => (building.ResourceType, building.WorkersCount.Value)));
        Same(player.Avanpost.AvailableMissions.CurrentObjects.Select(job => job.Id), outpost.AvailableMissions.Select(job => job.Id));
        // The client has no list of finished groups, so each value of the enum is put to its
        // model.
        Same(player.Tutorial.GetCompletedGroups(), Enum.GetValues<TutorialGroupEnum>().Where(game.Get<ITutorialModel>().IsTutorialEnded));
        Assert.Equal(
            (player.Tavern.Level, player.Manor.Level, player.Avanpost.FameLevel.Level, player.Avanpost.MissionsCounter),
            (game.Tavern.Level.Value, manor.Level.Value, outpost.FameLevel.Level, outpost.MissionsLimitUsed.Value));
        Assert.Equal((player.Arena.Elo, player.Arena.DailyWinsAmount), (arena.Elo.Value, arena.DailyWinsAmount.Value));
    }

    /// <summary>Cheap enough to be asked after every tap, which then names the one that did it.</summary>
    public static string[] PurseDifferences(TestClient game) =>
    [
        .. from held in game.OnServer.Currencies.AsDictionary()
           where held.Value != game.Balance(held.Key)
           select $"{game.Balance(held.Key)} {held.Key} shown, {held.Value} on the server",
        .. from held in game.OnServer.ResourcesHolder.Resources
           where held.Value.Amount != game.Stock(held.Key)
           select $"{game.Stock(held.Key)} {held.Key} shown, {held.Value.Amount} on the server",
    ];

    /// <summary>
    /// Both sides are sorted, so their order does not matter, but a missing or doubled entry still
    /// fails. The elements must be comparable, as tuples of numbers, strings and enums are.
    /// </summary>
    private static void Same<T>(IEnumerable<T> onServer, IEnumerable<T> onClient) => Assert.Equal(onServer.Order(), onClient.Order());
}
