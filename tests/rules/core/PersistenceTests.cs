using Brassfold.Cinderlot.Tests.Records;

namespace Brassfold.Cinderlot.Tests.Rules.Core;

public sealed class PersistenceTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task The_results_of_warehouse_and_workshop_requests_are_still_there_after_a_login(bool startsOnMap)
    {
        Game game = await Game.StartAsync(startsOnMap ? World.Stuff : World.Town);
        foreach ((string method, object? argument) in SampleRequests.Prepare(game))
        {
            SampleRequests.MakeRich(game);
            string before = Describe(game);
            await game.CallAsync(method, argument);
            string after = Describe(game);
            await game.LoginAgainAsync();

            Assert.True(before != after, $"{method} has changed nothing");
            Assert.Equal(after, Describe(game));
        }
    }

    [Fact]
    public async Task Warehouse_and_workshop_requests_are_saved_immediately_except_for_locking_and_destroying_items()
    {
        Game game = await Game.StartAsync(World.Town);
        List<string> notSaved = [];
        foreach ((string method, object? argument) in SampleRequests.Prepare(game))
        {
            SampleRequests.MakeRich(game);
            int saves = game.Account.Saves;
            await game.CallAsync(method, argument);
            if (game.Account.Saves == saves) notSaved.Add(method);
        }

        Assert.Equal([nameof(Calls.LockItem), nameof(Calls.UnlockItem), nameof(Calls.DestroyItem), nameof(Calls.DestroyItems)], notSaved);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task The_free_talisman_upgrade_of_the_tutorial_cannot_be_used_twice_or_after_the_tutorial(bool finished)
    {
        Game game = await Game.StartAsync(World.Town);
        var request = new Msg.UpgradeTalismanRequest(game.Give<TalismanItem>("talisman_tutorial_base").Id, [], 0, 0);
        if (finished) game.Player.Tutorial.SaveStage(TutorialEnum.tutorial_talisman_upgrade, 99);
        else await game.CallAsync(Calls.TutorialUpgradeTalisman, request);

        await game.LoginAgainAsync();

        await game.RejectedAsync("already used", Calls.TutorialUpgradeTalisman, request);
    }

    // The items are sorted, because the saved record does not keep the order in which they were added.
    private static string Describe(Game game)
    {
        Inventory inventory = game.Player.Inventory;
        Workshop workshop = game.Player.Workshop;
        IEnumerable<Item> items =
            [.. inventory.GeneralInventory.Items, .. inventory.EquipmentInventory.Items, .. inventory.TalismansInventory.Items];
        return string.Join('\n', (IEnumerable<object>)
        [
            game.Player.Wallet, inventory.GeneralInventory.Capacity, inventory.EquipmentInventory.Capacity,
            workshop.Level, workshop.Blacksmith.Experience, .. workshop.Rarities.Values.Select(rarity => rarity.IsUnlocked),
            .. workshop.Receipts.Values.Where(receipt => receipt.Unlocked).Select(receipt => receipt.Key).Order(),
            .. game.Player.Garage.Stats,
            .. items.Concat(inventory.QuestInventory.Items).OrderBy(item => item.Id).SelectMany(item => ValuesOf(item, game.Stuff)),
        ]);

        static IEnumerable<string> ValuesOf(Item item, IStuff stuff) =>
            RecordAssert.Values(Lib.Remoting.ItemMessageFactory.Create(item, stuff)).Select(value => $"{value.Path}={value.Value}");
    }
}
