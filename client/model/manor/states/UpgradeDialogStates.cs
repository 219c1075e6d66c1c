namespace Brassfold.Cinderlot.Model.Fsm.Manor;

public interface IUpgradeBarracksDialogState : INestedState;

public interface IUpgradeManorStorageDialogState : INestedState;

/// <summary>The window that sells the manor's next level.</summary>
public sealed class UpgradeBarracksDialogState : ClosableState, IUpgradeBarracksDialogState
{
    protected override ITransition<IState> GetBackTransition() => new Transition<ManorEntryState>();
}

/// <summary>The window that sells a storage's next level.</summary>
public sealed class UpgradeManorStorageDialogState : ClosableState, IUpgradeManorStorageDialogState
{
    protected override ITransition<IState> GetBackTransition() => new Transition<ManorEntryState>();
}
