using Brassfold.Cinderlot.Lib.Model.Shop;

namespace Brassfold.Cinderlot.Tests.Rules.Developer;

/// <summary>Tests purchases with real money. The test store delivers them like a real one, but without a payment.</summary>
public sealed class TrialStoreTests
{
    private const string Pack = "gems_pocket";
    private const string RoadPack = "offer_road_pack";
    private const string SoupCard = "offer_soup_card";

    /// <summary>In these tables, the purchase of the road pack triggers another offer.</summary>
    private static readonly IStuff Series = World.With(
        ("ShopSpecialOffersKeys.csv", $"thanks,road_pack,0.99,0,a,b,SpecialOfferPurchased,{RoadPack},0,60,1,1,,,false"));

    [Fact]
    public async Task The_first_purchase_of_a_gem_pack_gives_the_double_amount_and_further_ones_the_normal_amount()
    {
        Game game = await Game.StartAsync(Series, developerTools: true);
        ShopRealTable row = game.Stuff.Get<ShopRealTable>().Row(Pack);

        Assert.Equal((2 * row.BaseAmount, 1), await BuyGemsAsync(game));
        Assert.Equal((row.BaseAmount, 2), await BuyGemsAsync(game));
        await game.LoginAgainAsync();
        Assert.Equal((row.BaseAmount, 3), await BuyGemsAsync(game));

        Assert.Equal([Pack], game.Player.Shop.PurchasedSpecialOffers);
        Assert.Equal(3 * row.DefaultPrice, game.Player.Shop.CurrencyRealSpent);
        Assert.Equal(0, game.Player.Shop.Vendor.Experience);
    }

    [Fact]
    public async Task A_special_offer_can_be_bought_only_once_and_triggers_the_next_offer()
    {
        Game game = await Game.StartAsync(Series, developerTools: true);
        foreach (string key in (string[])[RoadPack, SoupCard])
        {
            SpecialOffer offer = game.Player.Shop.TryAddSpecialOffer(game.Stuff.Get<ShopSpecialOffersKeys>().Row(key), game.Player)!;
            await game.RejectedAsync($"{key} is not on sale", Calls.BuyInTrialStore, key);
            offer.IsActive = true;
        }

        Msg.TSaleResponse sold = await game.CallAsync(Calls.BuyInTrialStore, RoadPack);
        Assert.Equal((true, 1), (sold.IsOfferRemoved, sold.PurchaseNumber));
        Assert.Equal("thanks", game.Pushed(Pushes.AddSpecialOffer).SpecialOffer.Key);
        Assert.Equal(2, (await game.CallAsync(Calls.BuyInTrialStore, SoupCard)).PurchaseNumber);
        await game.RejectedAsync($"{RoadPack} is not on sale", Calls.BuyInTrialStore, RoadPack);
        string goods = game.GetCurrentOffers().First().Key;
        await game.RejectedAsync($"{goods} is not on sale", Calls.BuyInTrialStore, goods);

        // The player has not logged out before, as after a crash, so the login shows only data that was saved immediately.
        await game.LoginAsync();
        Assert.Equal(["thanks"], game.Player.Shop.SpecialStock.CurrentObjects.Select(offer => offer.Key));
        Assert.Equal("subscription_soup", game.Snapshot.Subscriptions.Single().Key);
    }

    [Fact]
    public async Task A_special_offer_that_wrongly_lists_a_blueprint_as_a_drawing_cannot_be_bought()
    {
        string plan = World.Stuff.Get<CraftEquipmentBlueprintsMap>()[0].Key;
        Game game = await Game.StartAsync(
            World.With(("ShopSpecialOffersContent.csv", $"road_pack,Drawing,{plan},1,Rare")), developerTools: true);
        game.Give<Item>(plan);
        game.Player.Shop.TryAddSpecialOffer(game.Stuff.Get<ShopSpecialOffersKeys>().Row(RoadPack), game.Player)!.IsActive = true;

        await game.RejectedAsync($"{plan} is a blueprint, not a design", Calls.BuyInTrialStore, RoadPack);
    }

    private static async Task<(int Gems, int Number)> BuyGemsAsync(Game game)
    {
        int before = game.Balance(CurrencyEnum.Hard);
        Msg.TSaleResponse sold = await game.CallAsync(Calls.BuyInTrialStore, Pack);
        Assert.False(sold.IsOfferRemoved);
        Assert.Equal(game.Balance(CurrencyEnum.Hard) - before, sold.ConsumeOfferResult.AddedCurrencies[(int)CurrencyEnum.Hard]);
        return (game.Balance(CurrencyEnum.Hard) - before, sold.PurchaseNumber);
    }
}
