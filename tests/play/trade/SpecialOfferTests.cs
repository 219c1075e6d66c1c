using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.ItemInfo;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Fsm.Shop;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.Model.Subscriptions;
using Brassfold.Cinderlot.ViewModel.Shop;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class SpecialOfferTests
{
    private const string Surgeon = "offer_field_surgeon";
    private const string RoadPack = "offer_road_pack";
    private const string SoupCard = "offer_soup_card";
    private const string Worrier = "offer_worrier";

    private static readonly IStuff World = TestWorld.EditedWithoutStory(TestWorld.ImmediateOffers);

    [Fact]
    public void The_settings_stay_open_if_a_special_offer_expires()
    {
        using TestClient game = WithOffers(Surgeon);
        ISpecialOfferPreviewPanelViewModel panel = game.Get<ISpecialOfferPreviewPanelViewModel>();
        Assert.IsType<StarterPack2State>(game.Window);
        Assert.Equal(Surgeon, panel.SpecialOffers.Single().Key);

        game.GoBack();
        game.Settle();
        game.Get<INestedStateMachine>().Event(DowntownEntryState.OpenSettings);
        game.Advance(TimeSpan.FromDays(3));

        Assert.IsType<SettingsState>(game.Window);
        Assert.Empty(panel.SpecialOffers);
    }

    [Fact]
    public void The_windows_of_a_special_offer_close_when_the_offer_expires()
    {
        using TestClient game = WithOffers(Surgeon);
        game.Get<ISpecialOfferPopupViewModel>().Content.Value.OfType<ICharacterOfferContentViewModel>().Single().OnClick();
        Assert.IsType<SpecialOfferCharacterContentDetailsState>(game.Window);

        game.Advance(TimeSpan.FromDays(3));

        Assert.IsType<DowntownEntryState>(game.Window);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_special_offer_with_a_delay_appears_on_time_even_after_a_reconnect()
    {
        using TestClient game = WithOffers(RoadPack);
        game.CutAndReconnect();
        Assert.Empty(game.TownShop.SpecialOffers);

        game.Advance(TimeSpan.FromMinutes(31));
        ReturnToTown(game);
        Assert.IsType<StarterPack2State>(game.Window);
        game.GoBack();
        ReturnToTown(game);
        Assert.IsType<DowntownEntryState>(game.Window);

        WaitForTheNextOffer(game);
        Assert.IsType<StarterPack2State>(game.Window);
    }

    [Fact]
    public void New_special_offers_open_one_after_another()
    {
        IStuff world = TestWorld.EditedWithoutStory(
            TestWorld.ImmediateOffers, ("BaseStats.csv", table => Regex.Replace(table, "(SpecialOfferShowAmountMax),[0-9]+", "$1,2")));
        using TestClient game = WithOffers(world, Surgeon, RoadPack, SoupCard);
        Assert.Equal([Surgeon], CloseOffers(game));

        game.Advance(TimeSpan.FromMinutes(61));
        ReturnToTown(game);
        Assert.Equal([RoadPack, SoupCard], CloseOffers(game));

        WaitForTheNextOffer(game);
        Assert.Equal([SoupCard, RoadPack], CloseOffers(game)); // sorted by priority
    }

    [Fact]
    public void If_the_server_sends_the_player_data_twice_a_delayed_special_offer_still_appears_only_once()
    {
        using TestClient game = WithOffers(RoadPack);
        IClientSession session = game.Session;
        game.Await(session.GetInitializePlayerData());

        game.Advance(TimeSpan.FromMinutes(31));

        Assert.Equal(RoadPack, Assert.Single(game.TownShop.SpecialOffers).Key);
        Assert.Same(session, game.Session);
    }

    [Fact]
    public void The_player_can_see_the_possible_contents_of_a_chest_before_buying_a_special_offer()
    {
        using TestClient game = WithOffers(RoadPack);
        game.Advance(TimeSpan.FromMinutes(31));
        game.Get<IAccessibilityStatesModel>().TryOpen();
        ISpecialOfferPopupViewModel popup = game.Get<ISpecialOfferPopupViewModel>();
        ISpecialOfferItemContentDetailsPopupViewModel details = game.Get<ISpecialOfferItemContentDetailsPopupViewModel>();

        popup.Content.Value.OfType<IItemOfferContentViewModel>().First().OnClick();
        details.DropInfoButtonClick();
        Assert.IsType<DropInfoState>(game.Window);
        game.GoBack();
        Assert.NotNull(details.ValuableDrop.Value);
        details.Close();
        Assert.Null(details.ValuableDrop.Value);
        popup.Buy();
        game.Decline();

        Assert.IsType<DowntownEntryState>(game.Window);
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData(RewardSourceEnum.ShopHard)]
    [InlineData(RewardSourceEnum.Specialoffer)]
    public void After_the_purchase_of_a_pack_its_contents_are_shown_under_the_name_of_the_pack(RewardSourceEnum source)
    {
        using TestClient game = WithOffers(Surgeon);
        game.GoBack();
        var pack = (Offer)(source == RewardSourceEnum.ShopHard ? (IOffer)game.TownShop.HardOffers[0] : game.TownShop.SpecialOffers[0]);
        int before = game.Balance(CurrencyEnum.Hard);

        // Passes the result to the session as the store's response would.
        var goods = new Msg.ConsumeOfferResultMessage { AddedCurrencies = { [(int)CurrencyEnum.Hard] = 70 } };
        ((ClientSession)game.Session).ProcessConsumeOfferResult(new Consumation(pack.Id, Removed: false, goods));
        game.RunUntil<RewardState>();

        IRewardArgs shown = game.Get<IRewardModel>().CurrentReward.Value!;
        Assert.Equal((source, pack.Key + "_name", 70), (shown.Source, shown.HeaderKey, shown.Currency.Single().Amount));
        Assert.Equal(source == RewardSourceEnum.ShopHard, shown.GraphicsKey is not null);
        Assert.Equal(before + 70, game.Balance(CurrencyEnum.Hard));
    }

    [Fact]
    public void Only_the_first_offer_of_a_group_is_advertised_until_it_ends()
    {
        IStuff world = TestWorld.EditedWithoutStory(
            ("ShopSpecialOffersKeys.csv", table =>
                Regex.Replace(Regex.Replace(table, "manor,[0-9]+", "manor,0"), "(road_pack,.*,manor,0),[0-9]+", "$1,60")));
        using TestClient game = WithOffers(world, RoadPack, Worrier);
        ISpecialOfferPopupViewModel popup = game.Get<ISpecialOfferPopupViewModel>();
        ISpecialOfferPreviewPanelViewModel panel = game.Get<ISpecialOfferPreviewPanelViewModel>();

        popup.Switch(1);
        Assert.Equal((Worrier, 1, 0), (popup.SpecialOfferKey.Value, popup.Group.Value!.Selected, popup.Group.Value.Active));
        popup.Close();
        game.Settle();
        Assert.IsType<DowntownEntryState>(game.Window);
        game.CutAndReconnect();
        panel.ShowSpecialOfferPopup(panel.SpecialOffers.Single(), OfferShowEnum.small_label);

        game.Advance(TimeSpan.FromMinutes(61));

        Assert.IsType<StarterPack2State>(game.Window);
        Assert.Equal(Worrier, panel.SpecialOffers.Single().Key);
        Assert.Equal([0], popup.Group.Value!.Inactive);
    }

    [Fact]
    public void The_offer_of_the_day_changes_at_midnight()
    {
        IStuff world = TestWorld.EditedWithoutStory(
            ("ShopSpecialOffersCustomEvents.csv", table => Regex.Replace(table, "More,[0-9]+", "More,0")));
        using TestClient game = WithOffers(world);
        ulong today = game.TownShop.SpecialOffers.Single().Id;

        // Less than a day, but the tests' clock starts after one o'clock.
        game.Advance(TimeSpan.FromHours(23));

        Assert.NotEqual(today, game.TownShop.SpecialOffers.Single().Id);
    }

    [Fact]
    public void A_subscription_gives_its_daily_reward_even_if_the_game_is_not_restarted()
    {
        IStuff world = TestWorld.EditedWithoutStory(
            ("SubscriptionContent.csv", table => Regex.Replace(table, "soup,([0-9]+),Currency,Hard,[0-9]+", "soup,$1,Currency,Hard,7$1")));
        using var game = TestClient.Play(
            seed => seed.Veteran().Set(CurrencyEnum.Hard, 0).Player.SubscriptionCollection.AddActiveSubscription("subscription_soup"),
            world);
        IRewardModel rewards = game.Get<IRewardModel>();
        game.RunUntil<RewardState>();
        int daysLeft = game.Get<ISubscriptionsModel>().DaysLeft;

        game.Advance(TimeSpan.FromDays(1));
        rewards.TakeButtonPressed();
        game.Settle();

        Assert.IsType<RewardState>(game.Window);
        Assert.Equal(72, rewards.CurrentReward.Value!.Currency.Single().Amount);
        Assert.Equal((71 + 72, daysLeft - 1), (game.Balance(CurrencyEnum.Hard), game.Get<ISubscriptionsModel>().DaysLeft));
        Assert.Equal(71 + 72, game.LogIn().Balance(CurrencyEnum.Hard));
    }

    /// <summary>Closes all offers one after another and returns their keys.</summary>
    private static List<string?> CloseOffers(TestClient game)
    {
        List<string?> seen = [];
        while (game.Window is StarterPack2State)
        {
            seen.Add(game.Get<ISpecialOfferPopupViewModel>().SpecialOfferKey.Value);
            game.GoBack();
            game.Settle();
        }

        return seen;
    }

    private static void ReturnToTown(TestClient game)
    {
        game.Enter(DowntownState.OpenShop);
        game.GoBack();
        game.Settle();
    }

    private static void WaitForTheNextOffer(TestClient game)
    {
        game.Advance(TimeSpan.FromMinutes(game.Host.Stuff.GlobalVariables.Shop.SpecialOfferShowTimer));
        ReturnToTown(game);
    }

    private static TestClient WithOffers(params string[] keys) => WithOffers(World, keys);

    private static TestClient WithOffers(IStuff world, params string[] keys) => TestClient.Play(
        seed =>
        {
            seed.Veteran();
            foreach (string key in keys) seed.Player.Shop.TryAddSpecialOffer(world.Get<ShopSpecialOffersKeys>().Row(key), seed.Player);
        },
        world,
        ConnectedStore.Installer);
}
