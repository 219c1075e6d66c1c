using Brassfold.Common.Model.Loading;

namespace Brassfold.Common.ViewModel.Fsm;

public interface ILoadingViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<string> Status { get; }
    IReadOnlyModelItem<float> Progress { get; }
    IReadOnlyModelItem<bool> Empty { get; }

    /// <summary>
    /// Whether the loading screen still covers the next screen. Animations that the player should see start only afterwards.
    /// </summary>
    IReadOnlyModelItem<bool> HidesPlace { get; }

    void SetHidesPlace(bool value);
}

public interface INestedLoadingViewModel : IInteractableViewModel;

/// <summary>View-model of the loading screen. It never accepts input.</summary>
public sealed class LoadingViewModel(IReadOnlyMainStateMachine stateMachine, ILoadingProgressModel progress)
    : StateMachineViewModel<ILoadingState>(stateMachine), ILoadingViewModel
{
    private readonly ModelItem<bool> hidesPlace = new(false);

    public IReadOnlyModelItem<string> Status => progress.Status;

    public IReadOnlyModelItem<float> Progress => progress.Progress;

    public IReadOnlyModelItem<bool> Empty => progress.Empty;

    public IReadOnlyModelItem<bool> HidesPlace => hidesPlace;

    public IReadOnlyModelItem<bool> IsInteractive { get; } = new ModelItem<bool>(false);

    public void SetHidesPlace(bool value) => hidesPlace.Set(value);
}

/// <summary>View-model of a short loading screen above the current screen.</summary>
/// <remarks>No state of the game shows this screen.</remarks>
public sealed class NestedLoadingViewModel(IReadOnlyNestedStateMachine stateMachine)
    : NestedStateMachineViewModel<ILoadingState>(stateMachine), INestedLoadingViewModel;
