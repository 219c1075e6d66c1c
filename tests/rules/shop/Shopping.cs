using Brassfold.Cinderlot.Lib.Model.Shop;

namespace Brassfold.Cinderlot.Tests.Rules;

/// <summary>Common setup and actions for the tests of the shop.</summary>
internal static class Shopping
{
    public const int InitialMoney = 10_000_000;

    /// <summary>Starts with enough coins and gems for everything. With the default tables, the player is in town.</summary>
    public static async Task<Game> StartAsync(IStuff? stuff = null)
    {
        Game game = await Game.StartAsync(stuff ?? World.Town);
        game.Set(CurrencyEnum.Soft, InitialMoney);
        game.Set(CurrencyEnum.Hard, InitialMoney);
        return game;
    }

    public static IEnumerable<CommonOffer> GetCurrentOffers(this Game game) =>
        game.Player.Shop.SoftCommonStock.CurrentObjects.Concat(game.Player.Shop.HardCommonStock.CurrentObjects);

    /// <summary>Refreshes the shop until it contains an offer from the table row with this key.</summary>
    public static CommonOffer RefreshUntilOffered(this Game game, string key)
    {
        for (int tries = 0; tries < 2000; tries++)
        {
            game.Player.Shop.Refresh(game.Player);
            if (game.GetCurrentOffers().FirstOrDefault(offer => offer.Key == key) is { } found) return found;
        }

        throw new InvalidOperationException($"{key} is never offered");
    }

    /// <summary>Gets two offers from the same table row: a reserved one from before the last refresh and a current one.</summary>
    public static (CommonOffer Earlier, CommonOffer Later) GetOldAndNewOffer(this Game game, string key)
    {
        CommonOffer earlier = game.RefreshUntilOffered(key);
        game.Player.Shop.ReserveOffer(earlier.Id);
        return (earlier, game.RefreshUntilOffered(key));
    }

    public static Task<Msg.PurchaseOfferResponse> BuyAsync(this Game game, Offer offer, int quantity = 1) =>
        game.CallAsync(Calls.PurchaseOffer, new Msg.PurchaseOfferRequest(offer.Id, quantity));

    public static Task CannotBuyAsync(this Game game, string text, Offer offer, int quantity = 1) =>
        game.RejectedAsync(text, Calls.PurchaseOffer, new Msg.PurchaseOfferRequest(offer.Id, quantity));

    /// <summary>Delivers an offer as if the player had already paid for it, and returns the message for the client.</summary>
    public static Msg.ConsumeOfferResultMessage Deliver(this Game game, ulong offerId, int quantity = 1) =>
        Lib.Remoting.ConsumeOfferResultMessageFactory.Create(
            game.Player.Shop.ProcessPurchase(offerId, quantity, game.Player).OfferContentProcessResult, game.Stuff);

    public static CurrencyPriceUnit Cost(this Offer offer) => (CurrencyPriceUnit)offer.Price.PriceUnits.Single();

    public static void LevelUpVendor(this Game game, int level) =>
        game.Player.Shop.Vendor.AddExperience(game.Stuff.Get<ShopShopKeeperTable>().Row(level).Experience, out _);
}
