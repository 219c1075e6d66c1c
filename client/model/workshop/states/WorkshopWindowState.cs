namespace Brassfold.Cinderlot.Model.Fsm.Workshop;

/// <summary>
/// Base class of the workshop windows. A window closes to the state that opened it, or to <typeparamref name="TBack"/> if its arguments
/// contain no such state.
/// </summary>
public abstract class WorkshopWindowState<TBack> : ClosableState where TBack : IState
{
    private Type backState = typeof(TBack);

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        backState = (args as BackStateLayerArgs)?.BackState ?? typeof(TBack);
    }

    protected override ITransition<IState>? GetBackTransition() => new Transition(backState);
}
