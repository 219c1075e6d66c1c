using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Map;

public interface IEvacuationPopupViewModel : IInteractableViewModel
{
    IPriceItemViewModel Price { get; }

    /// <inheritdoc cref="IMapViewModel.FlightsLeft"/>
    IReadOnlyModelItem<int> FlightsLeft { get; }

    IReadOnlyModelItem<bool> IsEvacuateForAdsInteractive { get; }
    IReadOnlyModelItem<bool> IsCloseInteractive { get; }

    /// <summary>When the video's cooldown ends, in UTC; the zero time while none runs.</summary>
    DateTime NextAdsReturnTime { get; }

    void EvacuateForPayment();
    void EvacuateForAds();
    void Close();
}

/// <summary>The flight home, for a price or for a video.</summary>
public sealed class EvacuationPopupViewModel(
    INestedStateMachine windows,
    IMapModel map,
    IMapViewModel screen,
    IToastNotificationsViewModelInternal toasts,
    TimeProvider clock) : MapPopupViewModel<IEvacuationState>(windows), IEvacuationPopupViewModel
{
    public IPriceItemViewModel Price => screen.EvacuationPrice;
    public IReadOnlyModelItem<int> FlightsLeft => screen.FlightsLeft;
    public IReadOnlyModelItem<bool> IsEvacuateForAdsInteractive => map.AdsAvailable;
    public IReadOnlyModelItem<bool> IsCloseInteractive => Always;

    public DateTime NextAdsReturnTime => map.NextAdsReturnTime == default ? default : map.NextAdsReturnTime - clock.GetLocalNow().Offset;

    public void EvacuateForPayment()
    {
        RequireInteractive();
        if (FlightsLeft.Value > 0) map.EvacuateForPayment();
        else toasts.AddNotStackableToast("map_evacuation_text_nofuel", this);
    }

    public void EvacuateForAds()
    {
        RequireInteractive();
        if (NextAdsReturnTime > clock.GetUtcNow().UtcDateTime) toasts.AddNotStackableToast("map_evacuation_text_timer", this);
        else if (!map.AdsAvailable.Value) toasts.AddNotStackableToast("general_text_no_ad", this);
        else map.ShowEvacuationAdConfirmation();
    }

    public void Close() => Press(ClosableState.CloseButton);
}
