namespace Brassfold.Common.ViewModel;

public static class ViewModelExtensions
{
    /// <summary>Whether the screen is visible and no popup covers it.</summary>
    public static bool TakesInput(this IInteractableViewModel viewModel) => viewModel.IsActive.Value && viewModel.IsInteractive.Value;
}
