using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;
using Brassfold.Cinderlot.Model.ItemInfo;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Avanpost;

public interface IAvailableMissionsWindowViewModel : IInteractableViewModel
{
    IReadOnlyModelItemList<IAvailableMissionViewModel> AvailableMissions { get; }
    IPriceItemViewModel ForceRefreshPrice { get; }
    IPriceItemViewModel UnlockSlotPrice { get; }
    IButtonViewModel RefreshButton { get; }
    IButtonViewModel UnlockStotButton { get; }
    IButtonViewModel AcceptMissionButton { get; }

    /// <summary>Buys new missions, or offers the shop to a player who has too few gems.</summary>
    void ForceRefreshMissions();

    void ActiveMissionsButtonPressed();
    void FactionsButtonPressed();
    void BackButtonPressed();
}

/// <summary>
/// View-model of the list of available missions. The list stays open behind the other windows of the outpost's missions.
/// </summary>
public sealed class AvailableMissionsWindowViewModel : StateMachineViewModel<IMissionsState>, IAvailableMissionsWindowViewModel
{
    private readonly IMainStateMachine places;
    private readonly INestedStateMachine windows;
    private readonly IAvanpostModel avanpost;
    private readonly IItemInfoModel itemInfo;
    private readonly IMessageWithPriceInfo message;
    private readonly INewNotificationProvider markers;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly ModelItem<bool> missionsLimitReached = new(false);

    public AvailableMissionsWindowViewModel(
        IMainStateMachine places,
        INestedStateMachine windows,
        IAvanpostModel avanpost,
        IItemInfoModel itemInfo,
        IMessageWithPriceInfo message,
        INewNotificationProvider markers,
        IToastNotificationsViewModelInternal toasts,
        IPriceItemViewModelFactory prices) : base(places)
    {
        this.places = places;
        this.windows = windows;
        this.avanpost = avanpost;
        this.itemInfo = itemInfo;
        this.message = message;
        this.markers = markers;
        this.toasts = toasts;

        ForceRefreshPrice = Own(prices.GetPriceItemViewModel().Follow(avanpost.ForceRefreshPrice));
        UnlockSlotPrice = Own(prices.GetPriceItemViewModel().Follow(avanpost.UnlockSlotPrice));
        RefreshButton = PayingButton(ForceRefreshPrice);
        UnlockStotButton = PayingButton(UnlockSlotPrice);

        BindWithoutArgument(avanpost.MissionsLimitUsed, CheckLimit);
        BindWithoutArgument(avanpost.MissionsLimitMax, CheckLimit);
        var acceptButton = new ButtonViewModel();
        acceptButton.BindBoolInversed(missionsLimitReached, avanpost.AcceptingMissionInProcess);
        OnUnbind(acceptButton.Unbind);
        AcceptMissionButton = acceptButton;

        AvailableMissions = Own(new MirroredList<IAvailableMissionModel, AvailableMissionViewModel>(
            avanpost.AvailableMissions, mission => new(mission, this))).Items;
        BindToAddItem(avanpost.AvailableMissions, _ => MarkSeen(), takeCurrentItems: false);
    }

    /// <summary>Always false. The buttons in the list do not depend on this value.</summary>
    public IReadOnlyModelItem<bool> IsInteractive { get; } = new ModelItem<bool>(false);

    public IReadOnlyModelItemList<IAvailableMissionViewModel> AvailableMissions { get; }

    public IPriceItemViewModel ForceRefreshPrice { get; }

    public IPriceItemViewModel UnlockSlotPrice { get; }

    public IButtonViewModel RefreshButton { get; }

    public IButtonViewModel UnlockStotButton { get; }

    public IButtonViewModel AcceptMissionButton { get; }

    public IReadOnlyModelItem<bool> MissionsLimitReached => missionsLimitReached;

    public void ForceRefreshMissions() =>
        Buy(ForceRefreshPrice, AvailableMissionsState.ToRefreshConfirmation, avanpost.ForceRefreshMissions);

    public void ActiveMissionsButtonPressed() => windows.Event(AvailableMissionsState.ToActiveMissions);

    public void FactionsButtonPressed() => windows.Event(AvailableMissionsState.ToFactions);

    public void BackButtonPressed() => places.Event(MissionsState.Leave);

    internal void Open(IAvailableMissionModel mission)
    {
        if (mission.IsLocked) Buy(UnlockSlotPrice, AvailableMissionsState.ToUnlockConfirmation, () => avanpost.UnlockMissionsSlot(mission));
        else if (AcceptMissionButton.IsInteractive.Value) avanpost.GoToMissionInfo(mission);
    }

    internal void ShowItem(IItem item)
    {
        itemInfo.SetItemForDisplay(item);
        windows.Event(AvailableMissionsState.ToItemInfo);
    }

    protected override void Enter() => MarkSeen();

    /// <summary>
    /// Pays for a slot or for new missions. If the price is in gems, asks for confirmation first, or offers the shop if the player has too
    /// few.
    /// </summary>
    private void Buy(IPriceItemViewModel price, EventArgs question, Action pay)
    {
        if (avanpost.OperationInProcess.Value || price.Price.Value is not { } cost) return;

        bool isHard = cost.PriceUnits.Any(unit => unit is ICurrencyPriceUnit { CurrencyType: CurrencyEnum.Hard });
        if (!price.CanPayPrice.Value)
        {
            if (isHard) windows.Event(AvailableMissionsState.GoShopPopup);
            else toasts.AddNotStackableToast("not_enough_resources", this);
        }
        else if (isHard)
        {
            message.Price.Set(cost);
            message.OnClick = () =>
            {
                // If free missions arrive while the confirmation is open, the price is replaced. The player must not pay for others then.
                if (ReferenceEquals(price.Price.Value, cost)) pay();
            };
            windows.Event(question);
        }
        else
        {
            pay();
        }
    }

    private ButtonViewModel PayingButton(IPriceItemViewModel price)
    {
        var button = new ButtonViewModel();
        button.BindBoolNormal(price.CanPayPrice);
        button.BindBoolInversed(avanpost.OperationInProcess);
        OnUnbind(button.Unbind);
        return button;
    }

    private void CheckLimit() => missionsLimitReached.Set(avanpost.MissionsLimitUsed.Value >= avanpost.MissionsLimitMax.Value);

    private void MarkSeen()
    {
        if (IsActive.Value) markers.SetEntitiesDisplayed(avanpost.NewNotificationEntities);
    }
}
