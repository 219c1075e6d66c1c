namespace Brassfold.Cinderlot.Tests.Rules.Economy;

public sealed class DropTests
{
    private const string Drawing = "design_quiet_crossbow";

    private static readonly int Refund = World.Stuff.GlobalVariables.Shop.UnlockedDesignHardRefund;

    private static readonly IStuff WithDrawings = World.With(
        ("DropTables.csv", $"designs,Drawing,{Drawing},1,3,0"),
        ("DropTables.csv", "designs,Drawing,design_potato_masher,1,1,0"),
        ("DropTables.csv", "folder,Drawing,design_potato_masher,1,1,0"),
        ("DropTables.csv", "folder,CraftItem,material_plate_common,1,0,0"),
        ("ChestKeys.csv", "gift,Rare,1,gift,chest_open,1"),
        ("ChestContent.csv", $"gift,Drawing,{Drawing},1,0"),
        ("ChestContent.csv", "gift,UniqueEquipment,unique_door,1,0"),
        ("ChestContent.csv", "gift,Resources,Scrap,10,0"));

    [Fact]
    public async Task Equal_contents_of_several_chests_are_added_up_if_the_items_can_be_stacked()
    {
        Game game = await Game.StartAsync();
        IContainDrop[] content =
        [
            Row(ItemDropType.Resources, "Scrap", 50), Row(ItemDropType.Currency, "Soft", 10), Row(ItemDropType.Currency, "Soft", 5),
            Row(ItemDropType.CraftItem, "material_plate_common", 4), Row(ItemDropType.Talisman, "talisman_bath_duck", 9),
        ];
        string before = game.DescribeHoldings();

        ServerSession.InventoryChangeDelta loot = game.Session.ProcessDrop(content, quantity: 2);

        Assert.Equal([new(ResourceEnum.Scrap, 100)], loot.Resources);
        Assert.Equal([new(CurrencyEnum.Soft, 30)], loot.Currencies);
        Assert.Equal([8, 1, 1], loot.Items.Select(item => item.Units));
        Assert.Equal(before, game.DescribeHoldings());
    }

    [Theory]
    [InlineData(false, 1, 2)]
    [InlineData(true, 0, 3)]
    public async Task A_drawing_that_the_player_already_has_is_replaced_by_gems_when_it_drops_again(bool known, int drawings, int refunds)
    {
        Game game = await Game.StartAsync();
        if (known) game.Player.Workshop.Learn(DrawingFactory.Create(Drawing, game.Stuff, new StuffHelper(game.Stuff)));

        ServerSession.InventoryChangeDelta loot = game.Session.ProcessDrop([Row(ItemDropType.Drawing, Drawing, 1)], quantity: 3);

        Assert.Equal(drawings, loot.Drawings.Count);
        Assert.Equal([new(CurrencyEnum.Hard, refunds * Refund)], loot.Currencies);
    }

    [Fact]
    public async Task A_drop_table_never_gives_the_same_drawing_twice()
    {
        Game game = await Game.StartAsync(WithDrawings);

        ServerSession.InventoryChangeDelta loot = game.Session.ProcessDrop([Row(ItemDropType.DTable, "designs", 2)], quantity: 3);

        Assert.Equal(["design_potato_masher", Drawing], loot.Drawings.Select(drawing => drawing.Key).Order());
        Assert.Empty(loot.Currencies);
    }

    [Fact]
    public async Task An_entry_with_a_weight_of_0_is_never_drawn()
    {
        Game game = await Game.StartAsync(WithDrawings);

        ServerSession.InventoryChangeDelta loot = game.Session.ProcessDrop([Row(ItemDropType.DTable, "folder", 2)], quantity: 1);

        Assert.Equal((1, 0), (loot.Drawings.Count, loot.Items.Count));
    }

    [Fact]
    public async Task A_drawing_from_a_chest_is_unlocked_and_the_client_gets_the_new_drop_chances()
    {
        Game game = await Game.StartAsync(WithDrawings);
        Msg.ChestContentDatabaseResponse catalogue = game.Snapshot.ChestContentDatabase;
        Assert.Equal(
            [0.75m, 0.25m], catalogue.ChancedDropDatabase.Where(drop => drop.DropKey == "designs").Select(drop => (decimal)drop.Chance));
        Assert.Contains(catalogue.DrawingInfosDatabase, drawing => drawing.Key == Drawing);

        var opened = await game.CallAsync(Calls.RecycleItem, new Msg.RecycleItemArgs(false, game.Give<Item>("gift").Id));

        Assert.Equal(Drawing, opened.UnlockedDrawings.Single().Key);
        Assert.True(game.Player.Workshop.IsReceiptUnlocked(Drawing));
        var update = game.Pushed(Pushes.UpdateDrawingChestContent);
        Assert.Equal(["gift", "designs"], update.KeysToRemove);
        Assert.Equal(new Msg.DropInfoResponse("gift", (int)ItemDropType.Currency, "Hard", Refund, 1m, 1), update.UpdatedChestContent[0]);
        Assert.Equal(("design_potato_masher", 1m), update.UpdatedDropTable.Select(drop => (drop.ItemKey, (decimal)drop.Chance)).Single());
    }

    [Fact]
    public async Task Chests_with_forced_delivery_can_be_opened_even_if_the_warehouse_and_the_stores_are_full()
    {
        Game game = await Game.StartAsync(WithDrawings);
        int full = game.Store(ResourceEnum.Scrap).Capacity;
        game.Set(ResourceEnum.Scrap, full);
        game.Player.Inventory.EquipmentInventory.SetCapacity(0, force: true);

        await game.CallAsync(Calls.RecycleManyItems, new Msg.RecycleManyItemsArgs(false, game.Give<Item>("gift", 2).Id));

        Assert.Equal((0, 2, full + 20), (game.Held("gift"), game.Held("unique_door"), game.Store(ResourceEnum.Scrap).Amount));
    }

    [Fact]
    public async Task A_drop_table_with_an_amount_of_three_gives_three_random_items()
    {
        Game game = await Game.StartAsync();

        Assert.Equal(3, game.Session.GenerateItems(ItemDropType.DTable, "materials_common", 3).DistinctBy(item => item.Id).Count());
        Assert.Throws<ArgumentException>(() => game.Session.GenerateItem(ItemDropType.DTable, "materials_common", 3));
        Assert.Throws<NotImplementedException>(() => game.Session.GenerateItems(ItemDropType.Resources, "Scrap", 3));
    }

    /// <summary>
    /// Tries to give each type of drop from each source except for arena seasons. The traits of a type define which sources are allowed.
    /// </summary>
    [Fact]
    public async Task Each_type_of_drop_can_be_given_only_by_its_allowed_sources_such_as_chests_and_battles()
    {
        Game game = await Game.StartAsync();
        string location = game.Stuff.Get<DungeonsEquipmentDropTable>()[0].Key;
        foreach (ItemDropType type in Enum.GetValues<ItemDropType>())
        {
            string key = FirstKeyOf(type, game.Stuff);
            MonsterSquadDropTable[] rows = [new() { DropType = type, DropKey = key, Amount = 1, DropChance = 2 }];

            DropSources sources = TestSource(DropSources.Chest, () => game.Session.ProcessDrop(rows, quantity: 1))
                | TestSource(DropSources.Reward, () => game.Session.AddReward(rows, silent: false, openChests: false))
                | TestSource(DropSources.Mission, () => game.Session.GenerateItem(type, key, 1))
                | TestSource(DropSources.Battle, () => new BattleLoot(
                    rows, survivors: [], new Random(1), _ => game.Session.GenerateItemsAfterBattle(type, key, 1, location)));

            Assert.Equal((type, DropTraits.Of(type).Sources & ~DropSources.Season), (type, sources));
        }

        static DropSources TestSource(DropSources source, Action give) => Record.Exception(give) is null ? source : 0;
    }

    private static string FirstKeyOf(ItemDropType type, IStuff stuff) => type switch
    {
        ItemDropType.Currency => nameof(CurrencyEnum.Soft),
        ItemDropType.Resources => nameof(ResourceEnum.Scrap),
        ItemDropType.CommonEquipment => "any",
        ItemDropType.UniqueEquipment => stuff.Get<StuffEquipUniqueKeys>()[0].Key,
        ItemDropType.CraftItem => stuff.Get<StuffCraftMaterial>()[0].Key,
        ItemDropType.Talisman => stuff.Get<TalismanKeys>()[0].Key,
        ItemDropType.Mod => stuff.Get<CraftModKeyTable>()[0].Key,
        ItemDropType.QuestItem => stuff.Get<StuffQuestItems>()[0].Key,
        ItemDropType.Chest => stuff.Get<ChestKey>()[0].Key,
        ItemDropType.Blueprint => stuff.Get<CraftItemBlueprintMap>()[0].Key,
        ItemDropType.Contract => stuff.Get<TavernContracts>()[0].Key,
        ItemDropType.Nanite => stuff.Get<CraftNaniteKeys>()[0].Key,
        ItemDropType.Drawing => stuff.Get<CraftEquipmentTable>()[0].Key,
        ItemDropType.Character => stuff.Get<CharacterRewards>()[0].Key,
        ItemDropType.DTable => "materials_common",
    };

    private static RewardContent Row(ItemDropType type, string key, int amount) => new("test", type, key, amount);
}
