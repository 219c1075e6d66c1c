using Brassfold.Cinderlot.Tests.Records;

namespace Brassfold.Cinderlot.Tests.Rules.Core;

public sealed class LastingTests
{
    private const string Rifle = "weapon_second_hand_rifle";
    private const string RifleDesign = "design_second_hand_rifle";
    private const string Mod = "mod_crit_common";

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task What_a_request_of_the_warehouse_or_the_workshop_has_done_is_there_at_the_next_login(bool startsOnMap)
    {
        Game game = await Game.StartAsync(startsOnMap ? World.Stuff : World.Town);
        ulong rifle = game.GiveEquipment(Rifle, RarityEnum.Rare, Mod).Id;
        ulong talisman = game.Give<TalismanItem>("talisman_tutorial_base").Id;
        ulong nanite = game.Give<NaniteItem>(game.Stuff.Get<CraftNaniteKeys>()[0].Key, 2).Id;
        ulong mods = game.Give<ModItem>(Mod, 9).Id;
        ulong[] scrap = [.. Enumerable.Range(0, 3).Select(_ => game.GiveEquipment(Rifle).Id)];
        string carUpgrade = game.Stuff.Get<CraftCarUpgradeTable>().OrderBy(row => row.ForgeLevel).First(row => row.Level == 1).Key;
        foreach (StuffCraftMaterial material in game.Stuff.Get<StuffCraftMaterial>())
            game.Give<CraftItem>(material.Key, 50);
        game.Player.Inventory.GeneralInventory.SetCapacity(100_000);

        (string Method, object? Argument)[] requests =
        [
            ("ReforgeItem", new Msg.ReforgeItemRequest(rifle, nanite)),
            ("LockItem", new Msg.LockItemArgs(rifle)),
            ("UnlockItem", new Msg.UnlockItemArgs(rifle)),
            ("TutorialUpgradeTalisman", new Msg.UpgradeTalismanRequest(talisman, [], 0, 0)),
            ("UpgradeTalisman", new Msg.UpgradeTalismanRequest(talisman, [scrap[0]], 0, 0)),
            ("ExpandGeneralInventory", null),
            ("ExpandEquipmentInventory", null),
            ("UpgradeWorkshop", null),
            ("UpgradeCar", carUpgrade),
            ("CraftItem", new Msg.CraftItemRequest("design_medkit", 2)),
            ("CraftEquipmentItem", new Msg.CraftEquipmentItemArgs(RifleDesign, (int)RarityEnum.Common)),
            ("RecycleItem", new Msg.RecycleItemArgs(true, scrap[1])),
            ("RecycleByRarity", new Msg.RecycleByRarityArgs(true, (int)RarityEnum.Common)),
            ("DestroyItem", new Msg.DestroyItemRequest(mods)),
            ("RecycleManyItems", new Msg.RecycleManyItemsArgs(true, mods)),
            ("DestroyItems", new Msg.DestroyItemsRequest(nanite)),
        ];
        foreach ((string method, object? argument) in requests)
        {
            MakeRich(game);
            string before = Describe(game);
            await game.CallAsync(method, argument);
            string after = Describe(game);
            await game.LoginAgainAsync();

            Assert.True(before != after, $"{method} has changed nothing");
            Assert.Equal(after, Describe(game));
        }
    }

    [Fact]
    public async Task The_free_talisman_level_is_gone_for_who_has_finished_its_tutorial()
    {
        Game game = await Game.StartAsync(World.Town);
        ulong talisman = game.Give<TalismanItem>("talisman_tutorial_base").Id;
        game.Player.Tutorial.SaveStage(TutorialEnum.tutorial_talisman_upgrade, 99);

        await game.LoginAgainAsync();

        await game.RefusedAsync("already used", "TutorialUpgradeTalisman", new Msg.UpgradeTalismanRequest(talisman, [], 0, 0));
    }

    private static void MakeRich(Game game)
    {
        game.Set(CurrencyEnum.Soft, 1_000_000);
        game.Set(CurrencyEnum.Hard, 1_000_000);
        foreach (ResourceEnum resource in game.Player.Manor.Buildings.Keys)
            game.Set(resource, 100_000);
    }

    // Sorted, because the save keeps the warehouse by kind and not in the order in which things came in.
    private static string Describe(Game game)
    {
        (Inventory inventory, Workshop workshop) = (game.Player.Inventory, game.Player.Workshop);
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
