namespace Brassfold.Cinderlot.ViewModel.StandIns;

public interface IStandInViewModel : IInteractableViewModel
{
    /// <summary>Stays when the window closes, which so keeps its words while it fades.</summary>
    IReadOnlyModelItem<StandIn?> Content { get; }

    void Leave();
}

/// <summary>The window of every state that has none of its own yet. It leads back.</summary>
public sealed class StandInViewModel : BaseBindable, IStandInViewModel
{
    private readonly ModelItem<bool> isActive = new(false);
    private readonly ModelItem<StandIn?> content = new(null);
    private readonly IReadOnlyMainStateMachine places;
    private readonly INestedStateMachine windows;

    public StandInViewModel(IReadOnlyMainStateMachine places, INestedStateMachine windows)
    {
        this.places = places;
        this.windows = windows;
        foreach (IReadOnlyStateMachine machine in (IReadOnlyStateMachine[])[places, windows])
        {
            machine.OnStateChanged += Machine_OnStateChanged;
            OnUnbind(() => machine.OnStateChanged -= Machine_OnStateChanged);
        }

        Follow();
    }

    public IReadOnlyModelItem<bool> IsActive => isActive;

    public IReadOnlyModelItem<bool> IsInteractive => isActive;

    public IReadOnlyModelItem<StandIn?> Content => content;

    public void Leave()
    {
        if (isActive.Value) windows.Event(ClosableState.CloseButton, requireTransition: false);
    }

    private void Machine_OnStateChanged(Type? fromState, Type toState, Args? args) => Follow();

    private void Follow()
    {
        StandIn? standIn = StandIn.Find(windows.CurrentState, places.CurrentState);
        if (standIn is not null) content.Set(standIn);
        isActive.Set(standIn is not null);
    }
}
