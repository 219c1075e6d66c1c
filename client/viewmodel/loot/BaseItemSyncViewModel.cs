using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.LootSync;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.ViewModel.Warehouse;

namespace Brassfold.Cinderlot.ViewModel.LootSync;

public interface IItemSyncViewModel : IInteractableViewModel
{
    IReadOnlyModelItemList<IInventoryItemViewModel> TrunkItemsContainer { get; }
    IReadOnlyModelItemList<IInventoryItemViewModel> LootItemsContainer { get; }
    IReadOnlyModelItem<int> TrunkWeightCurrent { get; }
    IReadOnlyModelItem<int> TrunkWeightMaxCapacity { get; }

    /// <summary>The coins that the car has collected during this expedition.</summary>
    IReadOnlyModelItem<int> Soft { get; }
    IReadOnlyModelItem<int> Exp { get; }

    void LeaveButtonPressed();
}

/// <summary>
/// View-model of two lists with the items on the ground and in the trunk. A click moves one item to the other list, and a long press shows
/// its details.
/// </summary>
public abstract class BaseItemSyncViewModel<TState> : NestedStateMachineViewModel<TState>, IItemSyncViewModel
{
    private const float HoldSeconds = 1;

    private readonly ModelItem<int> soft = new(0);
    private readonly ModelItem<int> exp = new(0);

    protected BaseItemSyncViewModel(
        IReadOnlyNestedStateMachine windows, ILootSyncModel loot,
        IItemSyncInfoWindowViewModelInternal itemWindow, IMapModel map, IGarageModel garage)
        : base(windows)
    {
        Model = loot;
        ItemWindow = itemWindow;
        LootItemsContainer = Column(loot.Loot, ButtonModeEnum.Take, loot.ShowLootItemInfo);
        TrunkItemsContainer = Column(loot.CarTrunk, ButtonModeEnum.Discard, loot.ShowTrunkItemInfo);

        // Bind to the trunk again after a reconnect, because the car is then a new object with the same index.
        BindingGroup trunkBindings = Own(new BindingGroup());
        BindWithoutArgument(map.CarInExpeditionIndex, FollowTrunk);
        BindToChangeCollection(garage.AllCars, _ => FollowTrunk(), invokeOnStart: false);

        void FollowTrunk()
        {
            trunkBindings.Dispose();
            if (garage.AllCars.ElementAtOrDefault(map.CarInExpeditionIndex.Value) is not { } car) return;

            trunkBindings.Follow(car.Trunk.Soft, soft.Set);
            trunkBindings.Follow(car.Trunk.Exp, exp.Set);
        }
    }

    public IReadOnlyModelItemList<IInventoryItemViewModel> TrunkItemsContainer { get; }
    public IReadOnlyModelItemList<IInventoryItemViewModel> LootItemsContainer { get; }
    public IReadOnlyModelItem<int> TrunkWeightCurrent => Model.TrunkWeightCurrent;
    public IReadOnlyModelItem<int> TrunkWeightMaxCapacity => Model.TrunkWeightMaxCapacity;
    public IReadOnlyModelItem<int> Soft => soft;
    public IReadOnlyModelItem<int> Exp => exp;

    protected ILootSyncModel Model { get; }
    protected IItemSyncInfoWindowViewModelInternal ItemWindow { get; }

    public abstract void LeaveButtonPressed();

    private IReadOnlyModelItemList<IInventoryItemViewModel> Column(
        IReadOnlyModelItemList<IItem> items, ButtonModeEnum move, Action<ulong> showInfo)
    {
        return Own(new MirroredList<IItem, IInventoryItemViewModel>(items, CreateCell)).Items;

        IInventoryItemViewModel CreateCell(IItem item)
        {
            IInventoryItemViewModel cell = ItemViewModelFactory.Create(item, onClick: () => ItemWindow.Move(item.Id, move), onHold: () =>
            {
                ItemWindow.SetButtonMode(move);
                showInfo(item.Id);
            });
            cell.SetHoldTime(HoldSeconds);
            cell.SetHoldInteractive(true);
            return cell;
        }
    }
}
