using System.Numerics;
using Brassfold.Cinderlot.View.Arena;
using Brassfold.Cinderlot.View.Map;
using Brassfold.Cinderlot.View.Shop;
using Brassfold.Cinderlot.View.Tavern;
using Brassfold.Cinderlot.View.Workshop;
using Cinderlot.Client.View.Tests.Arena;
using Cinderlot.Client.View.Tests.Map;
using Cinderlot.Client.View.Tests.Shop;
using Cinderlot.Client.View.Tests.Tavern;
using Cinderlot.Client.View.Tests.Town;
using Cinderlot.Client.View.Tests.Workshop;

namespace Cinderlot.Client.View.Tests.Buttons;

public sealed class DoubleClickTests
{
    [Theory]
    [InlineData(typeof(CampingPopupView))]
    [InlineData(typeof(TavernUpgradeView))]
    [InlineData(typeof(RefreshPanelView))]
    [InlineData(typeof(ArenaShopRefreshPanelView))]
    [InlineData(typeof(ItemCraftWindowView))]
    public void A_double_click_on_a_button_that_buys_something_buys_it_only_once(Type window)
    {
        using TestClient game = GoTo(window, out Func<decimal> owned);
        Button button = game.Stage.Views<Button>().First(button => button.OncePerDoubleClick && button.IsShown());
        Vector2 point = button.ScreenPoint();
        decimal before = owned();

        // The server responds between the two clicks. The second click must have no effect.
        game.Stage.Click(point);
        Assert.True(SpinWait.SpinUntil(() => owned() != before, TimeSpan.FromMinutes(2)));
        decimal afterOne = owned();
        game.Stage.RunFor(0.1);
        game.Stage.Click(point);
        game.Settle();
        Assert.Equal(afterOne, owned());

        // The server responds late, and the player clicks again directly after the response. This click must have no effect either.
        game.Stage.RunFor(0.3);
        game.Connection.Responses.Hold();
        game.Stage.Click(point);
        game.Stage.RunFor(1);
        Assert.False(button.IsInteractable);
        game.Connection.Responses.Release();
        game.RunUntil(() => button.IsInteractable);
        decimal afterTwo = owned();
        Assert.NotEqual(afterOne, afterTwo);
        game.Stage.RunFor(0.1);
        game.Stage.Click(point);
        game.Settle();
        Assert.Equal(afterTwo, owned());
    }

    /// <param name="window">The type of the window.</param>
    /// <param name="owned">Returns the value on the server that a click on the tested button changes, such as a hero's health.</param>
    private static TestClient GoTo(Type window, out Func<decimal> owned)
    {
        TestClient game;
        if (window == typeof(CampingPopupView))
        {
            game = MapVisit.To(MapVisit.Plains, seed => seed.Give("questitem_medkit", 3));
            game.LogIn(seed => seed.Player.Garage.Cars[0].ReservedHeroes[0].Health = 1);
            game.TapImage("campfire");
            owned = () => game.OnServer.Garage.Cars[0].ReservedHeroes[0].Health;
        }
        else if (window == typeof(TavernUpgradeView))
        {
            game = TestClient.Watch(seed => seed.Veteran().NamedHeroes().Set(ResourceEnum.Scrap, 1_000_000));
            game.EnterTavern();
            game.Stage.Tap("bar_upgrade_button");
            owned = () => game.OnServer.Tavern.Level;
        }
        else if (window == typeof(RefreshPanelView))
        {
            game = TestClient.Watch(seed => seed.Veteran()).EnterShop();
            game.Stage.Tap("shop_button_refresh");
            owned = () => game.OnServer.Currencies.Get(CurrencyEnum.Soft);
        }
        else if (window == typeof(ItemCraftWindowView))
        {
            game = TestClient.Watch(seed => seed.Veteran().Supply());
            game.EnterWorkshop();
            game.Do("workshop_label_tab_material");
            game.Do("material_plate_common_name");
            owned = () => (decimal)game.OnServer.ResourcesHolder.Resources[ResourceEnum.Scrap].Amount;
        }
        else
        {
            game = ArenaVisit.Enter(elo: 900, more: seed => seed.Set(CurrencyEnum.VictoryToken, 1480));
            game.Stage.Tap("arena_shop");
            game.Stage.RunFor(0.3);
            game.Stage.Tap("arena_shop_button_refresh");
            owned = () => game.OnServer.Currencies.Get(CurrencyEnum.VictoryToken);
        }

        game.Stage.RunFor(0.5);
        return game;
    }
}
