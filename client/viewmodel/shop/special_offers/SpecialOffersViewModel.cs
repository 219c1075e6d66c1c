using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.ViewModel.Shop;

/// <summary>Decides which special offer opens by itself: one new one at each homecoming, and known ones again after a while.</summary>
public sealed class SpecialOffersViewModel : BaseBindable
{
    private readonly IShopModel shop;
    private Queue<ISpecialOffer> newOffers = [];
    private Queue<ISpecialOffer> shownOffers = [];
    private bool hasShownNewOffer;

    public SpecialOffersViewModel(IShopModel shop, IReadOnlyMainStateMachine places)
    {
        this.shop = shop;
        places.OnStateChanged += NoteDeparture;
        OnUnbind(() => places.OnStateChanged -= NoteDeparture);
        BindToAddItem(shop.SpecialOffers, offer =>
        {
            if (IsNew(offer)) newOffers.Enqueue(offer);
        });
        BindToRemoveItem(shop.SpecialOffers, _ =>
        {
            // Another of its group may be the first now.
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
        if (!shop.HasStore) return false;

        // Until it has been shown, an offer stands nowhere else. But whoever comes home closes one window at most.
        if (newOffers.Count > 0 && !hasShownNewOffer) return true;
        if (!shop.SpecialOfferDisplayCooldownReady()) return false;

        shownOffers = new(shop.SpecialOffers
            .Where(offer => offer is { WasShown.Value: true, EndTimer.Value.Destroyed: false })
            .OrderBy(offer => offer.Priority)
            .Take(shop.SpecialOffersDisplayAmountMax));
        return newOffers.Count + shownOffers.Count > 0;
    }

    private void ShowOffers()
    {
        if (newOffers.TryDequeue(out ISpecialOffer? offer))
        {
            hasShownNewOffer = true;
            Show(offer, OfferShowEnum.first);
        }
        else if (shownOffers.TryDequeue(out offer))
        {
            Show(offer, OfferShowEnum.auto);
        }
    }

    private void NoteDeparture(Type? from, Type to, Args? args)
    {
        if (from == typeof(DowntownState)) hasShownNewOffer = false;
    }

    private void Show(ISpecialOffer offer, OfferShowEnum source)
    {
        shop.SpecialOfferShown(offer.Id);
        shop.ShowSpecialOfferPopup(offer.Id, source);
    }
}
