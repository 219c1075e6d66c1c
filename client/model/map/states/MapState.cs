// PENDING(road): replace this whole file, and bind the real one with BindState<MapState>()
namespace Brassfold.Cinderlot.Model.Fsm.Map
{
    public sealed class MapState(INestedStateMachine windows, IConnectionPendingState pending, IConnectionExitState exit)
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
        partial void BindMapStandIn() => BindState<Model.Fsm.Map.MapState>();
    }
}
