namespace Brassfold.Common.Model.Fsm;

/// <summary>A state of the nested machine: any window can be interrupted by a reconnect.</summary>
public abstract class NestedState : State, INestedState
{
    public static EventArgs ConnectionPending { get; } = new("nested_connectionpending");

    public static EventArgs ConnectionExit { get; } = new("nested_connectionexit");

    public static EventArgs ServiceExit { get; } = new("nested_serviceexit");

    /// <summary>Stays from the last visit when the state is entered without <see cref="LayerArgs"/>.</summary>
    public virtual int Layer { get; set; }

    /// <summary>Where play goes on after a reconnect. That state is entered without arguments.</summary>
    public virtual Type GetPendingStateType() => GetType();

    public override void OnEnter(Args? args)
    {
        if (args is LayerArgs layerArgs) Layer = layerArgs.Layer;
        base.OnEnter(args);
    }

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(ConnectionPending)) return Open<ConnectionPendingState>(GetPendingStateType(), LayerArgs.Top);
        if (args.Is(ConnectionExit)) return new Transition<ConnectionExitState>();

        // The place can be left over any of its pop-ups. The machine raises this only where a service exit is registered.
        return args.Is(ServiceExit) ? new Transition<ServiceExitState>() : null;
    }

    /// <summary>A transition to a pop-up that returns to <paramref name="backState"/> when it closes.</summary>
    protected static Transition<TState, BackStateLayerArgs> Open<TState>(Type backState, int layer) where TState : IState =>
        new(new BackStateLayerArgs(backState, layer));

    /// <summary>A transition to a pop-up right above this state, to which it returns when it closes.</summary>
    protected Transition<TState, BackStateLayerArgs> Open<TState>() where TState : IState => Open<TState>(Layer + 1);

    /// <summary>The same on a layer of its own. One that is not above this state takes its place.</summary>
    protected Transition<TState, BackStateLayerArgs> Open<TState>(int layer) where TState : IState => Open<TState>(GetType(), layer);

    protected override void LogStateName() => Log.Info($"-----{GetType().Name}--Layer{Layer}-----");
}
