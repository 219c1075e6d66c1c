namespace Brassfold.Cinderlot.ViewModel;

/// <summary>View-model of a window in which the player can pay with gems or watch a video instead.</summary>
public interface IAdsOrHardViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<bool> AdsAvailable { get; }
    IPriceItemViewModel PriceItemViewModel { get; }

    void OnAdsButtonClick();
    void OnHardButtonClick();
    void OnCloseButtonClick();
}
