namespace Brassfold.Common.ViewModel;

/// <summary>A view-model that tells whether its screen is visible.</summary>
public interface IViewModel
{
    IReadOnlyModelItem<bool> IsActive { get; }
}

/// <summary>A view-model that also tells whether its window accepts input. It does not while a popup covers it.</summary>
public interface IInteractableViewModel : IViewModel
{
    IReadOnlyModelItem<bool> IsInteractive { get; }
}
