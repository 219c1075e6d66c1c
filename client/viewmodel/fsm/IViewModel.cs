namespace Brassfold.Common.ViewModel;

/// <summary>Base interface of view-models. A view-model is active while its screen is open.</summary>
public interface IViewModel
{
    IReadOnlyModelItem<bool> IsActive { get; }
}

/// <summary>A view-model of a window or screen. Most windows are not interactive while a popup covers them.</summary>
public interface IInteractableViewModel : IViewModel
{
    IReadOnlyModelItem<bool> IsInteractive { get; }
}
