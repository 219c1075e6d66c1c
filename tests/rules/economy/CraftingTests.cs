namespace Brassfold.Cinderlot.Tests.Rules.Economy;

public sealed class CraftingTests
{
    private const string RifleDesign = "design_second_hand_rifle";
    private const string StartingMod = "mod_random_common";

    [Fact]
    public async Task A_mod_that_is_reserved_for_crafting_can_be_returned_to_the_warehouse_only_once()
    {
        Game game = await Game.StartAsync();
        game.Give<Item>(StartingMod, 2);
        game.Give<Item>("material_plate_common");

        var reserved = await game.CallAsync(Calls.ReserveMod, new Msg.ReserveModArgs(0, StartingMod));
        Assert.Equal((1, 2), (reserved.ReservedModItem.Count, reserved.ItemsChanges.ChangedItems.Single().Count));
        await game.RejectedAsync("is taken", Calls.ReserveMod, new Msg.ReserveModArgs(0, StartingMod));
        await game.RejectedAsync("is not a mod", Calls.ReserveMod, new Msg.ReserveModArgs(1, "material_plate_common"));
        await game.RejectedAsync("No holder contains nothing key item.", Calls.ReserveMod, new Msg.ReserveModArgs(1, "nothing"));

        await game.CallAsync(Calls.UnreserveMod, new Msg.UnreserveModArgs(0));
        await game.RejectedAsync("key '0' was not present", Calls.UnreserveMod, new Msg.UnreserveModArgs(0));

        await game.CallAsync(Calls.ReserveMod, new Msg.ReserveModArgs(2, StartingMod));
        await game.CallAsync(Calls.ReserveMod, new Msg.ReserveModArgs(1, StartingMod));
        var released = await game.CallAsync(Calls.ReleaseMods);
        Assert.Equal([2, 1], released.UnreservedModItems.Select(slot => slot.Key));
        Assert.Equal(3, game.Held(StartingMod));

        await game.CallAsync(Calls.ReserveMod, new Msg.ReserveModArgs(0, StartingMod));
        await game.LoginAgainAsync();
        Assert.Equal(3, game.Held(StartingMod));
    }

    [Fact]
    public async Task Crafted_equipment_has_the_previewed_stats_and_costs_the_price_of_its_rarity()
    {
        Game game = await Game.StartAsync();
        Workshop workshop = game.Player.Workshop;
        workshop.AddRarity(RarityEnum.Rare);
        game.Give<Item>("mod_strength_rare");
        await game.CallAsync(Calls.ReserveMod, new Msg.ReserveModArgs(0, "mod_strength_rare"));
        Price price = workshop.GetEquipmentReceipt(RifleDesign, RarityEnum.Rare).Price;
        game.Fund(price);

        var preview = await game.CallAsync(
            Calls.GetCraftingEquipmentItemStats, new Msg.GetCraftingEquipmentItemStatsRequest(RifleDesign, (int)RarityEnum.Rare));
        var response = await game.CallAsync(
            Calls.CraftEquipmentItem, new Msg.CraftEquipmentItemArgs(RifleDesign, (int)RarityEnum.Rare));

        Msg.Item piece = response.ItemsChanges.AddedItems.Single();
        Assert.Equal(((int)RarityEnum.Rare, "mod_strength_rare"), (piece.Rarity, piece.Affixes.Single().Source));
        Assert.Equal(preview.Stats.Select(range => range.Stat).Order(), piece.Stats.Select(stat => stat.Type).Order());
        Assert.All(preview.Stats, range =>
            Assert.InRange<decimal>(piece.Stats.Single(stat => stat.Type == range.Stat).Value, range.Min, range.Max));
        Assert.Equal([0], response.RemovedReservedModIndexes);
        Assert.Empty(workshop.ReservedMods);
        Assert.Equal((0, 0), (game.Store(ResourceEnum.Scrap).Amount, game.Held("mod_strength_rare")));
        Assert.Single(game.PushNames, name => name.StartsWith("Blacksmith"));
        Assert.Equal(new EquipmentItemLogEntry(RifleDesign, RarityEnum.Rare), workshop.CraftHistoryLog.Single());

        await game.LoginAsync();
        Assert.NotNull(game.Player.Inventory.Get(piece.Id));
    }

    [Fact]
    public async Task The_player_does_not_pay_for_equipment_that_cannot_be_crafted()
    {
        Game game = await Game.StartAsync();
        var common = new Msg.CraftEquipmentItemArgs(RifleDesign, (int)RarityEnum.Common);
        game.Set(ResourceEnum.Scrap, 0);
        await game.RejectedAsync("Can not pay Price:, ResourcePriceUnit", Calls.CraftEquipmentItem, common);

        game.Fund(game.Player.Workshop.Receipts[RifleDesign].Price * 100);
        await game.RejectedAsync("Rarity Epic is not unlocked.", Calls.CraftEquipmentItem, new Msg.CraftEquipmentItemArgs(RifleDesign, 3));
        await game.RejectedAsync("None is not a rarity", Calls.CraftEquipmentItem, new Msg.CraftEquipmentItemArgs(RifleDesign, 6));
        await game.RejectedAsync("EquipmentProduct is not supported", Calls.CraftItem, new Msg.CraftItemRequest(RifleDesign, 1));

        game.Player.Inventory.EquipmentInventory.SetCapacity(0, force: true);
        await game.RejectedAsync("No free space", Calls.CraftEquipmentItem, common);

        game.Give<Item>(StartingMod);
        await game.CallAsync(Calls.ReserveMod, new Msg.ReserveModArgs(0, StartingMod));
        await game.CallAsync(Calls.ReserveMod, new Msg.ReserveModArgs(1, StartingMod));
        await game.RejectedAsync("ReservedMods count (2) is more than drawing can apply (1)", Calls.CraftEquipmentItem, common);
    }

    [Fact]
    public async Task A_design_without_ingredients_cannot_be_crafted()
    {
        Game game = await Game.StartAsync(World.With(
            ("CraftEquipmentDesign.csv", "rifle_for_free,Equipment,weapon_second_hand_rifle,recipe_gum,1,1,Common"),
            ("CraftItemDesign.csv", "plate_for_free,CraftMaterial,material_plate_common,recipe_plait,1,1")));

        await game.RejectedAsync(
            "rifle_for_free has no ingredients", Calls.CraftEquipmentItem, new Msg.CraftEquipmentItemArgs("rifle_for_free", 0));
        await game.RejectedAsync("plate_for_free has no ingredients", Calls.CraftItem, new Msg.CraftItemRequest("plate_for_free", 1));
    }

    [Fact]
    public async Task Crafting_with_a_blueprint_can_cost_nothing_but_the_blueprint()
    {
        Game game = await Game.StartAsync(World.With(
            ("CraftEquipmentBlueprints.csv", "blueprint_rifle,weapon_second_hand_rifle,,Rare,1,1,Equipment")));
        game.Give<Item>("blueprint_rifle");

        await game.CallAsync(Calls.CraftEquipmentItem, new Msg.CraftEquipmentItemArgs("blueprint_rifle", (int)RarityEnum.Common));

        Assert.Equal(0, game.Held("blueprint_rifle"));
    }

    [Theory]
    [InlineData(0, "craftItemRequest.Count must be positive.")]
    [InlineData(-1, "craftItemRequest.Count must be positive.")]
    [InlineData(1_000_000_000, "Can not pay")]
    [InlineData(int.MaxValue, "Can not pay")]
    public async Task An_invalid_or_unaffordable_number_of_units_cannot_be_crafted(int count, string error)
    {
        Game game = await Game.StartAsync();
        await game.RejectedAsync(error, Calls.CraftItem, new Msg.CraftItemRequest("design_medkit", count));
    }

    [Fact]
    public async Task Crafting_several_units_costs_several_times_the_price_but_gives_the_experience_for_one()
    {
        Game game = await Game.StartAsync();
        Price price = game.Player.Workshop.Receipts["design_medkit"].Price;
        int medkits = game.Held("questitem_medkit");
        game.Fund(price * 3);

        await game.CallAsync(Calls.CraftItem, new Msg.CraftItemRequest("design_medkit", 3));

        int experience = price.PriceUnits.Cast<ResourcePriceUnit>()
            .Sum(unit => unit.Amount * game.Stuff.Get<StuffResources>().Row(unit.ResourceType.ToString()).BlacksmithExp);
        Assert.Equal((medkits + 3, 0), (game.Held("questitem_medkit"), game.Store(ResourceEnum.Scrap).Amount));
        Assert.Equal((experience, 3), (game.Player.Workshop.Blacksmith.Experience, game.Player.Workshop.CraftHistoryLog.Count));
    }

    [Fact]
    public async Task A_full_warehouse_does_not_prevent_crafting_if_the_used_ingredients_make_enough_room()
    {
        Game game = await Game.StartAsync();
        IReceipt receipt = game.Player.Workshop.Receipts.Values
            .First(each => each is { Product: ModProduct, Unlocked: false } && each.Price.PriceUnits.Any(unit => unit is ItemPriceUnit));
        var request = new Msg.CraftItemRequest(receipt.Key, 1);
        game.Fund(receipt.Price);
        await game.RejectedAsync(receipt.Key + " receipt is not unlocked.", Calls.CraftItem, request);

        game.Player.Workshop.UnlockReceipt(receipt.Key);
        LimitedItemsHolder general = game.Player.Inventory.GeneralInventory;
        general.SetCapacity(general.Count);
        await game.CallAsync(Calls.CraftItem, request);

        Assert.Equal(1, game.Held(((ModProduct)receipt.Product).ItemKey));
    }

    [Fact]
    public async Task The_first_blueprint_unlocks_its_recipe_and_each_crafted_item_uses_up_one_blueprint()
    {
        Game game = await Game.StartAsync();
        game.Give<Item>("blueprint_pistol");
        game.Fund(game.Player.Workshop.Receipts["blueprint_pistol"].Price * 2);
        Msg.BlueprintsUnlocked unlocked = game.Connection.AllPushed<Msg.BlueprintsUnlocked>(nameof(Pushes.BlueprintsUnlocked)).Single();
        Assert.True(unlocked.Blueprints.Single().Receipt.Unlocked);

        var response = await game.CallAsync(Calls.CraftItem, new Msg.CraftItemRequest("blueprint_pistol", 2));

        Assert.Equal(2, response.ItemsChanges.AddedItems.Where(item => item.IsUnique).Select(item => item.Id).Distinct().Count());
        Assert.Equal(1, game.Held("blueprint_pistol"));
    }
}
