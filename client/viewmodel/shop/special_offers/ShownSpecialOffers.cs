using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.ViewModel.Shop;

/// <summary>
/// Contains the special offers that a screen lists: those that were already shown to the player and that he can buy. Of each group, it
/// contains only the first.
/// </summary>
public sealed class ShownSpecialOffers : BaseBindable
{
    private readonly IShopModel shop;
    private readonly ModelItemList<ISpecialOffer> listed = [];

    public ShownSpecialOffers(IShopModel shop)
    {
        this.shop = shop;
        Items = Own(new MirroredList<ISpecialOffer, SpecialOfferViewModel>(listed, offer => new(offer))).Items;
        Own(new MirroredList<ISpecialOffer, BindingGroup>(shop.SpecialOffers, Watch));
        BindToRemoveItem(shop.SpecialOffers, gone =>
        {
            listed.Remove(gone);
            Rescan();
        });
    }

    public IReadOnlyModelItemList<ISpecialOfferViewModel> Items { get; }

    private BindingGroup Watch(ISpecialOffer offer)
    {
        var watch = new BindingGroup();
        watch.Follow(offer.WasShown, _ => Rescan());
        return watch;
    }

    private void Rescan()
    {
        if (!shop.HasStore) return;
        listed.AddRange(
            [.. shop.SpecialOffers.Where(offer => offer.WasShown.Value && shop.IsSpecialOfferActiveInGroup(offer)).Except(listed)]);
    }
}
