namespace Brassfold.Common.Model.Fsm;

/// <summary>The base class of all nested states. A reconnect can interrupt most of them.</summary>
public abstract class NestedState : State, INestedState
{
    public static EventArgs ConnectionPending { get; } = new("nested_connectionpending");

    public static EventArgs ConnectionExit { get; } = new("nested_connectionexit");

    public static EventArgs ServiceExit { get; } = new("nested_serviceexit");

    /// <summary>The display layer. If the state is entered without <see cref="LayerArgs"/>, it keeps the layer of its last visit.</summary>
    public virtual int Layer { get; set; }

    /// <summary>The state that follows a reconnect. It is entered without arguments.</summary>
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

        // Raised when the main state machine itself leaves the main state, whichever window is open. Not raised after a
        // lost connection.
        return args.Is(ServiceExit) ? new Transition<ServiceExitState>() : null;
    }

    /// <summary>Returns a transition to a pop-up that returns to <paramref name="backState"/> when it closes.</summary>
    protected static Transition<TState, BackStateLayerArgs> Open<TState>(Type backState, int layer) where TState : IState =>
        new(new BackStateLayerArgs(backState, layer));

    /// <summary>Returns a transition to a pop-up on the layer above this state. It returns to this state when it closes.</summary>
    protected Transition<TState, BackStateLayerArgs> Open<TState>() where TState : IState => Open<TState>(Layer + 1);

    /// <summary>
    /// Returns a transition to a pop-up on a specific layer. If the layer is not above this state, the pop-up replaces this window.
    /// </summary>
    protected Transition<TState, BackStateLayerArgs> Open<TState>(int layer) where TState : IState => Open<TState>(GetType(), layer);

    protected override void LogStateName() => Log.Info($"-----{GetType().Name}--Layer{Layer}-----");
}
