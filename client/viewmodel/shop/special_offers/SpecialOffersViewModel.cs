using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.ViewModel.Shop;

/// <summary>
/// Selects the special offers that open automatically: first each new offer and later, after a cooldown, some of the earlier ones.
/// </summary>
public sealed class SpecialOffersViewModel : BaseBindable
{
    private readonly IShopModel shop;
    private Queue<ISpecialOffer> newOffers = [];
    private Queue<ISpecialOffer> shownOffers = [];

    public SpecialOffersViewModel(IShopModel shop)
    {
        this.shop = shop;
        BindToAddItem(shop.SpecialOffers, offer =>
        {
            if (IsNew(offer)) newOffers.Enqueue(offer);
        });
        BindToRemoveItem(shop.SpecialOffers, _ =>
        {
            // Discard the waiting offers and select the new ones again. If the first offer of a group was removed, the next offer of this
            // group can now open.
            shownOffers.Clear();
            newOffers = new(shop.SpecialOffers.Where(IsNew).OrderBy(offer => offer.Priority));
        });

        shop.CheckOffers = CheckOffers;
        shop.ShowOffers = ShowOffers;
        OnUnbind(() => (shop.CheckOffers, shop.ShowOffers) = (null, null));
    }

    private bool IsNew(ISpecialOffer offer) => !offer.WasShown.Value && shop.IsSpecialOfferActiveInGroup(offer);

    private bool CheckOffers()
    {
        // Do not open offers during a purchase. The next one could be the purchased offer, which will be removed soon.
        if (!shop.HasStore || shop.SpecialOffers.Any(offer => offer.IsPurchaseInProgress.Value)) return false;

        if (shop.SpecialOfferDisplayCooldownReady())
        {
            shownOffers = new(shop.SpecialOffers
                .Where(offer => offer is { WasShown.Value: true, EndTimer.Value.Destroyed: false })
                .OrderBy(offer => offer.Priority)
                .Take(shop.SpecialOffersDisplayAmountMax));
        }

        return newOffers.Count + shownOffers.Count > 0;
    }

    private void ShowOffers()
    {
        if (newOffers.TryDequeue(out ISpecialOffer? offer)) Show(offer, OfferShowEnum.first);
        else if (shownOffers.TryDequeue(out offer)) Show(offer, OfferShowEnum.auto);
    }

    private void Show(ISpecialOffer offer, OfferShowEnum source)
    {
        shop.SpecialOfferShown(offer.Id);
        shop.ShowSpecialOfferPopup(offer.Id, source);
    }
}
