using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.View.Downtown;
using Brassfold.Cinderlot.View.Shop;
using Cinderlot.Client.View.Tests.Town;

namespace Cinderlot.Client.View.Tests.Shop;

/// <summary>Opens the shop and its offers by clicks, as a player would.</summary>
internal static class ShopVisit
{
    extension(TestClient game)
    {
        public IShopModel Shop => game.Get<IShopModel>();

        /// <summary>The offers of the open page, including those to which the player must scroll.</summary>
        public CommonOfferView[] Goods => [.. game.Stage.Views<CommonOfferView>().Where(tile => tile.IsShown())];

        public int Coins => game.Get<IPlayerCurrenciesModel>().Currencies[CurrencyEnum.Soft].Value;

        public int Gems => game.Get<IPlayerCurrenciesModel>().Currencies[CurrencyEnum.Hard].Value;
    }

    /// <summary>Opens the shop with a click.</summary>
    public static TestClient EnterShop(this TestClient game)
    {
        game.Stage.Click(game.ScrollTo(BuildingType.Shop).GetInChildren<BuildingSigns>()!.NameText);
        game.Settle();
        game.Stage.RunFor(0.3);
        return game;
    }

    public static void Open(this TestClient game, CommonOfferView tile)
    {
        ScrollView shelf = tile.GetInParents<ScrollView>()!;
        for (float place = 1; !shelf.RectTransform.WorldRect.Contains(tile.RectTransform.WorldRect.Center); place -= 0.1f)
            shelf.VerticalNormalizedPosition = place;
        game.Stage.Click(tile);
        game.Stage.RunFor(0.2);
    }
}
