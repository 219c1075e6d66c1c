using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Shop;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.View.Shop;
using Cinderlot.Client.View.Tests.Downtown;

namespace Cinderlot.Client.View.Tests.Shop;

public sealed class OfferWindowTests
{
    [Fact]
    public void Three_are_paid_with_three_prices_and_the_tray_says_so_first()
    {
        using TestClient game = Town.Visit();
        game.Get<IMainStateMachine>().Event(DowntownState.OpenShop);
        IShopModel shop = game.Get<IShopModel>();
        ICommonOffer offer = game.Stock(each => each is { IsRepurchasable: true, Quantity.Value: > 3 });
        IReadOnlyModelItem<int> coins = game.Get<IPlayerCurrenciesModel>().Currencies[CurrencyEnum.Soft];
        (int before, int price, int left) = (coins.Value, ((ICurrencyPriceUnit)offer.Price.PriceUnits[0]).Amount, offer.Quantity.Value - 3);

        shop.ShowOfferInfo(offer.Id);
        game.Stage.RunFor(0.2);
        ItemProductInfoWindowView window = game.Stage.Views<ItemProductInfoWindowView>().Single();
        game.TapPicture("sign_plus");
        game.TapPicture("sign_plus");
        game.Stage.Picture("offer-window");
        Assert.Contains($"3/{left + 3}", window.Words());
        Assert.Contains($"{3 * price}", window.Words());

        game.Stage.Tap("buy");
        game.Settle();
        Assert.IsType<ShopEntryState>(game.Window);
        Assert.Equal((before - 3 * price, left), (coins.Value, offer.Quantity.Value));
        game.AssertSameAfterLogin();
    }
}
