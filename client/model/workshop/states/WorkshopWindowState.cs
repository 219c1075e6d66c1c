namespace Brassfold.Cinderlot.Model.Fsm.Workshop;

/// <summary>
/// Base class of the workshop windows. When a window closes, the player returns to the state that opened it. If that state is unknown, he
/// returns to <typeparamref name="TBack"/>.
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
