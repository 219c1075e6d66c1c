// PENDING(services): replace this whole file, and bind the real one with BindState<DowntownState>()
namespace Brassfold.Cinderlot.Model.Fsm.Downtown
{
    public sealed class DowntownState(INestedStateMachine windows, IConnectionPendingState pending, IConnectionExitState exit)
        : NestingState(windows, new EntryState(), pending, exit, new ServiceExitState()), ILaunchSuccedState
    {
        public override void OnEnter(Args? args)
        {
            base.OnEnter(args);
            // Each entry to the town starts the nested machine at EntryState, one of the four
            // states handed to the base constructor. Base entry comes first, so the nested start
            // runs only after the base class has handled args.
            NestedStateMachine.Start<EntryState>();
        }
    }
}

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm
{
    public sealed partial class GameStateMachinesInstaller
    {
        partial void BindTownStandIn() => BindState<Model.Fsm.Downtown.DowntownState>();
    }
}
