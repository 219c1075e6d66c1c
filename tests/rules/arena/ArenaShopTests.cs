using static Brassfold.Cinderlot.Tests.Rules.ArenaSetup;

namespace Brassfold.Cinderlot.Tests.Rules;

public class ArenaShopTests
{
    private static readonly Call<Msg.PurchaseArenaShopOfferRequest, Msg.PurchaseArenaShopOfferResponse> Purchase =
        Calls.PurchaseArenaShopOffer;

    private static readonly TimeSpan Period = TimeSpan.FromMinutes(Balance.OfferSetTimer);

    // There are only two offers, so the shop always contains both: three medkits for all players, and one manual from the second league on.
    private static readonly IStuff SmallShop = World.Edited(("ABTesting.csv", World.StartInTown), ("PromoterShop.csv", table =>
        $"""
        {table.Split('\n')[0]}
        open,1,VictoryToken,6,QuestItem,questitem_medkit,3,Common,{CommonLeagues[0].Key},0
        gated,1,VictoryToken,6,QuestItem,questitem_manual,1,Rare,{CommonLeagues[1].Key},0
        """));

    [Fact]
    public async Task An_offer_can_be_bought_until_it_is_sold_out()
    {
        Game game = await Game.StartAsync(SmallShop);
        await game.RejectedAsync("Can not pay", Purchase, Order(game, "open", 1));
        game.Set(CurrencyEnum.VictoryToken, 18);
        await game.RejectedAsync("Quantity must be positive", Purchase, Order(game, "open", -1));
        await game.RejectedAsync("You try purchase more quantity \"4\" that offer has \"3\".", Purchase, Order(game, "open", 4));

        var first = await game.CallAsync(Purchase, Order(game, "open", 2));
        await game.LoginAgainAsync();
        var second = await game.CallAsync(Purchase, Order(game, "open", 1));

        // The player has not logged out since the second purchase, so the login shows only data that was saved immediately.
        await game.LoginAsync();
        Assert.Equal((false, 1, true, 0), (first.IsOfferRemoved, first.OfferQuantity, second.IsOfferRemoved, second.OfferQuantity));
        Assert.Equal((3, 0), (game.Held("questitem_medkit"), game.Balance(CurrencyEnum.VictoryToken)));
        Assert.DoesNotContain(game.Player.Arena.Shop.Offers.CurrentObjects, offer => offer.Key == "open");
    }

    [Fact]
    public async Task An_offer_for_a_higher_league_is_shown_but_cannot_be_bought_yet()
    {
        Game game = await Game.StartAsync(SmallShop);
        game.Set(CurrencyEnum.VictoryToken, 6);
        await game.RejectedAsync("Offer requirements does not match", Purchase, Order(game, "gated", 1));

        game.Player.Arena.HighestSeasonLeague = CommonLeagues[1].Key;
        await game.CallAsync(Purchase, Order(game, "gated", 1));

        Assert.Equal(1, game.Held("questitem_manual"));
    }

    [Fact]
    public async Task Only_a_reserved_offer_is_still_available_after_two_renewals()
    {
        Game game = await Game.StartAsync(SmallShop);
        game.Set(CurrencyEnum.VictoryToken, 100);
        game.Player.Arena.HighestSeasonLeague = CommonLeagues[1].Key;
        var (kept, lost) = (Order(game, "open", 1), Order(game, "gated", 1));
        await game.CallAsync(Calls.ReserveArenaShopOffer, new Msg.ReserveArenaShopOfferRequest(kept.OfferId));

        await RenewOnTime(game);
        await RenewOnTime(game);

        await game.CallAsync(Purchase, kept);
        await game.RejectedAsync("does not contain this CommonOffer", Purchase, lost);
    }

    [Fact]
    public async Task Each_early_renewal_of_the_arena_shop_costs_the_next_price_in_the_table_until_the_next_free_renewal()
    {
        Game game = await Game.StartAsync(World.Town);
        var prices = game.Stuff.Get<StuffService>().WithKey(ServiceTypeEnum.pvp_shop_refresh_vtokens);
        Msg.ArenaShopMessage start = game.Snapshot.Arena.Shop;
        ulong[] shown = [.. start.Stock.Offers.Select(offer => offer.Id)];
        var forCoins = new Msg.RefreshShopManuallyRequest((int)CurrencyEnum.Soft);
        await game.RejectedAsync("Soft is not supported as shop refresh price", Calls.ArenaShopManualRefresh, forCoins);

        foreach (StuffService step in prices.Append(prices[^1]))
        {
            game.Set(CurrencyEnum.VictoryToken, step.Cost);
            var request = new Msg.RefreshShopManuallyRequest((int)CurrencyEnum.VictoryToken);
            var renewed = await game.CallAsync(Calls.ArenaShopManualRefresh, request);
            Assert.Equal((12, start.IndexHard), (renewed.Stock.Offers.Count, renewed.IndexHard));
            Assert.Empty(renewed.Stock.Offers.Select(offer => offer.Id).Intersect(shown));
            shown = [.. renewed.Stock.Offers.Select(offer => offer.Id)];
            Assert.Equal(0, game.Balance(CurrencyEnum.VictoryToken));
        }

        await game.CallAsync(Calls.ArenaShopRefreshTimerTick);
        Assert.Empty(game.PushNames);
        Assert.Equal(start.VictoryTokenRefreshPrice, (await RenewOnTime(game)).VictoryTokensRefreshPrice);
    }

    private static Msg.PurchaseArenaShopOfferRequest Order(Game game, string key, int quantity) =>
        new(game.Snapshot.Arena.Shop.Stock.Offers.Single(offer => offer.Key == key).Id, quantity);

    private static async Task<Msg.ArenaShopTickResponse> RenewOnTime(Game game)
    {
        game.Host.Time.Advance(Period + TimeSpan.FromSeconds(1));
        await game.CallAsync(Calls.ArenaShopRefreshTimerTick);
        return game.Pushed(Pushes.ArenaShopRefreshTick);
    }
}
