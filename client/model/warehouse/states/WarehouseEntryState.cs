/*
 * Turns events into transitions from the item list to the other warehouse windows. WarehouseModel
 * sends most of these events through its nested state machine, after it has prepared the data that
 * the window displays. The checks run in order, and an event that matches none of them goes to the
 * base class.
 */
using Brassfold.Cinderlot.Model.Fsm.Reward;

namespace Brassfold.Cinderlot.Model.Fsm.Warehouse;

public interface IWarehouseEntryState : IEntryState;

/// <summary>The main window of the warehouse, with the list of items.</summary>
public sealed class WarehouseEntryState
    : EntryState, IWarehouseEntryState, IRewardAccessibleState, IAddedStatsAccessibleState, ITutorialState
{
    public static EventArgs SelectSorting { get; } = new("warehouseentry_selectsorting");
    public static EventArgs ExpandEquipmentInventory { get; } = new("warehouseentry_expandequipmentinventory");
    public static EventArgs ExpandGeneralInventory { get; } = new("warehouseentry_expandgeneralinventory");
    public static EventArgs RecycleByRarity { get; } = new("warehouseentry_recyclebyrarity");
    public static EventArgs ShowItemInfo { get; } = new("warehouseentry_showiteminfo");
    /// <summary>
    /// RecycleItem passes this event to RecycleRetry.Offer when the server reports too little space
    /// for the resources.
    /// </summary>
    public static EventArgs NotEnoughSpaceForRecycle { get; } = new("warehouseentry_notenoughstapceforrecycle");

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(SelectSorting)) return Open<SortingSelectState>();
        if (args.Is(ExpandEquipmentInventory)) return Open<EquipmentInventoryExpandState>();
        if (args.Is(ExpandGeneralInventory)) return Open<GeneralInventoryExpandState>();
        if (args.Is(RecycleByRarity)) return Open<RecycleByRarityState>();
        if (args.Is(ShowItemInfo)) return Open<ItemInfoState>();
        // The dialogue throws if it is entered without a back state. With this window as the back
        // state it uses the RecycleRetry of WarehouseModel.
        if (args.Is(NotEnoughSpaceForRecycle)) return Open<NotEnoughSpaceForRecycleDialogueState>();
        if (args.Is(ValuableLossDialogueState.Ask)) return Open<ValuableLossDialogueState>();

        if (args.Is(NestedState.ToRewards)) return Open<RewardState>();
        return args.Is(NestedState.ToAddedStats) ? Open<AddedStatsState>() : base.Event(args);
    }
}
