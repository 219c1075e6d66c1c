namespace Brassfold.Cinderlot.Model.Fsm.Warehouse;

/// <summary>
/// Base class of windows that normally return to <typeparamref name="TBack"/> when they close. A reconnect returns to the item list
/// instead, because the displayed item may no longer exist.
/// </summary>
public abstract class WarehouseWindowState<TBack> : ClosableState where TBack : IState
{
    public override Type GetPendingStateType() => typeof(WarehouseEntryState);

    protected override ITransition<IState>? GetBackTransition() => new Transition<TBack>();
}

public interface ISortingSelectState : INestedState;

/// <summary>The window in which the player selects the stat by which equipment is sorted.</summary>
public sealed class SortingSelectState : WarehouseWindowState<WarehouseEntryState>, ISortingSelectState;
