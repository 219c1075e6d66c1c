namespace Brassfold.Common.ViewModel;

public static class ViewModelExtensions
{
    /// <summary>Whether the screen is open and interactive. For example, a window below a popup is not.</summary>
    public static bool TakesInput(this IInteractableViewModel viewModel) => viewModel.IsActive.Value && viewModel.IsInteractive.Value;
}
