/*
 * Leads from the reforge preview to the result window or to the nanite selection, and leaves other
 * events to the base class. The result window comes back here when a reforge cannot be repeated.
 */
namespace Brassfold.Cinderlot.Model.Fsm.Warehouse;

public interface IItemReforgeState : INestedState;

/// <summary>The window that shows the possible results of a reforge.</summary>
public sealed class ItemReforgeState : WarehouseWindowState<WarehouseEntryState>, IItemReforgeState
{
    public static EventArgs Reforge { get; } = new("reforge_button");
    public static EventArgs SelectNanite { get; } = new("select_nanite_button");

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(Reforge)) return Open<ItemReforgeResultState>();

        return args.Is(SelectNanite) ? Open<SelectNaniteState>() : base.Event(args);
    }
}
