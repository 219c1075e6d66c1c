namespace Brassfold.Cinderlot.ViewModel;

public interface IConnectionPendingViewModel : IInteractableViewModel;

/// <summary>View-model of the overlay that covers the game during a reconnect.</summary>
public sealed class ConnectionPendingViewModel(IReadOnlyNestedStateMachine windows)
    : NestedStateMachineViewModel<IConnectionPendingState>(windows), IConnectionPendingViewModel;
