using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Workshop;
using Brassfold.Cinderlot.ViewModel.NewNotification;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;
using StatLevel = Brassfold.Cinderlot.Model.Shared.IPair<
    Brassfold.Cinderlot.Model.CarStatsEnum, Brassfold.Common.Model.Bindings.IReadOnlyModelItem<int>>;

namespace Brassfold.Cinderlot.ViewModel.Expedition;

public interface IGarageViewModel : IInteractableViewModel
{
    IReadOnlyModelItemList<ICarViewModel> AllCars { get; }
    IReadOnlyModelItemDictionary<CarStatsEnum, ICarStat> CarStats { get; }
    IReadOnlyModelItem<bool> CraftingNow { get; }
    IPriceItemViewModel NewCarCost { get; }

    /// <summary>The garage's "new" badge. It is active while the next upgrade of at least one car stat is new.</summary>
    INewNotificationViewModel NewNotification { get; }

    void BuyNewCarClick();
    void StatPanelClick(CarStatsEnum statType);
    void Back();
}

/// <summary>View-model of the garage window with the cars and the next upgrade of each stat.</summary>
public sealed class GarageViewModel : NestedStateMachineViewModel<IGarageState>, IGarageViewModel
{
    private readonly INestedStateMachine windows;
    private readonly IGarageModel garage;
    private readonly IUpgradeCarWindowModel upgrades;
    private readonly IWorkshopModel workshop;
    private readonly IBuilding workshopBuilding;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly INewNotificationProvider markers;
    private readonly ModelItemDictionary<CarStatsEnum, ICarStat> carStats = [];

    public GarageViewModel(
        INestedStateMachine windows,
        IGarageModel garage,
        IUpgradeCarWindowModel upgrades,
        IWorkshopModel workshop,
        IDowntownModel downtown,
        IMessageWithPriceInfo messageInfo,
        IPriceItemViewModelFactory prices,
        IToastNotificationsViewModelInternal toasts,
        INewNotificationProvider markers,
        TimeProvider clock) : base(windows)
    {
        this.windows = windows;
        this.garage = garage;
        this.upgrades = upgrades;
        this.workshop = workshop;
        this.toasts = toasts;
        this.markers = markers;
        workshopBuilding = downtown.GetBuilding(BuildingType.Workshop);
        NewCarCost = Own(prices.GetPriceItemViewModel().Follow(garage.NewCarPrice));
        IPrice free = garage.CalculateForceBackPrice(TimeSpan.Zero);
        AllCars = Own(new MirroredList<IPlayerCar, CarViewModel>(
            garage.AllCars, car => new(car, garage, messageInfo, windows, prices.GetPriceItemViewModel(free), clock))).Items;
        NewNotification = Own(new NewNotificationViewModel(
            markers, NewNotificationEntityEnum.Drawing, predicate: key => carStats.Values.Any(stat => ((CarStat)stat).IsNextUpgrade(key))));

        FollowStatLevels();
        BindToAddItem(workshop.Receipts, OnRecipeChanged, takeCurrentItems: false);
        BindToRemoveItem(workshop.Receipts, OnRecipeChanged);
        BindWithoutArgument(workshopBuilding.Locked, CheckUpgrades);
    }

    public IReadOnlyModelItemList<ICarViewModel> AllCars { get; }
    public IReadOnlyModelItemDictionary<CarStatsEnum, ICarStat> CarStats => carStats;
    public IReadOnlyModelItem<bool> CraftingNow => upgrades.CraftingNow;
    public IPriceItemViewModel NewCarCost { get; }
    public INewNotificationViewModel NewNotification { get; }

    public void BuyNewCarClick()
    {
        // Ignore the click while another purchase is in progress, because the client does not have the price of the next car yet.
        if (!garage.BuyingCarNow) windows.Event(GarageState.BuyCar);
    }

    public void StatPanelClick(CarStatsEnum statType)
    {
        if (CraftingNow.Value) return;

        if (FindNextUpgrade(statType) is not { } recipe)
        {
            toasts.AddNotStackableToast("expedition_garage_carupgrade_cap_met", this);
            return;
        }

        upgrades.SetReceipt(recipe);
        windows.Event(GarageState.CarUpgrade);
        markers.SetEntityDisplayed(recipe);
    }

    public void Back() => windows.Event(ClosableState.CloseButton);

    /// <summary>Updates the available upgrades when the window opens.</summary>
    protected override void Enter() => CheckUpgrades();

    private void FollowStatLevels()
    {
        foreach ((CarStatsEnum stat, IReadOnlyModelItem<int> level) in upgrades.StatLevels) AddStat(stat, level);
        upgrades.StatLevels.BindToAddItem(OnAdded);
        upgrades.StatLevels.BindToRemoveItem(OnRemoved);
        OnUnbind(() =>
        {
            upgrades.StatLevels.UnbindToAddItem(OnAdded);
            upgrades.StatLevels.UnbindToRemoveItem(OnRemoved);
            carStats.Keys.ToList().ForEach(RemoveStat);
        });

        void OnAdded(StatLevel entry) => AddStat(entry.Key, entry.Value);

        void OnRemoved(StatLevel entry) => RemoveStat(entry.Key);
    }

    private void AddStat(CarStatsEnum stat, IReadOnlyModelItem<int> level)
    {
        carStats.Add(stat, new CarStat(stat, level, markers, CheckUpgrades));
        CheckUpgrades();
    }

    private void RemoveStat(CarStatsEnum stat)
    {
        ((CarStat)carStats[stat]).Dispose();
        carStats.Remove(stat);
        NewNotification.ForceUpdate();
    }

    private void OnRecipeChanged(IReceipt recipe)
    {
        if (recipe.Product is ICarUpgradeProduct) CheckUpgrades();
    }

    private void CheckUpgrades()
    {
        foreach (CarStat stat in carStats.Values.Cast<CarStat>()) stat.SetNextUpgrade(FindNextUpgrade(stat.Stat));
        NewNotification.ForceUpdate();
    }

    private IReceipt? FindNextUpgrade(CarStatsEnum statType)
    {
        if (workshopBuilding.Locked.Value || !carStats.TryGetValue(statType, out ICarStat? stat)) return null;

        return workshop.Receipts.FirstOrDefault(recipe => recipe is { Unlocked.Value: true, Product: ICarUpgradeProduct upgrade }
            && upgrade.UpgradeType == statType
            && upgrade.UpgradeLevel == stat.Level.Value + 1);
    }
}
