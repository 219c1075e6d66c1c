namespace Brassfold.Common.View.Fsm;

/// <summary>Dims the screen during a short wait.</summary>
/// <remarks>No state of the game shows it.</remarks>
public sealed class NestedLoadingView : DefaultView
{
    [Inject]
    public void Initialize(INestedLoadingViewModel viewModel) => base.Initialize(viewModel);
}
