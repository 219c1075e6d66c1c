using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.View.Shop;
using Brassfold.Cinderlot.ViewModel.Shop;
using Cinderlot.Client.View.Tests.Town;
using Cinderlot.Client.View.Tests.Widgets;

namespace Cinderlot.Client.View.Tests.Shop;

public sealed class OfferTileTests
{
    [Fact]
    public void An_offer_shows_its_price_and_the_league_that_it_requires()
    {
        using TestClient game = TownVisit.Enter();
        var league = new ArenaLeagueOfferRequirement("league_tin");
        ICommonOffer sold = game.Get<IShop>().Offers.First(offer => offer.OfferContent is [IItemOfferContent]);
        var price = new Price([new CurrencyPriceUnit(CurrencyEnum.Soft, 500)], new Discount(0.25f));
        var stock = new CommonOffer(7, sold.Key, sold.OfferContent.Cast<OfferContent>(), price, 4, isRepurchasable: true, [league]);
        using var offer = new CommonOfferViewModel(stock, interactive: new ModelItem<bool>(true));
        CommonOfferView tile = new WidgetGrid(game.Stage, 320, 306).Add<CommonOfferView>("OfferTile");
        List<ulong> taps = [];
        tile.OnClick += taps.Add;

        tile.Initialize(offer);
        game.Stage.Picture("offer-tile-locked");
        Assert.Contains("x4", tile.Words());
        Assert.Contains("Needs: Tin league", tile.Words());
        Assert.Contains("500", tile.Words());

        league.SetMatch(true);
        stock.SetQuantity(1);
        game.Stage.Picture("offer-tile");
        Assert.Equal(["500", "-25%"], tile.Words()[2..]);
        TextLabel cost = tile.GetAllInChildren<TextLabel>().Single(label => label.Text.Contains("500"));
        Assert.Contains("white", cost.Text);

        game.Get<IPlayerCurrenciesModelInternal>().Set(CurrencyEnum.Soft, 499);
        Assert.Contains("#B00000", cost.Text);

        game.Stage.Click(tile.GetInChildren<CellContentView>()!);
        Assert.Equal([7ul], taps);
    }
}
