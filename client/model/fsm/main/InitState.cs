namespace Brassfold.Common.Model.Fsm;

public interface IInitState : IState;

/// <summary>The first state of the main state machine. It waits for the first frame.</summary>
public sealed class InitState : State, IInitState, ILoadingState
{
    public static EventArgs InitComplete { get; } = new("init_state_complete");

    public override ITransition<IState>? Event(EventArgs args) => args.Is(InitComplete) ? new Transition<GameLoadState>() : null;
}
