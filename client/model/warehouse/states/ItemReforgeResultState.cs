using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Fsm.Warehouse;

public interface IItemReforgeResultState : INestedState;

/// <summary>The stats before and after a reforge; it cannot be left while the next one runs.</summary>
public sealed class ItemReforgeResultState(IItemReforgeModel reforge) : WarehouseWindowState<ItemReforgeState>, IItemReforgeResultState
{
    public static EventArgs CannotRepeat { get; } = new("reforge_cannot_repeat");

    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(CannotRepeat) ? new Transition<ItemReforgeState>() : base.Event(args);

    protected override ITransition<IState>? GetBackTransition() => reforge.RepeatInProgress.Value ? null : base.GetBackTransition();
}
