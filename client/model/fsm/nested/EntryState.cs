namespace Brassfold.Common.Model.Fsm;

/// <summary>The first window of a place: going back from it leaves the place.</summary>
public class EntryState : ClosableState, IEntryState
{
    protected override ITransition<IState>? GetBackTransition() => new Transition<ExitState>();
}
