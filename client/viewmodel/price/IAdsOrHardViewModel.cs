namespace Brassfold.Cinderlot.ViewModel;

/// <summary>A question that is answered with a film, with gems or not at all.</summary>
public interface IAdsOrHardViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<bool> AdsAvailable { get; }
    IPriceItemViewModel PriceItemViewModel { get; }

    void OnAdsButtonClick();
    void OnHardButtonClick();
    void OnCloseButtonClick();
}
