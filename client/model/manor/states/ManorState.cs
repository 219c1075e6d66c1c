using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Reward;

namespace Brassfold.Cinderlot.Model.Fsm.Manor;

public interface IManorState : IState;

/// <summary>The player is in the manor.</summary>
public sealed class ManorState(
    INestedStateMachine windows,
    ManorEntryState entry,
    IConnectionPendingState connectionPending,
    IConnectionExitState connectionExit,
    IServiceExitState serviceExit,
    RewardState reward,
    UpgradeBarracksDialogState upgradeBarracks,
    SpeedUpManorConfirmationDialogueState speedUp,
    UpgradeManorStorageDialogState upgradeStorage)
    : ClosableNestingState(
        windows, entry, connectionPending, connectionExit,
        serviceExit, new ExitState(ClosableState.CloseButton), reward, upgradeBarracks, speedUp, upgradeStorage),
        IManorState, IMainMenuState
{
    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        NestedStateMachine.Start<ManorEntryState>();
    }

    protected override ITransition<IState> GetBackTransition() => new Transition<DowntownState>();
}
