using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.ViewModel.Arena;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class ArenaShopTests : IDisposable
{
    private readonly TestClient game = TestClient.Play(seed => seed.Veteran().Named());

    public ArenaShopTests() => OpenShop();

    private IShop Shop => game.Get<IShop>();
    private IArenaShopRefreshPanelViewModel RefreshPanel => game.Get<IArenaShopRefreshPanelViewModel>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Everything_that_the_players_league_allows_can_be_bought()
    {
        ICommonOffer[] open = [.. Shop.Offers.Where(offer => offer.Requirements.All(requirement => requirement.Match.Value))];
        Assert.NotEmpty(open);

        foreach (ICommonOffer offer in open)
        {
            game.Get<IShopViewModel>().ShowOfferInfo(offer.Id);
            IOfferInfoPopupModel popup = game.Get<IOfferInfoPopupModel>();
            popup.Buy(popup.QuantityMax.Value);
            Assert.False(Shop.CanPurchase.Value);
            popup.Close();
            game.Settle();
        }

        Assert.Empty(Shop.Offers.Intersect(open));
        Assert.Empty(game.Get<IWalletIntrenal>().PendingPayments);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void An_offer_of_a_higher_league_opens_only_once_that_league_is_reached()
    {
        var arena = game.Get<IArenaModelInternal>();
        string higher = arena.Leagues[1].Key;
        CommonOffer stocked = (CommonOffer)Shop.Offers[0];
        IEnumerable<OfferContent> goods = stocked.OfferContent.Cast<OfferContent>();
        game.Get<IShopInternal>().SetOffers(
            [new CommonOffer(stocked.Id, stocked.Key, goods, stocked.Price, 1, false, [new ArenaLeagueOfferRequirement(higher)])]);
        List<string> toasts = game.WatchToasts();

        game.Get<IShopViewModel>().ShowOfferInfo(stocked.Id);
        Assert.IsType<ShopState>(game.Window);
        Assert.Single(toasts);

        arena.UpdateRating(RatingType.CommonLeague, 0, null, higher, higher, ShowType.None, 0, 0);
        game.Get<IShopViewModel>().ShowOfferInfo(stocked.Id);
        Assert.IsType<Model.Fsm.Shop.ItemProductInfoState>(game.Window);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_open_offer_is_locked_when_a_new_season_lowers_the_players_league(bool isOfAnOlderStock)
    {
        game.LogIn(seed =>
        {
            Lib.Model.Arena.Arena arena = seed.Player.Arena;
            arena.Calibration.Done = true;
            arena.Elo = 1600;
            arena.UpdateCommonLeague();
            arena.Shop.RefreshShop(seed.Player);
        });
        OpenShop();
        ICommonOffer offer = Shop.Offers.First(offer => offer.Requirements is [IArenaLeagueOfferRequirement { LeagueKey: "league_iron" }]);
        game.Get<IShopViewModel>().ShowOfferInfo(offer.Id);
        game.Settle();
        if (isOfAnOlderStock)
        {
            game.Advance(Shop.ResreshTimer.TimeLeft + TimeSpan.FromSeconds(1));
            Shop.TimerService_OnTimerDelegate();
        }

        game.Advance(game.Get<IArenaModel>().SeasonTimer.TimeLeft + TimeSpan.FromSeconds(1));
        Shop.TimerService_OnTimerDelegate();
        game.Settle();

        List<string> toasts = game.WatchToasts();
        game.Get<ViewModel.Shop.IItemProductInfoWindowViewModel>().Buy();
        game.Settle();

        Assert.Equal(["arena_shop_text_need_rank"], toasts);
        Assert.IsType<Model.Fsm.Shop.ItemProductInfoState>(game.Window);
    }

    [Fact]
    public void The_offers_are_replaced_for_tokens_for_gems_and_with_time_and_a_double_click_pays_once()
    {
        game.Get<INestedStateMachine>().Event(ShopState.ShowRefresh);
        int tokens = Shop.VictoryTokenRefreshIndex;
        int hard = Shop.HardRefreshIndex;
        AssertRestocks(RefreshPanel.RefreshForVictoryTokenSuccess);
        AssertRestocks(RefreshPanel.RefreshForHard);
        Assert.Equal((tokens + 1, hard + 1), (Shop.VictoryTokenRefreshIndex, Shop.HardRefreshIndex));
        game.AssertSameAfterLogin();

        game.Advance(Shop.ResreshTimer.TimeLeft + TimeSpan.FromSeconds(1));
        AssertRestocks(Shop.TimerService_OnTimerDelegate, taps: 1);
    }

    [Theory]
    [InlineData(CurrencyEnum.VictoryToken)]
    [InlineData(CurrencyEnum.Hard)]
    public void A_second_click_after_a_refresh_with_the_last_money_shows_no_error(CurrencyEnum currency)
    {
        List<string> toasts = game.WatchToasts();
        game.Get<INestedStateMachine>().Event(ShopState.ShowRefresh);
        bool isHard = currency == CurrencyEnum.Hard;
        IPrice price = (isHard ? RefreshPanel.HardRefreshPrice : RefreshPanel.VictoryTokenRefreshPrice).Price.Value!;
        Action tap = isHard ? RefreshPanel.RefreshForHard : RefreshPanel.RefreshForVictoryTokenSuccess;
        Action secondTap = isHard ? RefreshPanel.RefreshForHard : RefreshPanel.RefreshForVictoryTokenFailed;
        game.Get<IPlayerCurrenciesModelInternal>().Set(currency, price.Amount());

        tap();
        secondTap();

        Assert.Empty(toasts);
        Assert.IsType<ArenaShopRefreshState>(game.Window);
    }

    [Fact]
    public void A_timer_tick_that_comes_too_early_does_not_lock_the_shop()
    {
        Shop.TimerService_OnTimerDelegate();
        game.Advance(TimeSpan.FromSeconds(6));

        Assert.True(Shop.CanPurchase.Value);
    }

    [Fact]
    public void Without_gems_a_refresh_leads_to_the_shop_in_town()
    {
        game.LogIn(seed => seed.Set(CurrencyEnum.Hard, 0));
        OpenShop();
        game.Get<INestedStateMachine>().Event(ShopState.ShowRefresh);

        RefreshPanel.RefreshForHard();
        Assert.IsType<GoToShopState>(game.Window);
        game.Get<INestedStateMachine>().Event(MessageStateBase.Accept);

        Assert.IsType<Model.Fsm.Shop.ShopState>(game.Place);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void If_the_player_lacks_gems_an_offer_leads_to_the_shop_in_town_or_stays_open(bool isWanted)
    {
        CommonOffer stocked = (CommonOffer)Shop.Offers[0];
        IEnumerable<OfferContent> goods = stocked.OfferContent.Cast<OfferContent>();
        game.Get<IShopInternal>().SetOffers(
            [new CommonOffer(stocked.Id, stocked.Key, goods, Price.InHardCurrency(int.MaxValue), 1, false, [])]);
        game.Get<IShopViewModel>().ShowOfferInfo(stocked.Id);

        game.Get<ViewModel.Shop.IItemProductInfoWindowViewModel>().Buy();
        Assert.IsType<GoToShopState>(game.Window);
        game.Get<INestedStateMachine>().Event(isWanted ? MessageStateBase.Accept : DialogueState.Decline);

        if (isWanted) Assert.IsType<Model.Fsm.Shop.ShopState>(game.Place);
        else Assert.IsType<Model.Fsm.Shop.ItemProductInfoState>(game.Window);
    }

    private void AssertRestocks(Action tap, int taps = 2)
    {
        ulong[] before = [.. Shop.Offers.Select(offer => offer.Id)];
        for (int i = 0; i < taps; i++) tap();
        Assert.False(Shop.CanPurchase.Value);

        game.Settle();
        Assert.True(Shop.CanPurchase.Value);
        Assert.Empty(Shop.Offers.Select(offer => offer.Id).Intersect(before));
    }

    private void OpenShop()
    {
        game.Get<IMainStateMachine>().Event(DowntownState.OpenArena);
        game.Get<IArenaViewModel>().OpenShop();
    }
}
