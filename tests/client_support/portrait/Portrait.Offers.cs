using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.Tests.Play;

public static partial class Portrait
{
    private static IEnumerable<string> DescribeTownOffers(HeadlessGame game)
    {
        // A login brings the refill that is due, and so does a look at the shop, whose timer reports it.
        IShopModel shop = game.Get<IShopModel>();
        if (shop.DeliveryTimer.IsReady)
        {
            shop.DeliveryTimerTick();
            game.Settle();
        }

        return shop.SoftCommonOffers.Concat(shop.HardCommonOffers)
            .Select(offer => $"town offer {offer.Id}: {offer.Quantity} of {offer.Key} for {offer.Price}");
    }
}
