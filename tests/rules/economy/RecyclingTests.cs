/*
 * Checks recycling and chest opening through server calls, in a game that each test starts for
 * itself. A test first sets resource amounts, currency or warehouse capacity to a chosen edge,
 * then sends a request and compares the response with what the player holds afterwards. Expected
 * yields are read from the game tables, so changed balance values do not break the tests. One test
 * adds its own chests to those tables.
 */
namespace Brassfold.Cinderlot.Tests.Rules.Economy;

public sealed class RecyclingTests
{
    private const string Rifle = "weapon_second_hand_rifle";
    private const string Mod = "mod_strength_common";
    private const int Electronics = (int)ResourceEnum.ElectronicParts;

    /// <summary>
    /// Electronic parts gained from one common mod. The stack test expresses free room and gain as
    /// multiples of this number.
    /// </summary>
    private static readonly int PerMod = World.Stuff.GlobalVariables.Craft.ModSalvageCommon;

    [Fact]
    public async Task Recycling_equipment_adds_its_resource_and_removes_the_equipment()
    {
        Game game = await Game.StartAsync();
        EquipmentCommonTable row = game.Stuff.Get<EquipmentCommonTable>().Row(Rifle);
        // Starting from 1 instead of 0 separates the two figures checked below: AddedResources
        // holds the gain, ChangedResources the new total.
        game.Set(row.SalvageResourceType, 1);
        var request = new Msg.RecycleItemArgs(false, game.GiveEquipment(Rifle).Id);

        var response = await game.CallAsync(Calls.RecycleItem, request);

        Assert.Equal(row.SalvageResourceAmount, response.AddedResources[(int)row.SalvageResourceType]);
        Assert.Equal(row.SalvageResourceAmount + 1, response.ChangedResources[(int)row.SalvageResourceType]);
        Assert.Equal(request.ItemId, response.InventoryChangeResult.RemovedItems.Single().Id);
        // Sending the same request again must fail, which shows that the equipment has really left
        // the inventory.
        await game.RejectedAsync($"There is no {request.ItemId} item in inventory.", Calls.RecycleItem, request);
    }

    /// <summary>
    /// Without force only whole mods that fit are recycled: room for 3.5 mods takes 3 and leaves
    /// half a yield of space unused. With force a single mod goes even if it does not fit, and the
    /// gain is cut to the room left, so 0.5 of a yield is added and the rest is lost.
    /// </summary>
    [Theory]
    [InlineData(nameof(Calls.RecycleItem), 3.0, false, RecycleResultEnum.Success, 1, 1.0)]
    [InlineData(nameof(Calls.RecycleItem), 0.5, false, RecycleResultEnum.NotEnoughResourcesSpace, 0, 0.0)]
    [InlineData(nameof(Calls.RecycleItem), 0.5, true, RecycleResultEnum.Success, 1, 0.5)]
    [InlineData(nameof(Calls.RecycleManyItems), 3.5, false, RecycleResultEnum.Success, 3, 3.0)]
    [InlineData(nameof(Calls.RecycleManyItems), 20.0, false, RecycleResultEnum.Success, 10, 10.0)]
    [InlineData(nameof(Calls.RecycleManyItems), 0.5, false, RecycleResultEnum.NotEnoughResourcesSpace, 0, 0.0)]
    [InlineData(nameof(Calls.RecycleManyItems), -1.0, true, RecycleResultEnum.Success, 1, 0.0)] // an overfull store keeps its contents
    public async Task A_stack_of_mods_is_recycled_only_until_the_store_for_its_resources_is_full(
        string method, float roomInMods, bool force, RecycleResultEnum status, int recycled, float gainInMods)
    {
        Game game = await Game.StartAsync();
        IResourceHolder store = game.Store(ResourceEnum.ElectronicParts);
        // A negative room puts the store above its capacity: -1 starts it one mod yield over the
        // limit.
        float before = store.Capacity - roomInMods * PerMod;
        game.Set(ResourceEnum.ElectronicParts, before);
        ulong id = game.Give<ModItem>(Mod, 10).Id;

        // Both calls answer with the same response type but need different argument messages, so
        // the message is chosen by the method name.
        var response = await game.CallAsync<Msg.RecycleResponse>(
            method, method == nameof(Calls.RecycleItem) ? new Msg.RecycleItemArgs(force, id) : new Msg.RecycleManyItemsArgs(force, id));

        Assert.Equal(((int)status, 10 - recycled), (response.Status, game.Held(Mod)));
        Assert.Equal(gainInMods * PerMod, store.Amount - before);
        // The resource has no entry in the response when nothing was added, and the default of 0
        // covers that case.
        Assert.Equal(gainInMods * PerMod, response.AddedResources.GetValueOrDefault(Electronics));
    }

    [Fact]
    public async Task Recycling_contracts_and_blueprints_gives_soft_currency()
    {
        Game game = await Game.StartAsync();
        ContractItem contracts = game.Give<ContractItem>("contract_rare", 3);
        BlueprintItem blueprints = game.Give<BlueprintItem>("blueprint_ladle", 2);
        // With a balance of 0 at the start, the balance reported by the second call equals the sum
        // of both payouts.
        game.Set(CurrencyEnum.Soft, 0);

        // This call takes the whole stack of 3 contracts, while RecycleItem below takes one
        // blueprint of 2 and leaves the other.
        await game.CallAsync(Calls.RecycleManyItems, new Msg.RecycleManyItemsArgs(false, contracts.Id));
        var response = await game.CallAsync(Calls.RecycleItem, new Msg.RecycleItemArgs(false, blueprints.Id));

        Assert.Equal(3 * contracts.SalvageSoft + blueprints.SalvageSoft, response.ChangedCurrencies[(int)CurrencyEnum.Soft]);
        Assert.Equal((0, 1), (game.Held(contracts.Key), game.Held(blueprints.Key)));
    }

    [Fact]
    public async Task A_chest_can_be_opened_if_the_warehouse_has_room_for_one_unit_even_if_its_content_exceeds_the_capacity()
    {
        Game game = await Game.StartAsync();
        var request = new Msg.RecycleItemArgs(true, game.Give<ChestItem>("chest_materials").Id);
        LimitedItemsHolder general = game.Player.Inventory.GeneralInventory;

        // Capacity equal to the current count leaves no free place. Force is set in both requests
        // below and still does not get past a full tab.
        general.SetCapacity(general.Count);
        var rejected = new Msg.RecycleResponse(RecycleResultEnum.NotEnoughGeneralInventorySpace);
        Assert.Equal(rejected, await game.CallAsync(Calls.RecycleItem, request));
        Assert.Equal(
            rejected, await game.CallAsync(Calls.RecycleManyItems, new Msg.RecycleManyItemsArgs(true, request.ItemId)));

        // One free place is enough to open the chest. The content is not measured against the
        // capacity beforehand, so the tab ends up overfull.
        general.SetCapacity(general.Count + 1);
        var opened = await game.CallAsync(Calls.RecycleItem, request);
        Assert.All(opened.InventoryChangeItems.AddedItems, item => Assert.Equal(item.Count, game.Held(item.Key)));
        Assert.Equal(0, game.Held("chest_materials"));
        Assert.True(general.Count > general.Capacity);
    }

    [Fact]
    public async Task A_chest_cannot_be_opened_while_the_warehouse_tab_for_its_content_is_full()
    {
        const RecycleResultEnum general = RecycleResultEnum.NotEnoughGeneralInventorySpace;
        const RecycleResultEnum equipment = RecycleResultEnum.NotEnoughEquipmentInventorySpace;
        (string Content, RecycleResultEnum Result)[] chests =
        [
            ("CraftItem,material_plate_common", general),
            ("Mod,mod_strength_common", general),
            ("Chest,salvage_scrap_1", general),
            ("Nanite,nanite_red_rare", general),
            ("Contract,contract_uncommon", general),
            ("Blueprint,blueprint_pistol", general),
            ("UniqueEquipment,unique_pistol", equipment),
            ("Talisman,talisman_tutorial_base", RecycleResultEnum.Success),
            ("QuestItem,questitem_medkit", RecycleResultEnum.Success),
        ];
        // The index links the three lists: gift_0 is the key of the chest, the key of its content
        // row and the first entry of the gifts array.
        Game game = await Game.StartAsync(World.With(
        [
            .. chests.Index().Select(chest => ("ChestKeys.csv", $"gift_{chest.Index},Rare,1,gift,chest_open,0")),
            .. chests.Index().Select(chest => ("ChestContent.csv", $"gift_{chest.Index},{chest.Item.Content},1,0")),
        ]));
        // The chests must be handed out before the capacity drops, since they take up places in
        // the general tab themselves.
        ulong[] gifts = [.. chests.Select((_, index) => game.Give<ChestItem>($"gift_{index}").Id)];
        // With a capacity of 0, opening one chest never frees room for the content of the next, so
        // the order of the cases does not matter.
        game.Player.Inventory.GeneralInventory.SetCapacity(0, force: true);
        game.Player.Inventory.EquipmentInventory.SetCapacity(0, force: true);

        foreach ((ulong gift, (string content, RecycleResultEnum result)) in gifts.Zip(chests))
        {
            var response = await game.CallAsync(Calls.RecycleItem, new Msg.RecycleItemArgs(false, gift));
            // The content is placed on both sides so that a failure message names the chest
            // concerned.
            Assert.Equal((content, result), (content, (RecycleResultEnum)response.Status));
        }
    }

    [Fact]
    public async Task Recycling_by_rarity_does_not_affect_locked_equipment_and_higher_rarities()
    {
        Game game = await Game.StartAsync();
        EquipmentCommonTable row = game.Stuff.Get<EquipmentCommonTable>().Row(Rifle);
        // The rarity in the request is an inclusive upper limit: the common and the rare rifle go,
        // the epic one stays, and so does the locked common one.
        ulong[] recycled = [game.GiveEquipment(Rifle).Id, game.GiveEquipment(Rifle, RarityEnum.Rare).Id];
        game.GiveEquipment(Rifle, RarityEnum.Epic);
        game.GiveEquipment(Rifle).Lock();
        var request = new Msg.RecycleByRarityArgs(false, (int)RarityEnum.Rare);

        // There is room for the yield of one rifle but two qualify. The call is refused as a
        // whole, and both rifles must still be there for the second attempt.
        game.Set(row.SalvageResourceType, game.Store(row.SalvageResourceType).Capacity - row.SalvageResourceAmount);
        Assert.Equal(1, (await game.CallAsync(Calls.RecycleByRarity, request)).Status);

        game.Set(row.SalvageResourceType, 0);
        var response = await game.CallAsync(Calls.RecycleByRarity, request);
        Assert.Equal(recycled, response.InventoryChangeResult.RemovedItems.Select(item => item.Id));
        Assert.Equal(2 * row.SalvageResourceAmount, game.Store(row.SalvageResourceType).Amount);

        // Having nothing to recycle is a success with an empty list, not an error.
        var nothingLeft = await game.CallAsync(Calls.RecycleByRarity, request);
        Assert.Equal((0, 0), (nothingLeft.Status, nothingLeft.InventoryChangeResult.RemovedItems.Count));
    }

    [Fact]
    public async Task Talismans_cannot_be_recycled_and_equipment_cannot_be_recycled_in_stacks()
    {
        Game game = await Game.StartAsync();
        ulong talisman = game.Give<Item>("talisman_bath_duck").Id;
        ulong rifle = game.GiveEquipment(Rifle).Id;

        // Force is set in all three requests to show that it lifts limits on space, not on the
        // kind of item. The rifle fails only because RecycleManyItems needs a stackable item.
        await game.RejectedAsync("TalismanItem item is not supported", Calls.RecycleItem, new Msg.RecycleItemArgs(true, talisman));
        await game.RejectedAsync("IRecyclableItem interface.", Calls.RecycleManyItems, new Msg.RecycleManyItemsArgs(true, talisman));
        await game.RejectedAsync("IStackableItem interface.", Calls.RecycleManyItems, new Msg.RecycleManyItemsArgs(true, rifle));
    }
}
