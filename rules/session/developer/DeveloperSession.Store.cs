using Brassfold.Cinderlot.Lib.Model.Shop;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    private sealed partial class DeveloperSession
    {
        [RemotingMethod(nameof(Calls.BuyInTrialStore))]
        public Msg.TSaleResponse BuyInTrialStore(string key)
        {
            Offer offer = Shop.HardStock.TryGet(pack => pack.Key == key)
                ?? (Offer?)Shop.SpecialStock.TryGet(special => special.Key == key && special.IsActive)
                ?? throw new InvalidOperationException($"{key} is not on sale");

            Shop.CheckPurchase(offer, quantity: 1, modelPlayer);
            Shop.ProcessPurchaseResult sale = DeliverSale(offer);
            return new Msg.TSaleResponse(
                offer.Id,
                sale.IsOfferRemoved,
                ConsumeOfferResultMessageFactory.Create(sale.OfferContentProcessResult, stuff),
                Shop.CountSales());
        }
    }
}
