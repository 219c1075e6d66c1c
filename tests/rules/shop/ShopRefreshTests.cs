using Brassfold.Cinderlot.Lib.Model.Shop;

namespace Brassfold.Cinderlot.Tests.Rules;

public sealed class ShopRefreshTests
{
    [Fact]
    public async Task Paid_refreshes_climb_to_the_last_step_and_the_free_one_brings_the_first_back()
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

        Assert.Equal(Shopping.Riches - costs.Sum(), game.Balance(CurrencyEnum.Soft));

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
    public async Task A_refresh_that_is_not_paid_leaves_the_shelves(CurrencyEnum currency, string text)
    {
        Game game = await Game.StartAsync(World.Town);
        CommonOffer[] before = [.. game.OnShelves()];

        await game.RefusedAsync(text, Calls.RefreshShopManually, new Msg.RefreshShopManuallyRequest((int)currency));

        Assert.Equal(before, game.OnShelves());
    }

    [Fact]
    public async Task Of_a_fill_that_was_replaced_twice_only_the_reserved_offer_is_left()
    {
        Game game = await Shopping.StartAsync();
        CommonOffer[] first = [.. game.OnShelves()];
        await game.CallAsync(Calls.ReserveOffer, new Msg.ReserveOfferRequest(first[0].Id));

        await RefreshAsync(game, CurrencyEnum.Soft);
        await game.BuyAsync(first[1]);
        await RefreshAsync(game, CurrencyEnum.Hard);

        await game.CannotBuyAsync("Stocks doesn't contains offer", first[2]);
        await game.RefusedAsync("you trying to reserve", Calls.ReserveOffer, new Msg.ReserveOfferRequest(first[2].Id));
        await game.CallAsync(Calls.ReserveOffer, new Msg.ReserveOfferRequest(first[0].Id));
        Assert.Equal(first[0].Id, (await game.BuyAsync(first[0])).OfferId);
    }

    [Fact]
    public async Task The_shop_is_the_same_after_a_login_unless_a_delivery_fell_due()
    {
        Game game = await Shopping.StartAsync();
        game.Player.Workshop.Level = 6;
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
    public async Task Watched_or_declined_the_refresh_advertisement_has_to_cool_down(string method, bool refills)
    {
        Game game = await Shopping.StartAsync();
        game.Host.Time.Advance(TimeSpan.FromDays(1));
        CommonOffer[] before = [.. game.OnShelves()];

        await game.CallAsync(method);

        Assert.NotNull(game.Pushed<Msg.RefreshShopManuallyResponse>(method + "Response").RefreshForAdsNextDate);
        Assert.Equal(refills, !before.SequenceEqual(game.OnShelves()));
        Assert.Equal(refills ? 1 : 0, game.Player.AdMarathon.TotalWatched);
        await game.RefusedAsync("[ForceRefreshShopForAds] timer is not ready. time left: ", Calls.ForceRefreshShopForAds);
    }

    [Fact]
    public async Task Hard_currency_for_an_advertisement_comes_once_in_a_cooldown()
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

    /// <summary>Writes a talisman's 2 and 2.0 alike, which the wire tells apart.</summary>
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
