using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Fsm.Shop;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.ViewModel.BattleAnalyzer;
using Brassfold.Cinderlot.ViewModel.Shop;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class TrialStoreTests
{
    private const string RoadPack = "offer_road_pack";
    private const string SoupCard = "offer_soup_card";
    private const string Tank = "salvage_fuel_4";

    private static readonly IStuff World = TestWorld.EditedWithoutStory(
        ("ShopSpecialOffersKeys.csv", table =>
            Regex.Replace(Regex.Replace(table, "(manor|arena),[0-9]+", "$1,0"), "road_pack,[0-9.]+", "road_pack,4.99")),
        ("ShopSpecialOffersContent.csv", table => Regex.Replace(table, "road_pack,.*\n", "").TrimEnd()
            + $"\nroad_pack,Chest,{Tank},3,Epic\nroad_pack,Chest,chest_materials,3,Rare\nroad_pack,Currency,Hard,250,Rare"));

    private readonly BrokenAnalytics analytics = new();

    [Fact]
    public void A_player_who_buys_a_special_offer_sees_and_receives_everything_that_it_contains()
    {
        using TestClient game = Play(seed => seed.Give(Tank, 4), RoadPack);
        int gems = game.Balance(CurrencyEnum.Hard);

        game.Get<ISpecialOfferPopupViewModel>().Buy();
        Assert.IsType<TrialStoreState>(game.Window);
        Assert.Equal(RoadPack + "_name", game.Get<IMessageInfo>().TitleKey.Value);
        game.Accept();
        game.RunUntil<RewardState>();

        // The three new tanks were added to the stack that the player already had.
        IRewardArgs shown = game.Get<IRewardModel>().CurrentReward.Value!;
        Assert.Equal(
            [("chest_materials", 3), (Tank, 3)], shown.Items.Select(item => (item.Key, ((IStackableItem)item).Count.Value)));
        Assert.Equal(gems + 250, game.Balance(CurrencyEnum.Hard));
        Assert.Empty(game.TownShop.SpecialOffers);
        Assert.Equal([$"iap {RoadPack} USD 4.99 4.99"], analytics.ReportsOf("all_revenue"));
        Assert.Equal([$"{game.PlayerId} {RoadPack}"], analytics.ReportsOf("PlayerInAppPurchaseFirst"));
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void Only_the_first_purchase_of_a_gem_pack_gives_the_double_amount()
    {
        using TestClient game = Play(seed => seed);
        game.Enter(DowntownState.OpenShop);
        IShopViewModel shop = game.Get<IShopViewModel>();
        IHardOfferViewModel pack = shop.HardOffers[0];
        int amount = ((IHardOfferContentViewModel)pack.OfferContent[0]).Amount;
        int gems = game.Balance(CurrencyEnum.Hard);

        shop.PurchaseOffer(pack.Id);
        game.Decline();
        game.Settle();
        Assert.IsType<ShopEntryState>(game.Window);
        Assert.Equal((gems, true), (game.Balance(CurrencyEnum.Hard), pack.IsDouble.Value));

        foreach (int packs in (int[])[2, 3, 4, 5])
        {
            shop.PurchaseOffer(pack.Id);
            game.Accept();
            game.RunUntil<RewardState>();
            Assert.Equal((gems + packs * amount, false), (game.Balance(CurrencyEnum.Hard), pack.IsDouble.Value));
            game.Get<IRewardModel>().TakeButtonPressed();
            game.Settle();
        }

        Assert.All(["First", "Second", "Third"], time => Assert.Single(analytics.ReportsOf($"PlayerInAppPurchase{time}")));
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_reward_of_a_subscription_is_shown_before_the_next_offer()
    {
        using TestClient game = Play(seed => seed, SoupCard, RoadPack);
        game.Get<ISpecialOfferPopupViewModel>().Buy();
        game.Accept();
        IRewardModel rewards = game.Get<IRewardModel>();
        foreach (RewardSourceEnum source in (RewardSourceEnum[])[RewardSourceEnum.Specialoffer, RewardSourceEnum.Subscription])
        {
            game.RunUntil<RewardState>();
            Assert.Equal(source, rewards.CurrentReward.Value!.Source);
            Assert.Equal(SoupCard, game.Get<ISpecialOfferPopupViewModel>().SpecialOfferKey.Value);
            rewards.TakeButtonPressed();
            game.Settle();
        }

        Assert.IsType<StarterPack2State>(game.Window);
        Assert.Equal(RoadPack, game.Get<ISpecialOfferPopupViewModel>().SpecialOfferKey.Value);
    }

    [Fact]
    public void An_offer_that_expires_before_the_confirmation_is_not_sold_and_the_player_sees_the_reason()
    {
        using TestClient game = Play(seed => seed, RoadPack);
        List<string> toasts = game.WatchToasts();
        int gems = game.Balance(CurrencyEnum.Hard);

        game.Get<ISpecialOfferPopupViewModel>().Buy();
        game.Advance(TimeSpan.FromDays(3));
        game.Accept();
        game.Settle();

        Assert.Equal(["trial_store_too_late"], toasts);
        Assert.IsType<DowntownEntryState>(game.Window);
        Assert.Equal(gems, game.Balance(CurrencyEnum.Hard));
    }

    [Fact]
    public void A_player_who_lacks_gems_on_the_map_is_offered_the_smallest_sufficient_pack()
    {
        using TestClient game = Play(seed => seed.Squad(level: 3).Set(CurrencyEnum.Hard, 0));
        new TestBattle(game).OpenAnalyzer("squad_ridgebacks_all");
        game.Get<IBattleAnalyzerViewModel>().ToBuyAnalyzerButtonClick();
        IChargeItemViewModel cell = game.Get<IBuyBattleAnalyzerViewModel>().ChargeItems.Value![0];

        cell.OnClickBuy();
        game.Get<IMessageWithPriceModel>().Accept();
        Assert.Equal("gems_pinch_name", game.Get<IMessageInfo>().TitleKey.Value);
        game.Accept();
        game.Settle();

        Assert.IsType<MapBuyBattleAnalyzerState>(game.Window);
        Assert.Equal(2 * World.Get<ShopRealTable>().Row("gems_pinch").BaseAmount, game.Balance(CurrencyEnum.Hard));
    }

    private TestClient Play(Func<Seed, Seed> prepare, params string[] offers) => ConnectedStore.Play(
        seed =>
        {
            prepare(seed.Veteran());
            foreach (string key in offers) seed.Player.Shop.TryAddSpecialOffer(World.Get<ShopSpecialOffersKeys>().Row(key), seed.Player);
        },
        World,
        installers: Installer.Of(services => services.BindInstance<IOxmireAnalytics>(analytics)));
}
