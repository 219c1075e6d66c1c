/*
 * Exercises the town shop from the player's side: purchases, limits, new offers, adverts and
 * rejected payments, including lost connections and outdated offers. Most tests start with InShop,
 * find a suitable offer with Stock, open its window with Open and then buy. The client changes its
 * own data before the server answers, so assertions before Settle check that prediction and those
 * after it check the confirmed result. AssertSameAfterLogin then compares the client's state with
 * what a new login delivers.
 */
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Fsm.Shop;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.Model.Workshop;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Shop;
using Brassfold.Cinderlot.ViewModel.Stats;
using Brassfold.Common.Model.Account;
using Zelkor.Proto.Data;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class ShopTests
{
    /// <summary>
    /// Small step used to get just past a deadline, or multiplied to wait for a repeated request.
    /// </summary>
    private static readonly TimeSpan Moment = TimeSpan.FromSeconds(1);

    [Fact]
    public void If_a_player_buys_several_units_the_price_is_deducted_immediately_and_the_items_arrive_with_the_response()
    {
        using TestClient game = InShop();
        // More than three units are required so that the offer still has a row after three are
        // bought, which the Single lookup below relies on.
        ICommonOffer offer =
            Stock(game, found => found is { IsRepurchasable: true, Quantity.Value: > 3, OfferContent: [IItemOfferContent] });
        // Read after Stock, because its refills cost Soft and would distort the comparison.
        int balance = game.Balance(CurrencyEnum.Soft);
        int quantity = offer.Quantity.Value;

        IItemProductInfoWindowViewModel window = Open(game, offer);
        // The window starts at one unit, so two increments make three.
        window.IncrementQuantity();
        window.IncrementQuantity();
        window.Buy();

        // No Settle has run yet: the price is already gone while further purchases are blocked
        // until the response arrives.
        Assert.Equal(balance - 3 * offer.Price.Amount(), game.Balance(CurrencyEnum.Soft));
        Assert.False(game.TownShop.CanPurchase.Value);
        Assert.IsType<ShopEntryState>(game.Window);
        game.Settle();
        Assert.True(game.TownShop.CanPurchase.Value);
        Assert.Equal(quantity - 3, game.Get<IShopViewModel>().SoftCommonOffers.Single(row => row.Id == offer.Id).Quantity.Value);
        // A payment left pending here would mean that the deducted price was never settled with
        // the response.
        Assert.Empty(game.Get<IWalletIntrenal>().PendingPayments);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void An_offer_that_the_player_has_opened_can_still_be_bought_after_new_offers_have_arrived()
    {
        using TestClient game = InShop();
        ICommonOffer offer = Stock(game, found => found.OfferContent is [IItemOfferContent]);
        IItemProductInfoWindowViewModel window = Open(game, offer);

        // Two deliveries replace the stock twice while the window stays open, so the offer is no
        // longer on the shelf when it is bought.
        Deliver(game);
        Deliver(game);
        Assert.DoesNotContain(game.Get<IShopViewModel>().SoftCommonOffers, row => row.Id == offer.Id);
        while (window.IsQuantityStepperIncrementButtonInteractive.Value) window.IncrementQuantity();
        // Computed after the quantity has been raised to its limit, since the total depends on it.
        int left = game.Balance(CurrencyEnum.Soft) - window.Quantity.Value * offer.Price.Amount();
        window.Buy();
        game.Settle();
        // The offer is used up by now, so one more purchase by ID must leave the balance
        // unchanged.
        game.TownShop.Purchase(offer.Id, 1);

        Assert.Equal(left, game.Balance(CurrencyEnum.Soft));
        game.AssertSameAfterLogin();
    }

    /// <summary>
    /// With 3, the first purchase leaves 2 and the second one takes them. With 5, the limit is
    /// reached at once and the second attempt must add nothing. Both cases end with 5 items.
    /// </summary>
    [Theory]
    [InlineData(3)]
    [InlineData(5)] // the maximum quantity that a player can buy per day
    public void Purchases_of_an_offer_count_towards_its_daily_limit_even_after_the_shop_has_received_new_offers(int bought)
    {
        using TestClient game = InShop();
        IClientSession session = game.Session;
        // Opened before the delivery, so the first purchase goes through a window that belongs to
        // the earlier offers.
        IItemProductInfoWindowViewModel window = Open(game, OnShelf()!);
        Deliver(game);

        while (window.Quantity.Value < bought) window.IncrementQuantity();
        window.Buy();
        game.Settle();
        // If the offer is sold out, the old window stays in use and its Buy is the attempt beyond
        // the limit.
        if (OnShelf() is { } rest) Open(game, rest);
        while (window.IsQuantityStepperIncrementButtonInteractive.Value) window.IncrementQuantity();
        window.Buy();
        game.Settle();

        Assert.Null(OnShelf());
        Assert.Equal(5, game.Warehouse.Peek("chest_lost_property"));
        // The same session object shows that the attempts did not force a new login.
        Assert.Same(session, game.Session);
        game.AssertSameAfterLogin();

        // Searches the current shelf by key on each call and gives null once the offer is gone.
        ICommonOffer? OnShelf() => game.TownShop.HardCommonOffers.FirstOrDefault(offer => offer.Key == "gold_lost_property");
    }

    [Fact]
    public void After_purchases_of_different_kinds_of_offers_client_and_server_have_the_same_data()
    {
        using TestClient game = InShop(EmptyStorages);
        // Each round ends with a refill, so later rounds can meet kinds of offers that were
        // missing before.
        for (int refill = 0; refill < 3; refill++)
        {
            // Keeps one offer per type of first content. Soft offers come first, so they win when
            // both lists contain the same type.
            IEnumerable<ICommonOffer> goods = game.TownShop.SoftCommonOffers.Concat(game.TownShop.HardCommonOffers)
                .DistinctBy(offer => offer.OfferContent[0].GetType());
            // The query is lazy and reads the shop's lists, which purchases can change. ToArray
            // fixes the selection before the first one.
            foreach (ICommonOffer offer in goods.ToArray())
            {
                Open(game, offer).Buy();
                game.Settle();
                // Some purchases leave the product window open, and it has to be closed before the
                // next offer is shown.
                if (game.Window is ItemProductInfoState) game.GoBack();
            }

            game.TownShop.RefreshForSoft();
            game.Settle();
        }

        // Shows that purchases really went through, as a shop that refused them all would also
        // match the server.
        Assert.True(game.TownShop.VendorModel is { Level.Value: > 1 } or { LevelProgress.Value: > 0 });
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_player_can_buy_in_the_shop_after_the_connection_was_lost_during_a_request_for_new_offers()
    {
        using TestClient game = InShop();
        game.Get<IShopViewModel>().Refresh();
        // Held from here on, so the request for new offers reaches the server but its answer does
        // not reach the client.
        game.Connection.Responses.Hold();
        game.Get<IRefreshPanelViewModel>().RefreshForHard();
        // A refresh for Hard also blocks the button for Soft while the answer is outstanding.
        Assert.False(game.Get<IRefreshPanelViewModel>().SoftRefreshButton.IsInteractive.Value);
        Open(game, game.TownShop.SoftCommonOffers[0]);

        // The order matters: the connection is cut first, so releasing the held responses can no
        // longer deliver them to the client.
        game.Connection.Cut();
        game.Connection.Responses.Release();
        game.CutAndReconnect();

        // The product window opened during the request is closed again, and the purchase lock from
        // the lost request is lifted.
        Assert.IsType<ShopEntryState>(game.Window);
        Assert.True(game.TownShop.CanPurchase.Value);
        Open(game, Stock(game, found => found.OfferContent is [IItemOfferContent])).Buy();
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData(CurrencyEnum.Soft)]
    [InlineData(CurrencyEnum.Hard)]
    public void If_a_player_pays_for_new_shop_offers_with_the_last_money_a_second_click_shows_no_error(CurrencyEnum currency)
    {
        using TestClient game = InShop();
        List<string> toasts = game.WatchToasts();
        game.Get<IShopViewModel>().Refresh();
        IRefreshPanelViewModel panel = game.Get<IRefreshPanelViewModel>();
        bool isHard = currency == CurrencyEnum.Hard;
        IPrice price = (isHard ? panel.HardRefreshPrice : panel.SoftRefreshPrice).Price.Value!;
        Action tap = isHard ? panel.RefreshForHard : panel.RefreshForSoftSuccess;
        // For Soft the panel has separate methods for a click with enough money and one without.
        // The second click takes the latter, since the first has spent everything.
        Action secondTap = isHard ? panel.RefreshForHard : panel.RefreshForSoftFailed;
        // Exactly the price, so the balance is 0 after the first tap.
        game.Get<IPlayerCurrenciesModelInternal>().Set(currency, price.Amount());

        tap();
        // Follows without Settle, so the second click falls into the time when the first request
        // is still unanswered.
        secondTap();

        Assert.Empty(toasts);
        Assert.IsType<ShopEntryRefreshState>(game.Window);
    }

    [Fact]
    public void New_shop_offers_arrive_on_time_even_if_the_client_has_requested_them_too_early()
    {
        using TestClient game = InShop();
        game.Host.Clock.Stop(); // the game repeats its request after five seconds
        // Stops one minute before the delivery is due, which makes the tick below premature.
        game.Advance(game.TownShop.DeliveryTimer.TimeLeft - TimeSpan.FromMinutes(1));
        ICommonOffer old = game.TownShop.SoftCommonOffers[0];

        game.TownShop.DeliveryTimerTick();
        game.Settle();
        Assert.False(game.TownShop.CanPurchase.Value);
        // Five seconds, enough for the repeated request. The delivery is then still 55 seconds
        // away, so the old offer must remain.
        game.Advance(5 * Moment);
        Assert.True(game.TownShop.CanPurchase.Value);
        Assert.Contains(old, game.TownShop.SoftCommonOffers);

        // 60 seconds cover the remaining 55, and the new offers must now come without another tick
        // from the test.
        game.Advance(TimeSpan.FromMinutes(1));
        Assert.DoesNotContain(old, game.TownShop.SoftCommonOffers);
    }

    [Fact]
    public void A_purchase_may_fill_a_storage_above_its_capacity_but_the_next_purchase_is_rejected()
    {
        using TestClient game = InShop(seed =>
        {
            // Leaves room for a single unit in each storage, so the first purchase is allowed
            // although it may overshoot, and the second finds the storage full.
            foreach ((ResourceEnum resource, var store) in seed.Player.ResourcesHolder.Resources) seed.Set(resource, store.Capacity - 1);
        });
        List<string> toasts = game.WatchToasts();

        // Stock is called again for the second purchase, because the first may have used up the
        // offer.
        Open(game, Stock(game, IsFuel)).Buy();
        game.Settle();
        Assert.Empty(toasts);
        Open(game, Stock(game, IsFuel)).Buy();

        Assert.Equal(["shop_buy_text_full_storage"], toasts);
        game.AssertSameAfterLogin();

        static bool IsFuel(ICommonOffer offer) => offer.OfferContent is [IResourceOfferContent { ResourceType: ResourceEnum.Fuel }];
    }

    [Fact]
    public void A_design_that_the_player_already_has_cannot_be_bought()
    {
        using TestClient game = InShop();
        game.Get<IWorkshopModel>().Upgrade();
        game.Settle();
        ICommonOffer offer = Stock(game, found => found.OfferContent is [IDrawingOfferContent]);
        string design = ((IDrawingOfferContent)offer.OfferContent[0]).Drawing.Key;
        // The design is taught through the seed of a new login, so the player knows it while the
        // same offer is still in the shop.
        game.LogIn(seed => seed.Player.Workshop.Learn(Lib.Model.Workshop.DrawingFactory.Create(design, seed.Stuff, new(seed.Stuff))));
        game.Enter(DowntownState.OpenShop);
        List<string> toasts = game.WatchToasts();

        // Found again by ID, as the offer object from before belongs to the previous login.
        Open(game, game.TownShop.SoftCommonOffers.Single(held => held.Id == offer.Id)).Buy();

        Assert.Equal(["shop_buy_text_known_design"], toasts);
        Assert.Empty(game.Get<IWalletIntrenal>().PendingPayments);
    }

    [Fact]
    public void After_upgrades_of_the_workshop_the_shop_shows_the_new_stats_of_a_design()
    {
        using TestClient game = InShop(seed => seed.FillStores(1_000_000));
        game.Get<IWorkshopModel>().Upgrade();
        game.Settle();
        ICommonOffer offer = Stock(game, found => found.OfferContent is [IDrawingOfferContent { StatIntervals: not null }]);
        string[] old = ShownStats();

        // Four more upgrades after the first one, counted by the level each should reach.
        for (int level = 3; level <= 6; level++)
        {
            game.Get<IWorkshopModel>().Upgrade();
            game.Settle();
        }

        // Taken before the login, so it shows whether the running client has updated the stats by
        // itself.
        string[] shown = ShownStats();

        game.LogIn();
        game.Enter(DowntownState.OpenShop);
        var design = (IDrawingOfferContent)game.TownShop.SoftCommonOffers.Single(same => same.Id == offer.Id).OfferContent[0];
        Assert.NotEqual(old, shown);
        // The stats after a new login serve as the reference. The check before it rules out that
        // nothing changed at all.
        Assert.Equal(Format(StatViewModelFactory.Create(design.StatIntervals!)), shown);

        string[] ShownStats()
        {
            ICommonOfferViewModel window = Open(game, offer).Offer.Value!;
            // Closes the window so that the caller is back in the shop. The view model was taken
            // before and can still be read.
            game.GoBack();
            return Format(((IDrawingOfferContentViewModel)window.OfferContent[0]).StatIntervals);
        }

        static string[] Format(IEnumerable<IStatIntervalBaseViewModel> ranges) => [.. ranges.Select(UITextHelper.StatValueFormatter.Format)];
    }

    [Fact]
    public void If_an_offer_cannot_be_bought_the_player_sees_the_reason_and_no_call_is_sent()
    {
        using TestClient game = InShop(seed => seed.Set(CurrencyEnum.Hard, 0));
        List<string> toasts = game.WatchToasts();
        IShopViewModel shop = game.Get<IShopViewModel>();

        shop.PurchaseOffer(shop.HardOffers[0].Id);
        Assert.Equal(["shop_text_no_store"], toasts);

        // With a Hard balance of 0, buying leads to the window that offers more Hard, and
        // accepting it switches to the Market tab.
        Open(game, game.TownShop.HardCommonOffers[0]).Buy();
        Assert.IsType<BuyHardState>(game.Window);
        game.Accept();
        Assert.Equal((ShopTab.Market, false), (shop.Tab.Value, shop.IsRefreshButtonActive.Value));
        Assert.Empty(game.Get<IWalletIntrenal>().PendingPayments);
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_player_can_watch_a_video_to_get_new_offers_in_the_shop(bool watch)
    {
        using TestClient game = InShop(installers: new WatchedAds().Installer);
        ICommonOffer old = game.TownShop.SoftCommonOffers[0];
        IRefreshPanelViewModel panel = game.Get<IRefreshPanelViewModel>();
        Assert.True(panel.IsAdsAvailable.Value);

        panel.RefreshForAds();
        if (watch) game.Accept();
        else game.Decline();
        game.Settle();

        // Contains is negated, so the old offer must be gone after watching and still be there
        // after declining.
        Assert.Equal(watch, !game.TownShop.SoftCommonOffers.Contains(old));
        // The advert is no longer available in either case, so declining uses up the chance as
        // well.
        Assert.False(panel.IsAdsAvailable.Value);
    }

    [Fact]
    public void Watching_a_video_in_the_town_gives_gems()
    {
        using var game = TestClient.Play(seed => seed.Veteran(), installers: new WatchedAds().Installer);
        List<string> toasts = game.WatchToasts();
        int before = game.Balance(CurrencyEnum.Hard);

        game.Get<ISpecialOfferPreviewPanelViewModel>().ShowCurrencyAd();
        game.Accept();
        game.Settle();

        Assert.Equal(before + game.Host.Stuff.GlobalVariables.RewardedAds.AdHardAmount, game.Balance(CurrencyEnum.Hard));
        Assert.Equal(["town_adhard_recive_txt"], toasts);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_player_gets_the_reward_for_linking_a_social_account_only_the_first_time()
    {
        using var game = TestClient.Play(seed => seed.Veteran());
        // Computed before the account is linked, with the Hard gift added once, although the loop
        // below links it twice.
        int expected = game.Balance(CurrencyEnum.Hard)
            + game.TownShop.FbRewardContent.OfType<ICurrencyOfferContent>().Single(gift => gift.CurrencyType == CurrencyEnum.Hard).Amount;

        for (int i = 0; i < 2; i++) game.Await(game.Get<IAccountManager>().BindAccountAsync(PlayerServiceType.ServiceTypeFacebook));

        Assert.Equal(expected, game.Balance(CurrencyEnum.Hard));
        Assert.True(game.Get<IServiceConnectOfferModel>().IsFacebookLogged.Value);

        // The reward must also appear if the player has already closed the settings.
        game.RunUntil<RewardState>();
        game.AssertSameAfterLogin();
    }

    /// <summary>
    /// Starts a game with a veteran player and enters the shop. The extra seed action runs after
    /// Veteran, so its values override the defaults. The caller owns the returned client and has to
    /// dispose it.
    /// </summary>
    private static TestClient InShop(Action<Seed>? more = null, params Installer[] installers)
    {
        var game = TestClient.Play(
            seed =>
            {
                seed.Veteran();
                more?.Invoke(seed);
            },
            installers: installers);
        game.Enter(DowntownState.OpenShop);
        return game;
    }

    /// <summary>
    /// Makes room for bought resources, so that a full storage does not reject a purchase.
    /// </summary>
    private static void EmptyStorages(Seed seed)
    {
        foreach (ResourceEnum resource in seed.Player.Manor.Buildings.Keys) seed.Set(resource, 0);
    }

    /// <summary>Pays for new offers until the shop has one that matches.</summary>
    private static ICommonOffer Stock(TestClient game, Func<ICommonOffer, bool> wanted)
    {
        // Does nothing if a match is already on offer. Otherwise each refill costs Soft, and the
        // limit of 60 keeps an impossible condition from looping forever, in which case First
        // throws.
        for (int refills = 0; refills < 60 && !game.TownShop.SoftCommonOffers.Any(wanted); refills++)
        {
            game.TownShop.RefreshForSoft();
            game.Settle();
        }

        // The lowest ID makes the choice independent of the order in which the shop lists its
        // offers.
        return game.TownShop.SoftCommonOffers.Where(wanted).OrderBy(offer => offer.Id).First();
    }

    private static IItemProductInfoWindowViewModel Open(TestClient game, ICommonOffer offer)
    {
        // Passes just the ID, so the window is filled from the shop's own data and not from the
        // object given here.
        game.Get<IShopViewModel>().ShowOfferInfo(offer.Id);
        return game.Get<IItemProductInfoWindowViewModel>();
    }

    private static void Deliver(TestClient game)
    {
        // Moves the clock one second past the due time before the timer is reported as done. A
        // request sent too early would bring back the old offers.
        game.Advance(game.TownShop.DeliveryTimer.TimeLeft + Moment);
        game.Get<IShopViewModel>().DeliveryTimer.TimerDone();
        game.Settle();
    }
}
