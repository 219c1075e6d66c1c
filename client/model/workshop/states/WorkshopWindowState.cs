namespace Brassfold.Cinderlot.Model.Fsm.Workshop;

/// <summary>
/// Base class of windows that open above the pages of the workshop. When a window closes, the player returns to the state given when it was
/// opened, which is usually the one that opened it. If none was given, he returns to <typeparamref name="TBack"/>.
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
