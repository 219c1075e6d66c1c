namespace Brassfold.Common.Model.Fsm;

/// <summary>A place with windows of its own: it fills the shared nested machine while the player is there.</summary>
/// <remarks>The constructor takes its entry and the ways out that only this place can build. Installers declare the rest.</remarks>
public class NestingState(
    INestedStateMachine nestedStateMachine,
    IEntryState defaultEntryState,
    IConnectionPendingState connectionPendingState,
    IConnectionExitState connectionExitState,
    params IState[] states) : DefaultState, ISoundEventSource
{
    public IReadOnlyList<IState> States { get; private set; } = [.. states, defaultEntryState, connectionPendingState, connectionExitState];

    protected INestedStateMachine NestedStateMachine { get; } = nestedStateMachine;

    protected ISoundManagerReceiver SoundManager { get; private set; } = null!;

    [Inject]
    public void Initialize(ISoundManagerReceiver soundManager) => SoundManager = soundManager;

    [Inject]
    public void Receive(PlaceWindows windows) => States = [.. windows.Of(this), .. States];

    /// <summary>Registers the windows; the place then starts the nested machine at the one that it wants.</summary>
    public override void OnEnter(Args? args)
    {
        foreach (IState state in States) NestedStateMachine.Add(state);
        base.OnEnter(args);
    }

    public override void OnExit()
    {
        if (NestedStateMachine.IsRunning) NestedStateMachine.Terminate(withError: IsConnectionLost);
    }
}
