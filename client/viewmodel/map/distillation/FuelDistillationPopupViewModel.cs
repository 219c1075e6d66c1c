using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.LootSync;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Map.FuelDistillationPopup;

public interface IFuelDistillationPopupViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<int> DistilledFuel { get; }
    IReadOnlyModelItem<int> CurrentFuel { get; }
    IReadOnlyModelItem<int> MaxFuel { get; }
    IReadOnlyList<IDistillChestViewModel> DistillChests { get; }
    IReadOnlyModelItem<bool> IsCloseInteractive { get; }
    IReadOnlyModelItem<bool> IsDistillAllInteractive { get; }

    void DistillAll();
    void Close();
}

/// <summary>View-model of the window in which the player distils fuel from the salvage in the trunk and the warehouse.</summary>
public sealed class FuelDistillationPopupViewModel
    : MapPopupViewModel<IFuelDistillationState>, IFuelDistillationPopupViewModel, IDistillViewModel
{
    private readonly IMapModel map;
    private readonly IWarehouseModel warehouse;
    private readonly ILootSyncModel loot;
    private readonly DistillChestViewModel[] chests;
    private readonly ModelItem<bool> isDistillAllInteractive = new(false);
    private IPlayerCar? car;

    public FuelDistillationPopupViewModel(
        INestedStateMachine windows,
        IMapModel map,
        IGarageModel garage,
        IWarehouseModel warehouse,
        ILootSyncModel loot,
        IToastNotificationsViewModelInternal toasts) : base(windows)
    {
        this.map = map;
        this.warehouse = warehouse;
        this.loot = loot;
        MaxFuel = garage.CarsStats[CarStatsEnum.Fuel];
        chests = [.. FuelSalvage.Keys.Select(key => new DistillChestViewModel(key, toasts, this))];

        Own(new BindingGroup()).FollowAll([CurrentFuel, MaxFuel], UpdateQuantities);
        Own(new StackWatcher(warehouse.Items, FuelSalvage.Keys.Contains, UpdateQuantities));
        Own(new CarOnMapWatcher(map, garage, (carOnMap, bindings) =>
        {
            car = carOnMap;
            if (car is null) UpdateQuantities();
            else bindings.Keep(new StackWatcher(car.Trunk.Items, FuelSalvage.Keys.Contains, UpdateQuantities));
        }));
    }

    public IReadOnlyModelItem<int> DistilledFuel => map.DistilledFuel;
    public IReadOnlyModelItem<int> CurrentFuel => map.CurrentCarFuel;
    public IReadOnlyModelItem<int> MaxFuel { get; }
    public IReadOnlyList<IDistillChestViewModel> DistillChests => chests;
    public IReadOnlyModelItem<bool> IsCloseInteractive => Always;
    public IReadOnlyModelItem<bool> IsDistillAllInteractive => isDistillAllInteractive;

    /// <summary>
    /// False while the client waits for the fuel or for the contents of the trunk, because the player may have discarded the last salvage.
    /// </summary>
    private bool CanDistill => map.CanDistillFuel.Value && !loot.IsTrunkRequested.Value;

    public void Distill(string sourceItemKey)
    {
        if (CanDistill) map.DistillFuel(sourceItemKey);
    }

    public void DistillAll()
    {
        RequireInteractive(isDistillAllInteractive);
        if (CanDistill) map.DistillFuelToComplete();
    }

    public void Close() => Press(ClosableState.CloseButton);

    private void UpdateQuantities()
    {
        bool isTankFull = CurrentFuel.Value >= MaxFuel.Value;
        foreach (DistillChestViewModel chest in chests)
            chest.Show(car is null ? 0 : car.Peek(chest.Key) + warehouse.Peek(chest.Key), isTankFull);
        isDistillAllInteractive.Set(chests.Any(chest => chest.IsDistillInteractive.Value));
    }
}
