/*
 * Plays workshop and car upgrades through the calls of a started game and compares three views of
 * the result: the snapshot, the pushed messages and the server's own model. The workshop test
 * walks through the levels, using the preview in each response as the expectation for the next
 * upgrade. Every test starts its own game, so no state passes between them.
 */
namespace Brassfold.Cinderlot.Tests.Rules.Economy;

public sealed class WorkshopUpgradeTests
{
    [Fact]
    public async Task Each_workshop_upgrade_has_the_price_and_the_rewards_that_its_preview_has_shown()
    {
        Game game = await Game.StartAsync();
        Workshop workshop = game.Player.Workshop;
        Msg.WorkshopUpgradeInfo preview = game.Snapshot.Workshop.WorkshopUpgradeInfo;
        game.Set(ResourceEnum.Scrap, 0);
        await game.RejectedAsync("Not enough resources to upgrade workshop", Calls.UpgradeWorkshop);

        // The preview has no price once the last level is reached, which ends the loop. Each pass
        // checks the upgrade against the preview taken before it, then moves on to the preview in
        // the response.
        while (preview.Price is not null)
        {
            game.Fund(game.Stuff.GetUpgradeBuildingPrice(BuildingUpgradeType.Workshop, preview.Level + 1));
            await game.CallAsync(Calls.UpgradeWorkshop);

            var response = game.Pushed(Pushes.UpgradeWorkshopResponse);
            Assert.Equal((preview.Price, preview.UnlockedRarity), (response.SpendedPrice, response.UnlockedRarity));
            Assert.Equal(
                preview.FreeBlueprints.Select(gift => gift.Key), response.FreeBlueprintsItemsChanges.AddedItems.Select(item => item.Key));
            Assert.All(preview.UnlockedDrawings, drawing => Assert.True(workshop.IsReceiptUnlocked(drawing.Key)));

            // The push about drawings is expected only if the level unlocks some, and then after
            // the upgrade response.
            string[] last =
                preview.UnlockedDrawings.Count > 0
                    ? [nameof(Pushes.UpgradeWorkshopResponse), nameof(Pushes.DrawingsUnlocked)]
                    : [nameof(Pushes.UpgradeWorkshopResponse)];
            Assert.Equal(last, game.PushNames.TakeLast(last.Length));
            preview = response.WorkshopUpgradeInfo;
        }

        Assert.Equal(game.Snapshot.Workshop.MaxLevel, workshop.Level);
        Assert.All(workshop.Rarities.Values, rarity => Assert.True(rarity.IsUnlocked));
        await game.RejectedAsync("Workshop already has max level", Calls.UpgradeWorkshop);
    }

    [Fact]
    public async Task A_new_workshop_shows_its_unlocked_drawings_and_the_locked_mods()
    {
        Game game = await Game.StartAsync();

        ILookup<bool, Msg.Drawing> byUnlocked = game.Snapshot.Workshop.Drawings.ToLookup(drawing => drawing.Receipt.Unlocked);
        Assert.Equal(new StuffHelper(game.Stuff).GetUnlockedDrawings(1), byUnlocked[true].Select(drawing => drawing.Key));
        Assert.Equal([(int)ReceiptProductType.Mod], byUnlocked[false].Select(drawing => drawing.Receipt.Product.ProductType).Distinct());
        Assert.Equal([(int)RarityEnum.Common], game.Snapshot.Workshop.Rarities);

        Msg.Receipt rifle = byUnlocked[true].Single(drawing => drawing.Key == "design_second_hand_rifle").Receipt;
        Assert.Equal([1, 2, 3, 4, 5], rifle.LinkedReceipts.Select(linked => linked.Product.Rarity));
        // Links go one level deep: the rifle lists its five rarities, but those receipts list no
        // further ones.
        Assert.All(rifle.LinkedReceipts, linked => Assert.Empty(linked.LinkedReceipts));
    }

    [Fact]
    public async Task Car_upgrades_must_be_bought_in_order()
    {
        Game game = await Game.StartAsync();
        IReceipt first = game.Player.Workshop.Receipts["car_fuel_1"];
        IReceipt second = game.Player.Workshop.Learn(DrawingFactory.Create("car_fuel_2", game.Stuff, new StuffHelper(game.Stuff)));
        // The expected value must be read before the upgrade, because the purchase changes this
        // stat.
        int tank = game.Player.Garage.Stats[CarStatsEnum.Fuel] + ((CarUpgradeProduct)first.Product).UpgradeAmount;

        game.Fund(second.Price);
        await game.RejectedAsync("You can't upgrade stat Fuel to 2, current level 0", Calls.UpgradeCar, second.Key);

        game.Fund(first.Price);
        var response = await game.CallAsync(Calls.UpgradeCar, first.Key);
        Assert.Equal((tank, tank), (response.NewValue, game.Player.Garage.Stats[CarStatsEnum.Fuel]));

        // Buying level 1 again fails too: a receipt is accepted only if its level is the current
        // one plus one.
        game.Fund(first.Price);
        await game.RejectedAsync("You can't upgrade stat Fuel to 1, current level 1", Calls.UpgradeCar, first.Key);
    }
}
