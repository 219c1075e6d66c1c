namespace Brassfold.Cinderlot.Model.Fsm.Warehouse;

/// <summary>A window that closes to <typeparamref name="TBack"/>. A reconnect leads to the grid, since its item may be gone.</summary>
public abstract class WarehouseWindowState<TBack> : ClosableState where TBack : IState
{
    public override Type GetPendingStateType() => typeof(WarehouseEntryState);

    protected override ITransition<IState>? GetBackTransition() => new Transition<TBack>();
}

public interface ISortingSelectState : INestedState;

/// <summary>The choice of the stat by which equipment is ordered.</summary>
public sealed class SortingSelectState : WarehouseWindowState<WarehouseEntryState>, ISortingSelectState;
