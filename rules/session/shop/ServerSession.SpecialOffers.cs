using Brassfold.Cinderlot.Lib.Model.Shop;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    [RemotingMethod(nameof(Calls.SpecialOfferShown))]
    public void SpecialOfferShown(Msg.SpecialOfferShownRequest request)
    {
        if (Shop.FindSpecialOffer(request.Id) is { } offer) Shop.SetSpecialOfferWasShown(offer);
    }

    [RemotingMethod(nameof(Calls.SpecialOfferActivatingTimeExpired))]
    public void SpecialOfferActivatingTimeExpired(Msg.SpecialOfferActivatingTimeExpiredRequest request)
    {
        if (Shop.FindSpecialOffer(request.Id) is not { } offer) return;
        if (clock.UtcNow() + TimerInterval.ClientTolerance < offer.ActivatingTime)
            throw new ArgumentException($"Trying to activate {offer.Key} while activating time is not expired.");

        offer.IsActive = true;
    }

    [RemotingMethod(nameof(Calls.SpecialOfferEndTimeExpired))]
    public void SpecialOfferEndTimeExpired(Msg.SpecialOfferEndTimeExpiredRequest request)
    {
        SpecialOffer? offer = Shop.FindSpecialOffer(request.Id);
        if (offer is null || !CheckSpecialOfferExpiration(offer, clock.UtcNow() + TimerInterval.ClientTolerance, removeIfExpired: false))
            throw new ArgumentException($"Trying to remove {offer?.Key} while end time is not reached.");
    }

    [RemotingMethod(nameof(Calls.UpdateDailyOffers))]
    public void UpdateDailyOffers() => TryUpdateDailyOffers();

    private void Shop_OnIngameEvent(IngameEvent happened)
    {
        // A workshop raises events while it is created. At that time, there is no player yet.
        if (modelPlayer is null) return;

        foreach (ShopSpecialOffersKeys row in SpecialOfferTriggers.GetRows(happened, stuff))
        {
            if (row.DailyOffer) TryUpdateDailyOffers();
            else TryAddSpecialOffer(row);
        }
    }

    /// <summary>Adds today's offers, once a day. Yesterday's offers are removed when they expire.</summary>
    private void TryUpdateDailyOffers()
    {
        // TryShift also accepts a request that comes slightly too early. Otherwise, the client would have to wait another day.
        if (!Shop.DailyOfferTimer.TryShift()) return;

        foreach (ShopSpecialOffersKeys row in stuff.Get<ShopSpecialOffersKeys>().Where(row => row is { IsActive: 1, DailyOffer: true }))
            TryPutOnSale(row, Shop.TryAddDailyOffer);
    }

    private void TryAddSpecialOffer(ShopSpecialOffersKeys row) => TryPutOnSale(row, Shop.TryAddSpecialOffer);

    private void TryPutOnSale(ShopSpecialOffersKeys row, Func<ShopSpecialOffersKeys, Player, SpecialOffer?> tryAdd)
    {
        try
        {
            if (tryAdd(row, modelPlayer) is { } offer) SendSpecialOffer(offer);
        }
        catch (Exception error)
        {
            // An invalid offer must not prevent the other daily offers, or the action that has triggered it. Otherwise, a chest could be
            // gone before the player has received its contents.
            log.Error($"The special offer {row.Key} cannot be created: {error.Message}");
        }
    }

    /// <summary>Ends an offer if it has expired at the given time. The end of an offer can trigger the next one.</summary>
    private bool CheckSpecialOfferExpiration(SpecialOffer offer, DateTime moment, bool removeIfExpired)
    {
        if (!offer.HasEnded(moment)) return false;

        if (Shop.ExpireSpecialOffer(offer, removeIfExpired)) ingameEvents.Invoke(new SpecialOfferEndIngameEvent(offer.Key));
        return true;
    }

    private void SendSpecialOffer(SpecialOffer offer) => Send(Pushes.AddSpecialOffer, new Msg.AddSpecialOfferMessage(DescribeOffer(offer)));
}
