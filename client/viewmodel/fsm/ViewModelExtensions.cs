namespace Brassfold.Common.ViewModel;

public static class ViewModelExtensions
{
    /// <summary>Its screen is shown, and no pop-up lies over it.</summary>
    public static bool TakesInput(this IInteractableViewModel viewModel) => viewModel.IsActive.Value && viewModel.IsInteractive.Value;
}
