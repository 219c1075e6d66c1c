namespace Brassfold.Common.ViewModel;

/// <summary>Base interface of view-models. A view-model is active while its screen is visible.</summary>
public interface IViewModel
{
    IReadOnlyModelItem<bool> IsActive { get; }
}

/// <summary>A view-model of a window. The window is not interactive while a popup covers it.</summary>
public interface IInteractableViewModel : IViewModel
{
    IReadOnlyModelItem<bool> IsInteractive { get; }
}
