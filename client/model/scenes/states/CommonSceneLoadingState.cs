namespace Brassfold.Common.Model.Fsm;

/// <summary>Marks the main states that only last while one scene is replaced by another.</summary>
public interface ISceneLoadingState : ILoadingState;

/// <summary>
/// Waits until a scene has been loaded. If the connection is lost in the meantime, the client does not reconnect automatically, but
/// switches to <see cref="ConnectionLostState"/>.
/// </summary>
public abstract class SceneLoadingState(INestedStateMachine windows) : NestingState(
    windows,
    new SceneLoadingEntryState(),
    new ConnectionPendingState(),
    new ConnectionExitState(),
    new SceneLoadingFailedState(),
    new ServiceExitState()), ISceneLoadingState
{
    public static EventArgs LoadingSuccess { get; } = new("scene_loading_state_loading_success");

    protected abstract ITransition<IState> OnloadTransition { get; }

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        NestedStateMachine.Start<SceneLoadingEntryState>();
    }

    public override ITransition<IState>? Event(EventArgs args) => args.Is(LoadingSuccess) ? OnloadTransition : base.Event(args);
}

public interface ISceneLoadingEntryState : IEntryState;

public sealed class SceneLoadingEntryState : EntryState, ISceneLoadingEntryState
{
    public override ITransition<IState>? Event(EventArgs args) =>
        args.Is(ConnectionPending) ? new Transition<SceneLoadingFailedState>() : base.Event(args);

    protected override ITransition<IState>? GetBackTransition() => null;
}

public sealed class SceneLoadingFailedState() : ExitState(DefaultState.ConnectionLost);
