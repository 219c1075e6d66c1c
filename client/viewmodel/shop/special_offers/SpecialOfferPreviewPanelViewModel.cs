using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.ViewModel.Shop;

public interface ISpecialOfferPreviewPanelViewModel : IShowSpecialOfferPopupViewModel
{
    /// <summary>Whether the player can watch a video to get gems.</summary>
    IReadOnlyModelItem<bool> AdsVisible { get; }

    void ShowCurrencyAd();
}

/// <summary>View-model of the panel in town that lists the special offers.</summary>
public sealed class SpecialOfferPreviewPanelViewModel(IShopModel shop) : ISpecialOfferPreviewPanelViewModel, IDisposable
{
    private readonly ShownSpecialOffers shown = new(shop);

    public IReadOnlyModelItemList<ISpecialOfferViewModel> SpecialOffers => shown.Items;

    public IReadOnlyModelItem<bool> AdsVisible => shop.HardCurrencyAdVisible;

    public void ShowCurrencyAd() => shop.ShowHardCurrencyAdConfirmation();

    public void ShowSpecialOfferPopup(ISpecialOfferViewModel specialOfferViewModel, OfferShowEnum source) =>
        shop.ShowSpecialOfferPopup(specialOfferViewModel.Id, source);

    public void Dispose() => shown.Dispose();
}
