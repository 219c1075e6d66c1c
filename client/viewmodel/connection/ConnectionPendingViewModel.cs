namespace Brassfold.Cinderlot.ViewModel;

public interface IConnectionPendingViewModel : IInteractableViewModel;

/// <summary>The overlay that lies over the game while it reconnects.</summary>
public sealed class ConnectionPendingViewModel(IReadOnlyNestedStateMachine windows)
    : NestedStateMachineViewModel<IConnectionPendingState>(windows), IConnectionPendingViewModel;
