namespace Brassfold.Common.Model.Fsm;

/// <summary>A main state with its own windows. It adds them to the shared nested state machine when it is entered.</summary>
/// <remarks>
/// The constructor gets the first nested state, the states for a lost connection and some exit states. Installers declare most other nested
/// states.
/// </remarks>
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

    /// <summary>Adds the windows to the nested state machine. Derived classes then start it with the window that they need.</summary>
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
