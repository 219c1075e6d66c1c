using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Fsm.Warehouse;

public interface IItemReforgeResultState : INestedState;

/// <summary>
/// The window that compares the stats before and after a reforge. The player cannot close it while a reforge is running.
/// </summary>
public sealed class ItemReforgeResultState(IItemReforgeModel reforge) : WarehouseWindowState<ItemReforgeState>, IItemReforgeResultState
{
    public static EventArgs CannotRepeat { get; } = new("reforge_cannot_repeat");

    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(CannotRepeat) ? new Transition<ItemReforgeState>() : base.Event(args);

    protected override ITransition<IState>? GetBackTransition() => reforge.RepeatInProgress.Value ? null : base.GetBackTransition();
}
