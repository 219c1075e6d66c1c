namespace Brassfold.Cinderlot.Model.Fsm.Manor;

public interface IUpgradeBarracksDialogState : INestedState;

public interface IUpgradeManorStorageDialogState : INestedState;

/// <summary>The window in which the player buys the next level of the manor.</summary>
public sealed class UpgradeBarracksDialogState : ClosableState, IUpgradeBarracksDialogState
{
    protected override ITransition<IState> GetBackTransition() => new Transition<ManorEntryState>();
}

/// <summary>The window in which the player buys the next level of a storage.</summary>
public sealed class UpgradeManorStorageDialogState : ClosableState, IUpgradeManorStorageDialogState
{
    protected override ITransition<IState> GetBackTransition() => new Transition<ManorEntryState>();
}
