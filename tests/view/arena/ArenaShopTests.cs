using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.View.Arena;
using Cinderlot.Client.View.Tests.Shop;

namespace Cinderlot.Client.View.Tests.Arena;

public sealed class ArenaShopTests
{
    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void The_player_can_buy_an_offer_in_the_arena_shop_and_then_pay_for_new_offers(string language)
    {
        using TestClient game = ArenaVisit.Enter(language, elo: 900, seed => seed.Set(CurrencyEnum.VictoryToken, 1480));
        game.Stage.Tap("arena_shop");
        game.Stage.RunFor(0.3);
        game.Stage.Picture($"arena-shop-{language}");

        int bought = game.Get<IShop>().Offers.ToList().FindIndex(offer => offer.Requirements.All(each => each.Match.Value));
        game.Open(game.Goods[bought]);
        game.Stage.Tap("general_buy");
        game.Settle();
        game.Stage.RunFor(0.5);
        Assert.True(VictoryTokens() < 1480);

        game.Stage.Tap("arena_shop_button_refresh");
        game.Stage.Picture($"arena-refresh-{language}");
        int button = 0;
        foreach (Func<int> money in (Func<int>[])[VictoryTokens, () => game.Gems])
        {
            int before = money();
            ulong[] stock = Stock();
            game.Stage.Click(game.Stage.Views<ArenaShopRefreshPanelView>().Single().GetAllInChildren<AdvancedButton>()[++button]);
            game.Settle();
            Assert.Empty(Stock().Intersect(stock));
            Assert.True(money() < before);
        }

        // A click outside the panel closes it, even if the player clicks the button that has opened it.
        game.Stage.Tap("arena_shop_button_refresh");
        Assert.IsType<ShopState>(game.Window);

        ulong[] Stock() => [.. game.Get<IShop>().Offers.Select(offer => offer.Id)];

        int VictoryTokens() => game.Get<IPlayerCurrenciesModel>().Currencies[CurrencyEnum.VictoryToken].Value;
    }
}
