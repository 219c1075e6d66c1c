using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Avanpost;

public interface IActiveMissionsWindowViewModel : IInteractableViewModel
{
    IReadOnlyModelItemList<IActiveMissionViewModel> ActiveMissions { get; }

    /// <summary>Whether the reward of a finished mission is waiting. This value is up to date even while the window is closed.</summary>
    IReadOnlyModelItem<bool> IsAnyDone { get; }

    /// <summary>Whether all missions are finished, so that the player only has to collect the rewards.</summary>
    IReadOnlyModelItem<bool> AreAllDone { get; }

    IPriceItemViewModel CompleteAllPrice { get; }
    IButtonViewModel CompleteAllButton { get; }
    void ToMissionsButton();

    /// <summary>Shows a message that the player has too few resources.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    void NotEnoughResourcesToast();

    void CompleteAllMissionsButtonPressed();
    void FactionsButtonPressed();
    void BackButtonPressed();
}

/// <summary>View-model of the list of active missions. It also shows the price for completing all of them.</summary>
public sealed class ActiveMissionsWindowViewModel
    : NestedStateMachineViewModel<IActiveMissionsState>, IActiveMissionsWindowViewModel, ITickable
{
    private readonly IMainStateMachine places;
    private readonly INestedStateMachine windows;
    private readonly IAvanpostModel avanpost;
    private readonly IWarehouseModel warehouse;
    private readonly IMessageWithPriceInfo message;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly TimeProvider clock;
    private readonly TimerModel priceTimer;
    private readonly PriceItemViewModel completeAllPrice;
    private readonly ButtonViewModel completeAllButton = new();
    private readonly ModelItem<bool> itemsCountZero = new(true);
    private readonly ModelItem<bool> isAnyDone = new(false);
    private readonly ModelItem<bool> areAllDone = new(false);

    public ActiveMissionsWindowViewModel(
        IMainStateMachine places,
        INestedStateMachine windows,
        IAvanpostModel avanpost,
        IWarehouseModel warehouse,
        IMessageWithPriceInfo message,
        IToastNotificationsViewModelInternal toasts,
        IPriceItemViewModelFactory prices,
        TimeProvider clock) : base(windows)
    {
        this.places = places;
        this.windows = windows;
        this.avanpost = avanpost;
        this.warehouse = warehouse;
        this.message = message;
        this.toasts = toasts;
        this.clock = clock;
        priceTimer = new TimerModel(clock, TimeSpan.FromSeconds(1));
        completeAllPrice = Own(prices.GetPriceItemViewModel());

        ActiveMissions = Own(new MirroredList<IActiveMissionModel, ActiveMissionViewModel>(
            avanpost.ActiveMissions, mission => new(mission, avanpost, warehouse, prices, AskToPay))).Items;
        BindToChangeCollection(avanpost.ActiveMissions, missions => itemsCountZero.Set(missions.Count == 0));
        completeAllButton.BindBoolInversed(avanpost.OperationInProcess, itemsCountZero);
        OnUnbind(completeAllButton.Unbind);

        avanpost.UpdateCompleteAllPrice += UpdatePrice;
        OnUnbind(() => avanpost.UpdateCompleteAllPrice -= UpdatePrice);
    }

    public IReadOnlyModelItemList<IActiveMissionViewModel> ActiveMissions { get; }

    public IReadOnlyModelItem<bool> IsAnyDone => isAnyDone;

    public IReadOnlyModelItem<bool> AreAllDone => areAllDone;

    public IPriceItemViewModel CompleteAllPrice => completeAllPrice;

    public IButtonViewModel CompleteAllButton => completeAllButton;

    public void Tick()
    {
        long now = clock.GetLocalNow().Ticks;
        int done = avanpost.ActiveMissions.Count(mission => mission.CompleteTime <= now);
        isAnyDone.Set(done > 0);
        areAllDone.Set(done > 0 && done == avanpost.ActiveMissions.Count);
        if (IsActive.Value && priceTimer.IsReady) UpdatePrice();
    }

    public void ToMissionsButton() => windows.Event(ActiveMissionsState.ToMissions);

    public void NotEnoughResourcesToast() => toasts.AddNotStackableToast("not_enough_resources", this);

    public void FactionsButtonPressed() => windows.Event(AvailableMissionsState.ToFactions);

    public void BackButtonPressed() => places.Event(MissionsState.Leave);

    public void CompleteAllMissionsButtonPressed()
    {
        if (!completeAllButton.IsInteractive.Value) return;

        // Another mission may start while the confirmation is open, because the response of the server can be late. The player has not
        // agreed to pay for this mission.
        IActiveMissionModel[] missions = [.. avanpost.ActiveMissions];

        // The confirmation and the request must use the same time, however long the player waits in between. Otherwise, their prices
        // differ.
        long now = clock.GetLocalNow().Ticks;
        int cost = Orders(missions, now).OfType<CompleteMissionWithPrice>().Sum(order => order.Price);
        completeAllPrice.SetPrice(Price.InHardCurrency(cost));
        if (cost == 0) CompleteAll();
        else AskToPay(completeAllPrice, CompleteAll);

        void CompleteAll()
        {
            if (!HasRoomFor(missions)) toasts.AddNotStackableToast("workshop_text_no_inventory_space", this);
            if (Orders(missions, now) is [_, ..] orders) avanpost.CompleteAllMissions(orders);
        }
    }

    protected override void Enter() => UpdatePrice();

    private void UpdatePrice()
    {
        priceTimer.Restart();
        IPrice price = avanpost.GetForceCompliteMissionsPrice();
        if (!price.Equals(completeAllPrice.Price.Value)) completeAllPrice.SetPrice(price);
    }

    /// <summary>
    /// Returns a request for each of these missions that the player can complete now, for free or in exchange for gems. If the warehouse
    /// has no room for all rewards, the requests complete the missions without collecting the rewards, and missions that have already ended
    /// get no request.
    /// </summary>
    private List<BaseEndMission> Orders(IActiveMissionModel[] missions, long now)
    {
        bool take = HasRoomFor(missions);
        List<BaseEndMission> orders = [];
        foreach (IActiveMissionModel mission in missions)
        {
            var left = new TimeSpan(mission.CompleteTime - now);
            if (left <= TimeSpan.Zero && !take) continue;
            orders.Add(left <= TimeSpan.Zero || left < TimeSpan.FromMinutes(avanpost.FreeCompleteTreshold)
                ? new CompleteMissionFree(mission, take)
                : new CompleteMissionWithPrice(mission, take, avanpost.GetForceCompliteMissionPriceValue(left)));
        }

        return orders;
    }

    private bool HasRoomFor(IActiveMissionModel[] missions) => warehouse.HaveEnoughSpace(missions.SelectMany(mission => mission.Items));

    private void AskToPay(IPriceItemViewModel price, Action pay)
    {
        if (!price.CanPayPrice.Value)
        {
            avanpost.GoToShopPopup();
            return;
        }

        message.Price.Set(price.Price.Value);
        message.OnClick = pay;
        windows.Event(ActiveMissionsState.CompleteMissionsConfirmation);
    }
}
