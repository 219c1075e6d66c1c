using Brassfold.Cinderlot.Tests.Records;

namespace Brassfold.Cinderlot.Tests.Rules.Core;

public sealed class LastingTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task What_a_request_of_the_warehouse_or_the_workshop_has_done_is_there_at_the_next_login(bool startsOnMap)
    {
        Game game = await Game.StartAsync(startsOnMap ? World.Stuff : World.Town);
        foreach ((string method, object? argument) in Errands.Prepare(game))
        {
            Errands.MakeRich(game);
            string before = Describe(game);
            await game.CallAsync(method, argument);
            string after = Describe(game);
            await game.LoginAgainAsync();

            Assert.True(before != after, $"{method} has changed nothing");
            Assert.Equal(after, Describe(game));
        }
    }

    [Fact]
    public async Task A_crash_undoes_nothing_that_was_paid_for_or_rolled()
    {
        Game game = await Game.StartAsync(World.Town);
        List<string> undone = [];
        foreach ((string method, object? argument) in Errands.Prepare(game))
        {
            Errands.MakeRich(game);
            int saves = game.Account.Saves;
            await game.CallAsync(method, argument);
            if (game.Account.Saves == saves) undone.Add(method);
        }

        Assert.Equal([nameof(Calls.LockItem), nameof(Calls.UnlockItem), nameof(Calls.DestroyItem), nameof(Calls.DestroyItems)], undone);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task The_free_talisman_level_is_gone_for_who_has_had_it_or_has_finished_its_tutorial(bool finished)
    {
        Game game = await Game.StartAsync(World.Town);
        var request = new Msg.UpgradeTalismanRequest(game.Give<TalismanItem>("talisman_tutorial_base").Id, [], 0, 0);
        if (finished) game.Player.Tutorial.SaveStage(TutorialEnum.tutorial_talisman_upgrade, 99);
        else await game.CallAsync(Calls.TutorialUpgradeTalisman, request);

        await game.LoginAgainAsync();

        await game.RefusedAsync("already used", Calls.TutorialUpgradeTalisman, request);
    }

    // Sorted, because the save keeps the warehouse by kind and not in the order in which things came in.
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
