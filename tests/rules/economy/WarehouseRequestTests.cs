/*
 * Checks the warehouse requests of a player: locking, destroying, expanding tabs and reforging.
 * Each test starts a game, sends requests by name or through the session, and compares responses
 * or pushed messages with the inventory. Refused requests are often followed by a valid one on the
 * same items, which shows that the refusal left them usable. Prices and capacities come from the
 * game tables or from the login snapshot.
 */
namespace Brassfold.Cinderlot.Tests.Rules.Economy;

public sealed class WarehouseRequestTests
{
    private const string Rifle = "weapon_second_hand_rifle";
    private const string Plate = "material_plate_common";

    [Fact]
    public async Task The_warehouse_of_a_new_player_has_the_base_capacity_and_contains_one_common_mod()
    {
        Game game = await Game.StartAsync();

        Msg.Inventory warehouse = game.Snapshot.Inventory;
        StorageStruct storage = game.Stuff.GlobalVariables.Storage;
        Assert.Equal(("mod_random_common", 1), (warehouse.ModItems.Single().Key, warehouse.ModItems.Single().Count));
        Assert.Equal(storage.WarehouseCapacityBase, warehouse.GeneralInventoryCapacity);
        Assert.Equal(storage.EquipmentCapacityBase, warehouse.EquipmentInventoryCapacity);
    }

    [Fact]
    public async Task Locked_equipment_cannot_be_destroyed_until_it_is_unlocked()
    {
        Game game = await Game.StartAsync();
        ulong id = game.GiveEquipment(Rifle).Id;

        await game.CallAsync(Calls.LockItem, new Msg.LockItemArgs(id));
        Assert.Equal(new Msg.LockItemResponse(id, true), game.Pushed(Pushes.LockItemResponse));
        // The refusal must leave the rifle in place, because the same id is unlocked and destroyed
        // afterwards.
        await game.RejectedAsync("ServerSession.DestroyItem Item can`t be destroyed.", Calls.DestroyItem, new Msg.DestroyItemRequest(id));

        await game.CallAsync(Calls.UnlockItem, new Msg.UnlockItemArgs(id));
        Assert.False(game.Pushed(Pushes.UnlockItemResponse).IsLocked);
        var destroyed = await game.CallAsync(Calls.DestroyItem, new Msg.DestroyItemRequest(id));
        Assert.Equal(id, destroyed.InventoryChange.RemovedItems.Single().Id);
        Assert.False(game.Player.Inventory.Contains(id));
    }

    [Fact]
    public async Task The_player_can_destroy_one_unit_of_an_item_or_the_whole_stack()
    {
        Game game = await Game.StartAsync();
        ulong id = game.Give<CraftItem>(Plate, 5).Id;

        // DestroyItem takes one unit, so the stack of 5 is reported as changed to 4. DestroyItems
        // takes the remaining 4, and the stack is then reported as removed.
        var one = await game.CallAsync(Calls.DestroyItem, new Msg.DestroyItemRequest(id));
        Assert.Equal(4, one.InventoryChange.ChangedItems.Single().Count);

        var all = await game.CallAsync(Calls.DestroyItems, new Msg.DestroyItemsRequest(id));
        Assert.Equal(id, all.InventoryChange.RemovedItems.Single().Id);
        Assert.Equal(0, game.Held(Plate));
    }

    [Fact]
    public async Task Materials_cannot_be_locked_and_talismans_cannot_be_destroyed()
    {
        Game game = await Game.StartAsync();
        ulong plates = game.Give<Item>(Plate).Id;
        ulong talisman = game.Give<Item>("talisman_bath_duck").Id;
        ulong rifle = game.GiveEquipment(Rifle).Id;

        await game.RejectedAsync("is not implement ILockableItem", Calls.LockItem, new Msg.LockItemArgs(plates));
        await game.RejectedAsync("No holder contains 999 id item.", Calls.UnlockItem, new Msg.UnlockItemArgs(999));
        await game.RejectedAsync("DestroyItem Only destroyables are supported.", Calls.DestroyItem, new Msg.DestroyItemRequest(talisman));
        // A rifle can be destroyed with DestroyItem, but DestroyItems is refused because equipment
        // does not stack.
        await game.RejectedAsync("DestroyItems Only stackables are supported.", Calls.DestroyItems, new Msg.DestroyItemsRequest(rifle));
        await game.RejectedAsync("DestroyItems There is no 999 item in inventory.", Calls.DestroyItems, new Msg.DestroyItemsRequest(999));
    }

    [Theory]
    [InlineData(nameof(Calls.ExpandGeneralInventory), InventoryItemEnum.Mod, InventoryState.General)]
    [InlineData(nameof(Calls.ExpandEquipmentInventory), InventoryItemEnum.Equipment, InventoryState.Equipment)]
    public async Task Each_purchased_expansion_enlarges_a_warehouse_tab_by_one_step(
        string request, InventoryItemEnum kind, InventoryState tab)
    {
        Game game = await Game.StartAsync();
        var holder = (LimitedItemsHolder)game.Player.Inventory.GetItemsHolder(kind);
        // Computed before both requests, so a refused request that still enlarged the tab would
        // make the final capacity one step too large.
        int grown = holder.Capacity + game.Stuff.GlobalVariables.Storage.CapacityStep;
        Msg.PriceUnitMessage step = game.Snapshot.Inventory.ExpandInventoryItemsHolderCapacityPrice.PriceUnits.Single();
        var currency = (CurrencyEnum)step.CurrencyType;

        // One unit less than the price must be refused, and the exact price below must be accepted
        // and leave a balance of 0.
        game.Set(currency, step.Amount - 1);
        await game.RejectedAsync($"[{request}] You dont have enough currency to pay", request);

        game.Set(currency, step.Amount);
        var response = await game.CallAsync<Msg.ExpandInventoryResponse>(request);
        Assert.Equal(((int)tab, grown, grown, 0), (response.TabType, response.Capacity, holder.Capacity, game.Balance(currency)));
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(0)]
    [InlineData(int.MaxValue)]
    public async Task An_expansion_with_an_invalid_number_of_steps_is_rejected(int steps)
    {
        Game game = await Game.StartAsync();
        // The largest possible balance rules out a lack of hard currency as the reason for the
        // refusal.
        game.Set(CurrencyEnum.Hard, int.MaxValue);
        string before = game.DescribeHoldings();

        // ThrowsAny also accepts classes derived from ArgumentException, such as
        // ArgumentOutOfRangeException.
        Assert.ThrowsAny<ArgumentException>(() => game.Session.ExpandGeneralInventory(steps));
        Assert.Equal(before, game.DescribeHoldings());
    }

    [Fact]
    public async Task Reforging_an_item_changes_the_rolls_of_its_affixes_but_not_the_affixes_themselves()
    {
        Game game = await Game.StartAsync();
        EquipmentItem old = game.GiveEquipment(Rifle, RarityEnum.Rare, "mod_strength_rare");
        // Locked to show that reforging is still allowed and that the lock is kept on the result.
        old.Lock();
        NaniteItem nanites = game.Give<NaniteItem>("nanite_red_rare", 2);
        var request = new Msg.ReforgeItemRequest(old.Id, nanites.Id);
        var prices = new ReforgePriceHolder();
        prices.Init(game.Stuff);

        // With no soft currency the request fails on its price, and neither the rifle nor the
        // nanites may be used up, since the same request is sent again below.
        game.Set(CurrencyEnum.Soft, 0);
        await game.RejectedAsync($"Cannot pay price for reforge item {old.Id}", Calls.ReforgeItem, request);
        // The two ids are swapped, so the rifle stands where a nanite is expected. In the next
        // line the nanite is valid, but it is also the item to reforge.
        await game.RejectedAsync("is not nanite", Calls.ReforgeItem, new Msg.ReforgeItemRequest(nanites.Id, old.Id));
        await game.RejectedAsync("item is not supported", Calls.ReforgeItem, new Msg.ReforgeItemRequest(nanites.Id, nanites.Id));

        // Grants what the price asks for, so the soft balance must be 0 again at the end.
        game.Fund(prices.GetPrice(old.ReforgeRecipe, old.Rarity));
        var response = await game.CallAsync(Calls.ReforgeItem, request);

        // Logging in again replaces the player data, so the checks below see the stored result.
        // The reference in old keeps the roll from before, which works only because reforging does
        // not change that object.
        await game.LoginAsync();
        var reforged = (EquipmentItem)game.Player.Inventory.Get(old.Id);
        Assert.Equal((true, 1, old.Affixes.Single().Affix), (reforged.IsLocked, reforged.MercyPoints, reforged.Affixes.Single().Affix));
        Assert.NotEqual(old.Affixes.Single().Roll, reforged.Affixes.Single().Roll);
        Assert.Equal(old.Id, response.ResultItem.Id);
        // One nanite of the 2 is used, and the stack is reported as changed with 1 left.
        Assert.Equal((nanites.Id, 1), response.InventoryChange.ChangedItems.Select(item => (item.Id, item.Count)).Single());
        Assert.Equal(0, game.Balance(CurrencyEnum.Soft));
    }
}
