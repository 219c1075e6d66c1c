namespace Brassfold.Cinderlot.Model.Fsm.Workshop;

/// <summary>A window that closes to the state that opened it, or to <typeparamref name="TBack"/> when none is named.</summary>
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
