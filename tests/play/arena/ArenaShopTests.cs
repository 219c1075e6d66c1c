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
    public void A_player_can_buy_every_offer_in_the_arena_shop_that_the_league_of_the_player_allows()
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
    public void An_offer_for_a_higher_league_can_be_opened_only_after_the_player_has_reached_that_league()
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
    public void An_arena_offer_that_the_player_is_viewing_is_locked_if_the_player_falls_to_a_lower_league_in_a_new_season(
        bool isOfAnOlderStock)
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
    public void New_offers_in_the_arena_shop_cost_tokens_or_gems_and_a_double_click_is_charged_only_once()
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
    public void If_a_player_pays_for_new_arena_offers_with_the_last_money_a_second_click_shows_no_error(CurrencyEnum currency)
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
    public void The_player_can_still_buy_in_the_arena_shop_if_the_timer_for_new_offers_fires_too_early()
    {
        Shop.TimerService_OnTimerDelegate();
        game.Advance(TimeSpan.FromSeconds(6));

        Assert.True(Shop.CanPurchase.Value);
    }

    [Fact]
    public void A_player_without_enough_gems_for_new_arena_offers_is_sent_to_the_shop_in_town()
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
    public void A_player_without_enough_gems_for_an_arena_offer_can_go_to_the_shop_in_town_or_return_to_the_offer(bool isWanted)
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
