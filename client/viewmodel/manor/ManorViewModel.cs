using Brassfold.Cinderlot.Model.Fsm.Manor;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.ViewModel.Timer;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Manor;

public interface IManorViewModel : IInteractableViewModel, ICanTakeTutorialRewardViewModel
{
    IReadOnlyList<IManorItemInfoViewModel> ResourcesInfoItems { get; }
    IReadOnlyModelItem<int> FreeWorkers { get; }
    IReadOnlyModelItem<float> ScrapCount { get; }
    IReadOnlyModelItem<int> ManorLevel { get; }
    IReadOnlyModelItem<IPrice?> UpgradeCost { get; }
    IReadOnlyModelItem<bool> SpeedUpActive { get; }
    IReadOnlyModelItem<bool> IsMaxLevel { get; }

    /// <summary>Whether a building is marked as new. The manor then has a marker in town.</summary>
    IReadOnlyModelItem<bool> IsAnyResourceNew { get; }

    IButtonViewModel AdsButton { get; }
    ITimerViewModel DeliveryTimer { get; }
    ITimerViewModel AdsBoostTimer { get; }

    void SpeedUpManorByAds();
    void SpeedUpManorByAdsDisabled();
    void ShowUpgradeBarracksDialog();
    void Leave();
}

/// <summary>View-model of the manor's main window with all its buildings.</summary>
public sealed class ManorViewModel : NestedStateMachineViewModel<IManorEntryState>, IManorViewModel
{
    private readonly IManorModel manor;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly ButtonViewModel adsButton = new();
    private readonly ModelItem<bool> isAnyResourceNew = new(false);

    public ManorViewModel(
        IReadOnlyNestedStateMachine windows, IMainStateMachine places, IManorModel manor, IToastNotificationsViewModelInternal toasts,
        ISoundManagerReceiver sounds, INewNotificationProvider markers)
        : base(windows)
    {
        this.manor = manor;
        this.toasts = toasts;
        ResourcesInfoItems =
            [.. manor.ResourcesInfoObjects.Select(building => Own(new ManorItemInfoViewModel(building, manor, sounds, markers)))];
        foreach (IManorItemInfoViewModel item in ResourcesInfoItems) BindWithoutArgument(item.ManorNewNotification.Value, UpdateMarker);

        adsButton.BindBoolNormal(manor.AdsReady);
        adsButton.BindBoolInversed(manor.AdsBoostInProgress);
        OnUnbind(adsButton.Unbind);
        DeliveryTimer = AddManorTimer(new TimerViewModel(manor.DeliveryTimer, manor.DeliveryTimerTick));
        AdsBoostTimer = AddManorTimer(new TimerViewModel(manor.AdsBoostTimer));

        TimerViewModel AddManorTimer(TimerViewModel timer)
        {
            timer.SetStateRelated<IManorState>(places, windows);
            return Own(timer);
        }
    }

    public IReadOnlyList<IManorItemInfoViewModel> ResourcesInfoItems { get; }
    public IReadOnlyModelItem<int> FreeWorkers => manor.FreeWorkers;
    public IReadOnlyModelItem<float> ScrapCount => manor.Resources[ResourceEnum.Scrap];
    public IReadOnlyModelItem<int> ManorLevel => manor.Level;
    public IReadOnlyModelItem<IPrice?> UpgradeCost => manor.UpgradeCost;
    public IReadOnlyModelItem<bool> SpeedUpActive => manor.AdsBoostActive;
    public IReadOnlyModelItem<bool> IsMaxLevel => manor.IsMaxValue;
    public IReadOnlyModelItem<bool> IsAnyResourceNew => isAnyResourceNew;
    public IButtonViewModel AdsButton => adsButton;
    public ITimerViewModel DeliveryTimer { get; }
    public ITimerViewModel AdsBoostTimer { get; }

    public void SpeedUpManorByAds()
    {
        if (!manor.AdsBoostInProgress.Value) manor.ShowSpeedUpConfirmation();
    }

    public void SpeedUpManorByAdsDisabled() => toasts.AddNotStackableToast("general_text_no_ad", this);

    public void ShowUpgradeBarracksDialog() => manor.ShowUpgradeBarracksDialog();

    public void Leave() => manor.Leave();

    private void UpdateMarker() => isAnyResourceNew.Set(ResourcesInfoItems.Any(item => item.ManorNewNotification.Value.Value));
}
