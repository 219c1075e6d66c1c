using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Map;

public interface IEvacuationPopupViewModel : IInteractableViewModel
{
    IPriceItemViewModel Price { get; }

    /// <summary>Whether the warehouse holds the price. What lies in the trunk does not count, though the wallet counts it.</summary>
    bool CanPay { get; }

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
    IWarehouseModel warehouse,
    IToastNotificationsViewModelInternal toasts,
    TimeProvider clock) : MapPopupViewModel<IEvacuationState>(windows), IEvacuationPopupViewModel
{
    public IPriceItemViewModel Price => screen.EvacuationPrice;

    public bool CanPay => Price.CanPayPrice.Value
        && Price.Price.Value!.PriceUnits.OfType<IItemPriceUnit>().All(unit => warehouse.Peek(unit.ItemKey) >= unit.Amount);

    public IReadOnlyModelItem<bool> IsEvacuateForAdsInteractive => map.AdsAvailable;
    public IReadOnlyModelItem<bool> IsCloseInteractive => Always;

    public DateTime NextAdsReturnTime => map.NextAdsReturnTime == default ? default : map.NextAdsReturnTime - clock.GetLocalNow().Offset;

    public void EvacuateForPayment()
    {
        RequireInteractive();
        if (CanPay) map.EvacuateForPayment();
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
