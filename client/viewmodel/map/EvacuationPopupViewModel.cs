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

    /// <summary>The end of the cooldown for videos, in UTC. The default value if there is no cooldown.</summary>
    DateTime NextAdsReturnTime { get; }

    void EvacuateForPayment();
    void EvacuateForAds();
    void Close();
}

/// <summary>View-model of the window in which the player pays or watches a video to return to town by air.</summary>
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
