using Brassfold.Cinderlot.Model.Fsm.Reward;

namespace Brassfold.Cinderlot.Model.Fsm.Warehouse;

public interface IWarehouseEntryState : IEntryState;

/// <summary>The grid of items.</summary>
public sealed class WarehouseEntryState
    : EntryState, IWarehouseEntryState, IRewardAccessibleState, IAddedStatsAccessibleState, ITutorialState
{
    public static EventArgs SelectSorting { get; } = new("warehouseentry_selectsorting");
    public static EventArgs ExpandEquipmentInventory { get; } = new("warehouseentry_expandequipmentinventory");
    public static EventArgs ExpandGeneralInventory { get; } = new("warehouseentry_expandgeneralinventory");
    public static EventArgs RecycleByRarity { get; } = new("warehouseentry_recyclebyrarity");
    public static EventArgs ShowItemInfo { get; } = new("warehouseentry_showiteminfo");
    public static EventArgs NotEnoughSpaceForRecycle { get; } = new("warehouseentry_notenoughstapceforrecycle");

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(SelectSorting)) return Open<SortingSelectState>(1);
        if (args.Is(ExpandEquipmentInventory)) return Open<EquipmentInventoryExpandState>(1);
        if (args.Is(ExpandGeneralInventory)) return Open<GeneralInventoryExpandState>(1);
        if (args.Is(RecycleByRarity)) return Open<RecycleByRarityState>(1);
        if (args.Is(ShowItemInfo)) return Open<ItemInfoState>(1);
        if (args.Is(NotEnoughSpaceForRecycle)) return Open<NotEnoughSpaceForRecycleDialogueState>(1);
        if (args.Is(PreciousGoesDialogueState.Ask)) return Open<PreciousGoesDialogueState>(1);

        if (args.Is(NestedState.ToRewards)) return Open<RewardState>(1);
        return args.Is(NestedState.ToAddedStats) ? Open<AddedStatsState>(1) : base.Event(args);
    }
}
