using Brassfold.Cinderlot.Model.Fsm.Map;

namespace Brassfold.Cinderlot.Model.Fsm.LootSync;

// PENDING(things): replace this whole file, and take its line out of InstallMap. "to_map" and "leave" give MoveOnMapState.Resume.
public sealed class CheckForLootState(INestedStateMachine windows) : NestedState, IEntryState
{
    public override void OnEnter(Args? args) => windows.Event(new EventArgs("to_map"));

    public override ITransition<IState>? Event(EventArgs args) => args.Id == "to_map" ? MoveOnMapState.Resume : base.Event(args);
}
