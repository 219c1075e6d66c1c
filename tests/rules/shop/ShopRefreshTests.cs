using Brassfold.Cinderlot.Lib.Model.Shop;

namespace Brassfold.Cinderlot.Tests.Rules;

public sealed class ShopRefreshTests
{
    [Fact]
    public async Task The_price_of_a_paid_shop_refresh_rises_up_to_a_maximum_and_is_reset_by_the_next_free_refresh()
    {
        Game game = await Shopping.StartAsync();
        IReadOnlyList<StuffService> steps = game.Stuff.Get<StuffService>().WithKey(ServiceTypeEnum.shop_refresh_soft);
        int[] costs = [.. steps.Select(step => step.Cost), steps[^1].Cost];

        foreach (int cost in costs)
        {
            Msg.RefreshShopManuallyResponse refreshed = await RefreshAsync(game, CurrencyEnum.Soft);
            Assert.Equal(cost, refreshed.SubtractedResources.PriceUnits.Single().Amount);
            Assert.Equal(game.Snapshot.Shop.HardRefreshPrice, refreshed.HardRefreshPrice);
        }

        Assert.Equal(Shopping.InitialMoney - costs.Sum(), game.Balance(CurrencyEnum.Soft));

        await game.CallAsync(Calls.ShopTimerTick);
        Assert.Empty(game.PushNames);

        TimeSpan interval = game.Player.Shop.DeliveryTimer.Interval;
        game.Host.Time.Advance(3.25 * interval);
        await game.CallAsync(Calls.ShopTimerTick);
        var tick = game.Pushed(Pushes.ShopTick);
        Assert.Equal((0.75 * interval).TotalMilliseconds, tick.NextTickDelay);
        Assert.Equal(game.Snapshot.Shop.SoftRefreshPrice, tick.SoftRefreshPrice);
    }

    [Theory]
    [InlineData(CurrencyEnum.Exp, "Exp is not supported as shop refresh price")]
    [InlineData(CurrencyEnum.Hard, "Not enough currency")]
    public async Task The_shop_offers_stay_unchanged_if_the_player_cannot_pay_for_a_refresh(CurrencyEnum currency, string text)
    {
        Game game = await Game.StartAsync(World.Town);
        CommonOffer[] before = [.. game.GetCurrentOffers()];

        await game.RejectedAsync(text, Calls.RefreshShopManually, new Msg.RefreshShopManuallyRequest((int)currency));

        Assert.Equal(before, game.GetCurrentOffers());
    }

    [Fact]
    public async Task After_two_refreshes_only_a_reserved_offer_can_still_be_bought()
    {
        Game game = await Shopping.StartAsync();
        CommonOffer[] first = [.. game.GetCurrentOffers()];
        await game.CallAsync(Calls.ReserveOffer, new Msg.ReserveOfferRequest(first[0].Id));

        await RefreshAsync(game, CurrencyEnum.Soft);
        await game.BuyAsync(first[1]);
        await RefreshAsync(game, CurrencyEnum.Hard);

        await game.CannotBuyAsync("Stocks doesn't contains offer", first[2]);
        await game.RejectedAsync("you trying to reserve", Calls.ReserveOffer, new Msg.ReserveOfferRequest(first[2].Id));
        await game.CallAsync(Calls.ReserveOffer, new Msg.ReserveOfferRequest(first[0].Id));
        Assert.Equal(first[0].Id, (await game.BuyAsync(first[0])).OfferId);
    }

    [Fact]
    public async Task The_shop_offers_stay_the_same_after_a_login_unless_a_free_refresh_is_due()
    {
        Game game = await Shopping.StartAsync();
        game.Player.Workshop.Level = 6;
        await game.LoginAgainAsync(); // unlocks the rarities of this level
        Msg.RefreshShopManuallyResponse left = await RefreshAsync(game, CurrencyEnum.Soft);

        await game.LoginAgainAsync();
        Msg.Shop shop = game.Snapshot.Shop;
        Assert.Equal(ByValue(left.SoftStock), ByValue(shop.SoftCommonStock));
        Assert.Equal(ByValue(left.HardStock), ByValue(shop.HardCommonStock));
        Assert.Equal(left.SoftRefreshPrice, shop.SoftRefreshPrice);

        await game.LoginAgainAsync(away: TimeSpan.FromDays(3));
        Assert.NotEqual(left.SoftStock.Offers[0].Id, game.Snapshot.Shop.SoftCommonStock.Offers[0].Id);
        Assert.NotEqual(left.SoftRefreshPrice, game.Snapshot.Shop.SoftRefreshPrice);
    }

    [Theory]
    [InlineData(nameof(Calls.ForceRefreshShopForAds), true)]
    [InlineData(nameof(Calls.ForceRefreshShopSkipAds), false)]
    public async Task The_ad_for_a_refresh_has_a_cooldown_even_if_it_was_skipped(string method, bool refreshes)
    {
        Game game = await Shopping.StartAsync();
        game.Host.Time.Advance(TimeSpan.FromDays(1));
        CommonOffer[] before = [.. game.GetCurrentOffers()];

        await game.CallAsync(method);

        Assert.NotNull(game.Pushed<Msg.RefreshShopManuallyResponse>(method + "Response").RefreshForAdsNextDate);
        Assert.Equal(refreshes, !before.SequenceEqual(game.GetCurrentOffers()));
        Assert.Equal(refreshes ? 1 : 0, game.Player.AdMarathon.TotalWatched);
        await game.RejectedAsync("[ForceRefreshShopForAds] timer is not ready. time left: ", Calls.ForceRefreshShopForAds);
    }

    [Fact]
    public async Task An_ad_that_gives_gems_can_be_watched_only_once_per_cooldown()
    {
        Game game = await Game.StartAsync(World.Town);
        game.Host.Time.Advance(TimeSpan.FromDays(1));
        int amount = (int)game.Stuff.GlobalVariables.RewardedAds.AdHardAmount;

        await game.CallAsync(Calls.GetHardForAds);
        Assert.Equal(amount, game.Pushed(Pushes.GetHardForAdsResponse).Amount);
        await game.LoginAgainAsync();
        await game.CallAsync(Calls.GetHardForAds);

        Assert.Empty(game.PushNames);
        Assert.Equal(amount, game.Balance(CurrencyEnum.Hard));
    }

    /// <summary>Converts decimals such as 2.0 to 2. Both are equal, but messages store them differently.</summary>
    private static Msg.StockMessage ByValue(Msg.StockMessage stock)
    {
        IEnumerable<Msg.OfferContent> goods = stock.Offers.SelectMany(offer => offer.Content);
        foreach (Msg.Stat stat in goods.SelectMany(content => content.Item?.Stats ?? []))
            stat.Value = (decimal)(double)(decimal)stat.Value;
        return stock;
    }

    private static Task<Msg.RefreshShopManuallyResponse> RefreshAsync(Game game, CurrencyEnum currency) =>
        game.CallAsync(Calls.RefreshShopManually, new Msg.RefreshShopManuallyRequest((int)currency));
}
