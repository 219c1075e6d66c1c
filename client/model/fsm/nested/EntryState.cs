namespace Brassfold.Common.Model.Fsm;

/// <summary>The first nested state of a main state. By default, the back button leaves the main state.</summary>
public class EntryState : ClosableState, IEntryState
{
    protected override ITransition<IState>? GetBackTransition() => new Transition<ExitState>();
}
