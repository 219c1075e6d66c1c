namespace Brassfold.Cinderlot.Model.Fsm.Warehouse;

public interface ISelectNaniteState : INestedState;

public interface INaniteFilterState : INestedState;

/// <summary>The window that lists all nanites.</summary>
public sealed class SelectNaniteState : WarehouseWindowState<ItemReforgeState>, ISelectNaniteState
{
    public static EventArgs NaniteSelected { get; } = new("nanite_selected");
    public static EventArgs OpenFilter { get; } = new("reforge_filter");

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(NaniteSelected)) return Open<ItemInfoState>();

        return args.Is(OpenFilter) ? Open<NaniteFilterState>(4) : base.Event(args);
    }
}

/// <summary>The window in which the player selects the stats by which the nanites are filtered.</summary>
public sealed class NaniteFilterState : WarehouseWindowState<SelectNaniteState>, INaniteFilterState;
