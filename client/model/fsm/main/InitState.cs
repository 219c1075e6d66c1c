namespace Brassfold.Common.Model.Fsm;

public interface IInitState : IState;

/// <summary>Where the main machine waits for the first frame.</summary>
public sealed class InitState : State, IInitState, ILoadingState
{
    public static EventArgs InitComplete { get; } = new("init_state_complete");

    public override ITransition<IState>? Event(EventArgs args) => args.Is(InitComplete) ? new Transition<GameLoadState>() : null;
}
