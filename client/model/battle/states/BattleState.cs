// PENDING(fight): replace this whole file, and bind the real one with BindState<BattleState>()
namespace Brassfold.Cinderlot.Model.Fsm.Battle
{
    public sealed class BattleState(INestedStateMachine windows, IConnectionPendingState pending, IConnectionExitState exit)
        : NestingState(windows, new EntryState(), pending, exit, new ServiceExitState()), ILaunchSuccedState
    {
        public override void OnEnter(Args? args)
        {
            base.OnEnter(args);
            NestedStateMachine.Start<EntryState>();
        }
    }
}

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm
{
    public sealed partial class GameStateMachinesInstaller
    {
        partial void BindBattleStandIn() => BindState<Model.Fsm.Battle.BattleState>();
    }
}
