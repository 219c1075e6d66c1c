/*
 * Buys shop offers in a running game and compares the reply with the price shown, the balance, the
 * stock and the goods the player then holds. Most tests start a game, refresh the stock until a
 * certain table row is offered, and then either buy the offer or expect a refusal with a certain
 * text. Levels, balances and quantities are set directly on the live model beforehand, so that a
 * test reaches its case without playing up to it. Where an offer must outlive later refreshes, the
 * test reserves it first.
 */
using Brassfold.Cinderlot.Lib.Model.Shop;
using Brassfold.Cinderlot.Tests.Rules.Places;

namespace Brassfold.Cinderlot.Tests.Rules;

public sealed class PurchaseTests
{
    private const string Medkits = "misc_medkit_coins";

    [Fact]
    public async Task All_offers_for_coins_and_gems_in_the_shop_tables_can_be_offered_and_bought()
    {
        IStuff stuff = World.Town;
        ShopOffersTableBase[] rows =
        [
            .. stuff.Get<ShopCraftMaterialsTable>(), .. stuff.Get<ShopResourcesTable>(), .. stuff.Get<ShopMiscTable>(),
            .. stuff.Get<ShopBarOffersTable>(), .. stuff.Get<ShopTalismanOffersMap>(), .. stuff.Get<ShopGoldOffers>(),
        ];

        // A new game for each row keeps the purchases, levels and money of one row from
        // influencing the next.
        foreach (ShopOffersTableBase row in rows)
        {
            Game game = await Shopping.StartAsync();
            // The levels must be set before the refresh, because a row that is still locked is not
            // offered. Rows of tables without such a level get 1.
            game.Player.Tavern.Level = (row as ShopBarOffersTable)?.TavernLevelUnlock ?? 1;
            game.Player.Workshop.Level =
                (row as ShopCraftMaterialsTable)?.ForgeUnlockLevel ?? (row as ShopTalismanOffersMap)?.ForgeUnlockLevel ?? 1;
            CommonOffer offer = game.RefreshUntilOffered(row.Key);

            await game.CallAsync(Calls.ReserveOffer, new Msg.ReserveOfferRequest(offer.Id));
            // What the player is shown comes from this push, so the purchase is held to the
            // announcement and not to the model's own offer.
            Msg.Offer shown = game.Pushed(Pushes.ReserveOfferResult).ReservedOffer;
            float before = Owned(game, shown.Content.Single());
            Msg.PurchaseOfferResponse bought = await game.BuyAsync(offer);

            Assert.Equal(shown.Price, bought.Price);
            // The balance may differ from the initial money by the price alone, so the refreshes
            // and the reservation must have cost nothing.
            Assert.Equal(Shopping.InitialMoney - offer.Cost().Amount, game.Balance(row.Currency));
            // Some goods carry no amount and count as one: an amount of 0 must raise the holdings
            // by 1, an amount of 50 by 50.
            Assert.Equal(before + Math.Max(1, shown.Content[0].Amount), Owned(game, shown.Content[0]), tolerance: 0.01);
            // An empty result would equal a newly made message, so this demands that the reply
            // tells what was received.
            Assert.NotEqual(new Msg.ConsumeOfferResultMessage(), bought.ConsumeOfferResult);
            Assert.Equal(bought.IsOfferRemoved, !game.GetCurrentOffers().Contains(offer));
        }

        // Expresses any kind of goods as a number that a purchase raises: the amount in the store,
        // the step a service has reached, 0 or 1 for a drawing, and otherwise the number of items
        // held.
        static float Owned(Game game, Msg.OfferContent goods) => (OfferContentEnum)goods.Type switch
        {
            OfferContentEnum.ResourceOfferContent => game.Store((ResourceEnum)goods.ResourceType).Amount,
            OfferContentEnum.ServiceOfferContent => game.Player.Services.Get(goods.ServiceKey).Index,
            OfferContentEnum.DrawingOfferContent => game.Player.Workshop.IsReceiptUnlocked(goods.Drawing.Key) ? 1 : 0,
            _ => game.Held(goods.Item.Key),
        };
    }

    [Fact]
    public async Task The_offer_of_a_blueprint_shows_the_stats_of_its_unique_equipment()
    {
        Game game = await Shopping.StartAsync();

        // The content is made directly by the factory, so the test does not depend on a blueprint
        // turning up in the stock.
        BlueprintOfferContent blueprint = OfferContentFactory.CreateBlueprintOfferContent(
            (BlueprintItem)game.Make("blueprint_pistol"), RarityEnum.Epic, game.Stuff, game.Player.Workshop);

        Assert.Contains(blueprint.Intervals!.Stats, range => range.Stat == StatType.FirePower);
    }

    [Fact]
    public async Task An_offer_that_wrongly_lists_a_blueprint_as_a_design_cannot_be_bought()
    {
        string blueprint = World.Stuff.Get<CraftEquipmentBlueprintsMap>()[0].Key;
        Game game = await Shopping.StartAsync(
            World.With(("ShopCraftMaterials.csv", $"slip,1000000,Soft,10,Designs,{blueprint},1,Common,1")));
        CommonOffer offer = game.RefreshUntilOffered("slip");

        // Tried without the blueprint and again with it in the inventory, because owning it must
        // not change the refusal.
        await game.CannotBuyAsync($"{blueprint} is a blueprint, not a design", offer);
        game.Give<Item>(blueprint);
        await game.CannotBuyAsync($"{blueprint} is a blueprint, not a design", offer);
    }

    [Fact]
    public async Task A_player_can_buy_the_units_of_an_offer_in_several_purchases()
    {
        Game game = await Shopping.StartAsync();
        CommonOffer offer = game.RefreshUntilOffered(Medkits);
        // Quantity and cost are read before the first purchase, because the expectations below
        // start from the full stock. With 3 units at 10 coins, the first reply leaves 2 units, the
        // second removes the offer and costs 20, and the vendor gains experience for 30 coins.
        int units = offer.Quantity;
        int cost = offer.Cost().Amount;

        Msg.PurchaseOfferResponse first = await game.BuyAsync(offer);
        Msg.PurchaseOfferResponse rest = await game.BuyAsync(offer, units - 1);

        Assert.Equal((false, units - 1), (first.IsOfferRemoved, first.OfferQuantity));
        Assert.Equal((true, 0), (rest.IsOfferRemoved, rest.OfferQuantity));
        Assert.Equal(cost * (units - 1), rest.Price.PriceUnits.Single().Amount);
        Assert.Equal(cost * units * game.Stuff.GlobalVariables.Shop.SoftToExpExchangeRate, game.Player.Shop.Vendor.Experience);

        // The second purchase was added to the stack of the first.
        Msg.ItemsHolderChangeMessage change = rest.ConsumeOfferResult.InventoryChange.Single();
        Assert.Empty(change.AddedItems);
        // The changed entry carries the new total of the stack, not the number of units just
        // added.
        Assert.Equal(game.Held("questitem_medkit"), change.ChangedItems.Last().Count);
        // An offer that is sold out leaves the stock, so its id is unknown from then on.
        await game.CannotBuyAsync($"Stocks doesn't contains offer you trying to get. Requested OfferId: {offer.Id}", offer);
    }

    /// <summary>
    /// Each case breaks one condition: a quantity below one, more units than are left, or too few
    /// coins. The one with int.MaxValue must fail on the quantity, although the price of so many
    /// units would not even fit into an int.
    /// </summary>
    [Theory]
    [InlineData(3, 0, Shopping.InitialMoney, "Wrong quantity argument - 0")]
    [InlineData(3, -3, Shopping.InitialMoney, "Wrong quantity argument - -3")]
    [InlineData(3, 5, Shopping.InitialMoney, "more quantity \"5\" that offer has \"3\"")]
    [InlineData(3, int.MaxValue, Shopping.InitialMoney, "more quantity")]
    [InlineData(0, 1, Shopping.InitialMoney, "more quantity \"1\" that offer has \"0\"")]
    [InlineData(3, 1, 1, "Can not pay")]
    public async Task A_rejected_purchase_changes_nothing(int left, int quantity, int coins, string text)
    {
        Game game = await Shopping.StartAsync();
        CommonOffer offer = game.RefreshUntilOffered(Medkits);
        // Stock and coins are set after the refresh, so that they describe the offer that is about
        // to be bought.
        offer.SetQuantity(left);
        game.Set(CurrencyEnum.Soft, coins);

        await game.CannotBuyAsync(text, offer, quantity);

        Assert.Equal((left, 0f), (offer.Quantity, game.Player.Shop.Vendor.Experience));
    }

    [Fact]
    public async Task A_player_can_buy_fuel_if_the_fuel_storage_is_full_but_not_if_it_already_exceeds_its_capacity()
    {
        Game game = await Shopping.StartAsync();
        IResourceHolder fuel = game.Store(ResourceEnum.Fuel);
        // Exactly full is the limit that still allows a purchase. With a capacity of 100, a store
        // holding 100 accepts the fuel and goes above it; from then on the next purchase is
        // refused.
        game.Set(ResourceEnum.Fuel, fuel.Capacity);

        await game.BuyAsync(game.RefreshUntilOffered("resource_fuel_coins"));

        Assert.True(fuel.Amount > fuel.Capacity);
        await game.CannotBuyAsync(
            "Processing ResourceOfferContent over capacity not allowed", game.RefreshUntilOffered("resource_fuel_coins"));
    }

    [Fact]
    public async Task Each_further_speed_up_of_the_manor_production_costs_more_until_the_last_one_is_sold()
    {
        // Sales are switched off, because a discounted price would not equal the cost in the
        // step's row.
        Game game = await Shopping.StartAsync(World.Edited(("BaseStats.csv", GeneratorTests.WithoutSales)));
        IReadOnlyList<StuffService> steps = game.Stuff.Get<StuffService>().WithKey(ServiceTypeEnum.manor_speedup);
        // Taken before the first purchase, because the index of a step counts the seconds saved
        // since the beginning: after the step with index 2, the interval is two seconds shorter
        // than this one, not than the one before.
        TimeSpan interval = game.Player.Manor.DeliveryTimer.Interval;
        CommonOffer kept = game.RefreshUntilOffered("misc_manor_speedup");
        // The reservation carries this offer through the refreshes in the loop. It is needed at
        // the end, when no new offer of this kind can be had.
        game.Player.Shop.ReserveOffer(kept.Id);

        foreach (StuffService step in steps)
        {
            Msg.PurchaseOfferResponse bought = await game.BuyAsync(game.RefreshUntilOffered(kept.Key));

            Assert.Equal(step.Cost, bought.Price.PriceUnits.Single().Amount);
            long ticks = bought.ConsumeOfferResult.ServiceConsumeResult.ManorTickInterval;
            Assert.Equal(interval - TimeSpan.FromSeconds(step.Index), new TimeSpan(ticks));
        }

        // An offer from before the last step is still in stock, but its service has no further
        // step to sell. New offers of it are no longer made, so the search for one gives up with
        // an exception.
        await game.CannotBuyAsync("Trying to process Service with max index", kept);
        Assert.Throws<InvalidOperationException>(() => game.RefreshUntilOffered(kept.Key));
    }

    [Fact]
    public async Task Purchases_before_a_shop_refresh_count_towards_the_limit_of_a_gold_offer()
    {
        Game game = await Shopping.StartAsync();
        // More than two units are needed, so that some are left after two have been bought.
        ShopGoldOffers row = game.Stuff.Get<ShopGoldOffers>().First(row => row.ItemAmount > 2);
        (CommonOffer earlier, CommonOffer later) = game.GetOldAndNewOffer(row.Key);

        // Both offers come from the same row and share one limit. With an amount of 5, buying 2 of
        // the later one leaves 3 on the earlier one and on any newly generated one, and buying
        // those 3 uses up the limit.
        await game.BuyAsync(later, 2);
        await game.CannotBuyAsync($"that offer has \"{row.ItemAmount - 2}\"", earlier, row.ItemAmount);
        Assert.Equal(row.ItemAmount - 2, game.RefreshUntilOffered(row.Key).Quantity);
        await game.BuyAsync(earlier, row.ItemAmount - 2);

        await game.LoginAgainAsync();
        // The limit must have been saved with the player: even a refresh after the login may not
        // bring the row back.
        game.Player.Shop.Refresh(game.Player);
        Assert.DoesNotContain(game.GetCurrentOffers(), offer => offer.Key == row.Key);

        // One second more than the refresh time ends the period for certain, and the full amount
        // is on offer again.
        game.Host.Time.Advance(TimeSpan.FromHours(row.OfferRefreshTime, seconds: 1));
        Assert.Equal(row.ItemAmount, game.RefreshUntilOffered(row.Key).Quantity);
    }

    [Fact]
    public async Task A_talisman_with_a_purchase_limit_cannot_be_bought_more_often_than_allowed()
    {
        Game game = await Shopping.StartAsync();
        // A maximum of 0 stands for no limit, so such rows are of no use here.
        ShopTalismanOffersMap row = game.Stuff.Get<ShopTalismanOffersMap>().First(row => row.MaxBuyoutAmount > 0);
        game.Player.Workshop.Level = row.ForgeUnlockLevel;
        CommonOffer kept = game.RefreshUntilOffered(row.Key);
        // Reserved before the limit is reached, because afterwards no offer of this talisman could
        // be found to test with.
        game.Player.Shop.ReserveOffer(kept.Id);

        for (int bought = 0; bought < row.MaxBuyoutAmount; bought++)
            await game.BuyAsync(game.RefreshUntilOffered(row.Key));

        // The reserved offer stays in stock but has no units left once the limit is used up.
        await game.CannotBuyAsync("that offer has \"0\"", kept);
        Assert.Equal(row.MaxBuyoutAmount, game.Player.Inventory.TalismansInventory.Items.Count(item => ((TalismanItem)item).IsLocked));
        Assert.Throws<InvalidOperationException>(() => game.RefreshUntilOffered(row.Key));
    }

    // At each login, talismans that the shop sells get the highest values of all stat bonuses up to their level.
    [Fact]
    public void Talismans_in_the_shop_have_fixed_bonuses_because_a_login_would_change_random_ones()
    {
        foreach (ShopTalismanOffersMap offer in World.Stuff.Get<ShopTalismanOffersMap>())
        {
            IReadOnlyList<TalismanBonuses> bonuses = World.Stuff.Get<TalismanBonuses>().WithKey(offer.TalismanKey);
            // One row per level with equal minimum and maximum leaves a random roll a single
            // possible value, so a later change to the highest value alters nothing.
            Assert.Distinct(bonuses.Select(bonus => bonus.TalismanLevel));
            Assert.All(bonuses, bonus => Assert.Equal(bonus.BonusMaxValue, bonus.BonusMinValue));
        }
    }

    [Fact]
    public async Task Only_the_first_purchase_of_a_real_money_pack_gives_the_double_amount()
    {
        Game game = await Shopping.StartAsync();
        Assert.Equal(game.Stuff.Get<ShopRealTable>().Select(row => row.Key), game.Snapshot.Shop.HardStock.Offers.Select(pack => pack.Key));

        // The first pack is left out of the deliveries. After the login at the end, it must be the
        // only one with WasShown set.
        foreach (HardOffer pack in game.Player.Shop.HardStock.CurrentObjects.Skip(1))
        {
            // These packs cannot be bought with the normal purchase call, neither one nor several,
            // so the loop delivers them in another way.
            await game.CannotBuyAsync("not supported", pack);
            await game.CannotBuyAsync("You try purchase more that 1 quantity in not common offer", pack, 2);

            int amount = game.Stuff.Get<ShopRealTable>().Row(pack.Key).BaseAmount;
            // A base amount of 100 must give 200 the first time and 100 the second. Both calls
            // read IsDouble anew.
            Assert.Equal(2 * amount, game.Deliver(pack.Id, pack.IsDouble ? 2 : 1).AddedCurrencies[(int)CurrencyEnum.Hard]);
            Assert.Equal(amount, game.Deliver(pack.Id, pack.IsDouble ? 2 : 1).AddedCurrencies[(int)CurrencyEnum.Hard]);
        }

        await game.LoginAgainAsync();
        Assert.Equal(game.Snapshot.Shop.HardStock.Offers[0], Assert.Single(game.Snapshot.Shop.HardStock.Offers, offer => offer.WasShown));
    }

    [Fact]
    public async Task The_vendor_has_the_bonuses_of_all_reached_levels()
    {
        Game game = await Shopping.StartAsync();
        Table<ShopShopKeeperTable> levels = game.Stuff.Get<ShopShopKeeperTable>();
        IVendor vendor = game.Player.Shop.Vendor;
        // No vendor level may have this bonus. The bonus would have no effect, because ShopReal.csv alone defines what players get for real
        // money.
        Assert.DoesNotContain(levels, level => level.BonusType == VendorBonus.HardGainIncrease);

        // Adds the mean of two thresholds. If level 3 needs 100 and level 4 needs 200, the vendor
        // gets 150: he is on level 3 and half way to the next.
        vendor.AddExperience((levels.Row(3).Experience + levels.Row(4).Experience) / 2f, out Vendor.AddExperienceResult halfway);
        Assert.Equal((3, 0.5f, levels.Row(4).BonusType), (halfway.Level, halfway.LevelProgress, halfway.NextBonus.Key));
        // The first level brings no bonus, so the list starts with that of level 2. The bonus of
        // level 4 is only announced as the next one.
        Assert.Equal([levels.Row(2).BonusType, levels.Row(3).BonusType], halfway.Bonuses.Select(bonus => bonus.Key));

        // Far more than the last level needs. The experience must stop at the last threshold, and
        // the purchase that follows may not raise it further.
        vendor.AddExperience(float.MaxValue, out _);
        Msg.PurchaseOfferResponse bought = await game.BuyAsync(game.RefreshUntilOffered(Medkits));
        Assert.Equal((levels.Count, 1f, true), (bought.VendorLevel, bought.VendorLevelProgress, bought.IsVendorMaxExperience));
        Assert.Equal(new Msg.VendorBonus(), bought.VendorNextBonus);
        Assert.Equal(levels[^1].Experience, vendor.Experience);
    }
}
