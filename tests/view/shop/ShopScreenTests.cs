using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Shop;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.View.Shop;
using Brassfold.Cinderlot.ViewModel.Shop;
using Cinderlot.Client.View.Tests.Town;

namespace Cinderlot.Client.View.Tests.Shop;

public sealed class ShopScreenTests
{
    private const string SoldOut = "Sold out. He is wearing the last hat.";

    [Fact]
    public void If_the_player_buys_three_units_of_an_offer_they_cost_three_times_the_price()
    {
        using TestClient game = TownVisit.Enter().EnterShop();
        CommonOfferView tile = Array.Find(game.Goods, each => Left(each) is > 3 and < 10)!;
        int coins = game.Coins;
        int left = Left(tile);
        int price = int.Parse(tile.Words().Last(word => char.IsAsciiDigit(word[0])));

        game.Open(tile);
        game.TapImage("sign_plus");
        game.TapImage("sign_plus");
        game.Stage.Picture("offer-window");
        string[] words = game.Stage.Views<ItemProductInfoWindowView>().Single().Words();
        Assert.Contains($"3/{left}", words);
        Assert.Contains($"{3 * price}", words);

        game.Stage.Tap("buy");
        game.Settle();
        Assert.Equal((coins - 3 * price, left - 3), (game.Coins, Left(tile)));
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_click_anywhere_on_an_offer_opens_its_window()
    {
        using TestClient game = TownVisit.Enter().EnterShop();
        foreach (CommonOfferView tile in game.Goods[..4])
        {
            foreach (float height in (float[])[0.04f, 0.15f, 0.96f])
            {
                game.Stage.Click(tile.ScreenPoint(0.5f, height));
                game.Stage.RunFor(0.2);
                Assert.Equal(tile.Words()[0], game.Stage.Views<ItemProductInfoWindowView>().Single().Words()[0]);
                game.Stage.Press(Key.Escape);
                game.Stage.RunFor(0.2);
            }
        }
    }

    [Fact]
    public void New_goods_arrive_on_time_even_if_the_refresh_panel_hides_the_countdown()
    {
        using TestClient game = TownVisit.Enter().EnterShop();
        game.Stage.Tap("shop_button_refresh");
        ICommonOffer[] old = [.. game.Shop.SoftCommonOffers];

        game.Advance(game.Shop.DeliveryTimer.TimeLeft + TimeSpan.FromSeconds(1));

        Assert.IsType<ShopEntryRefreshState>(game.Window);
        Assert.Empty(game.Shop.SoftCommonOffers.Intersect(old));
    }

    [Fact]
    public void The_shop_shows_a_message_about_sold_out_goods_only_on_an_empty_page()
    {
        using TestClient game = TestClient.Watch(EmptyStores).EnterShop();
        while (game.Goods is [var tile, ..])
        {
            game.Open(tile);
            var window = game.Get<IItemProductInfoWindowViewModel>();
            while (window.IsQuantityStepperIncrementButtonInteractive.Value) game.TapImage("sign_plus");
            game.Stage.Tap("buy");
            game.Settle();
        }

        game.Stage.Picture("shop-empty");
        Assert.Contains(SoldOut, game.Stage.Texts());

        game.TapImage("cut-diamond");
        Assert.DoesNotContain(SoldOut, game.Stage.Texts());
        Assert.NotEmpty(game.Goods);

        game.TapImage("two-coins");
        Assert.Contains(SoldOut, game.Stage.Texts());
    }

    [Fact]
    public void Replacing_all_offers_in_the_shop_costs_more_the_next_time()
    {
        using TestClient game = TownVisit.Enter(new WatchedAds { IsVideoAvailable = false }.Installer).EnterShop();
        game.Stage.Tap("shop_button_refresh");
        foreach (string currency in (string[])["general_refresh_soft", "general_refresh_hard"])
        {
            ICommonOffer[] old = [.. game.Shop.SoftCommonOffers, .. game.Shop.HardCommonOffers];
            int money = game.Coins + game.Gems;
            int price = Price(currency);

            game.Stage.Tap(currency);
            game.Settle();
            game.Stage.RunFor(0.1);
            Assert.Equal(money - price, game.Coins + game.Gems);
            Assert.True(Price(currency) > price);
            Assert.Empty(game.Shop.SoftCommonOffers.Concat(game.Shop.HardCommonOffers).Intersect(old));
            Assert.Equal(game.Shop.SoftCommonOffers.Count, game.Goods.Length);
        }

        game.Get<IPlayerCurrenciesModelInternal>().Set(CurrencyEnum.Hard, 0);
        game.Stage.Tap("general_refresh_hard");
        Assert.IsType<BuyHardState>(game.Window);
        game.Get<INestedStateMachine>().Event(MessageStateBase.Accept);
        game.Stage.RunFor(0.2);
        Assert.Equal(ShopTab.Market, game.Shop.Tab.Value);

        game.TapImage("two-coins");
        game.Stage.Tap("shop_button_refresh");
        game.TapImage("cash");
        Assert.IsType<ShopEntryState>(game.Window);
        Assert.DoesNotContain("Pay with what?", game.Stage.Texts());

        int Price(string label)
        {
            string[] words = game.Stage.Views<RefreshPanelView>().Single().Words();
            return int.Parse(words[Array.IndexOf(words, game.Get<ILocalization>().GetText(label)) + 1]);
        }
    }

    [Fact]
    public void If_new_offers_replace_an_open_offer_the_player_can_still_buy_it()
    {
        using TestClient game = TestClient.Watch(EmptyStores).EnterShop();
        CommonOfferView tile = game.Goods[0];
        string name = tile.Words()[0];
        game.Open(tile);

        game.Advance(game.Shop.DeliveryTimer.TimeLeft + TimeSpan.FromSeconds(2));
        game.RunUntil(() => !tile.Exists());
        game.Settle();
        Assert.Contains(name, game.Stage.Views<ItemProductInfoWindowView>().Single().Words());

        int coins = game.Coins;
        game.Stage.Tap("buy");
        game.Settle();
        Assert.True(game.Coins < coins);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void If_the_game_has_no_store_a_gem_pack_cannot_be_bought_and_the_player_sees_a_message()
    {
        using TestClient game = TownVisit.Enter().EnterShop();
        int coins = game.Coins;
        int gems = game.Gems;
        game.TapImage("cash");

        game.Stage.Click(game.Stage.Views<HardOfferView>().First(pack => pack.IsShown()));
        game.Stage.RunFor(0.3);

        Assert.Contains(game.Get<ILocalization>().GetText("shop_text_no_store"), game.Stage.Texts());
        game.Settle();
        Assert.Equal((coins, gems), (game.Coins, game.Gems));
        Assert.IsType<ShopEntryState>(game.Window);
    }

    [Theory]
    [InlineData("English", false)]
    [InlineData("Russian", true)]
    public void Every_window_of_the_shop_can_be_opened_and_closed(string language, bool hasFilm)
    {
        using TestClient game = TestClient.Watch(
            seed => seed.Veteran(), installers: new WatchedAds { IsVideoAvailable = hasFilm }.Installer);
        game.Get<ISettingsModel>().SetLanguage(language);
        game.EnterShop().Stage.Picture($"shop-{language}");

        game.Open(game.Goods[0]);
        game.Stage.Picture($"shop-item-{language}");
        game.Stage.Tap("close");

        game.Stage.Click(game.Stage.Views<VendorStripView>().Single(strip => strip.IsShown()));
        game.Stage.Picture($"shop-trader-{language}");
        game.Stage.Tap("close");

        game.Stage.Tap("shop_button_refresh");
        game.Stage.Picture($"shop-refill-{language}");
        game.Stage.Tap("back");
        Assert.IsType<ShopEntryState>(game.Window);

        game.TapImage("cash");
        game.Stage.Picture($"shop-market-{language}");
        game.Stage.Tap("back");
        game.Stage.RunFor(0.2);
        Assert.IsType<DowntownEntryState>(game.Window);
    }

    [Fact]
    public void If_the_trader_has_the_highest_level_the_shop_does_not_mention_a_next_level()
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            seed.Veteran();
            seed.Player.Shop.Vendor.AddExperience(1e9f, out _);
        }).EnterShop();
        game.Stage.Click(game.Stage.Views<VendorStripView>().Single(strip => strip.IsShown()));
        game.Stage.Picture("shop-trader-highest");

        Assert.Contains(game.Get<ILocalization>().GetText("general_maxlvl"), game.Stage.Texts());
        Assert.DoesNotContain(game.Get<ILocalization>().GetText("workshop_mech_label_nobonus"), game.Stage.Texts());
    }

    private static void EmptyStores(Seed seed)
    {
        seed.Veteran();
        foreach (ResourceEnum resource in seed.Player.Manor.Buildings.Keys) seed.Set(resource, 0);
    }

    /// <summary>
    /// Returns how many of the offered items the player can still buy, or the amount of an offered resource. The shop does not show the
    /// number 1.
    /// </summary>
    private static int Left(CommonOfferView tile) =>
        tile.Words().FirstOrDefault(word => word.StartsWith('x')) is { } count ? int.Parse(count[1..]) : 1;
}
