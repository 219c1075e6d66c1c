namespace Brassfold.Cinderlot.Model.Fsm.Warehouse;

public interface IRecycleByRarityState : INestedState;

/// <summary>The window in which the player selects the highest rarity of the equipment to recycle.</summary>
public sealed class RecycleByRarityState : WarehouseWindowState<WarehouseEntryState>, IRecycleByRarityState
{
    public static EventArgs NotEnoughSpaceForRecycle { get; } = new("recycle_by_rarity_notenoughstapceforrecycle");

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(ValuableLossDialogueState.Ask)) return Open<ValuableLossDialogueState>();

        return args.Is(NotEnoughSpaceForRecycle) ? Open<NotEnoughSpaceForRecycleDialogueState>() : base.Event(args);
    }
}
