namespace Brassfold.Common.ViewModel;

/// <summary>Says whether its screen is shown.</summary>
public interface IViewModel
{
    IReadOnlyModelItem<bool> IsActive { get; }
}

/// <summary>Also says whether its window takes input, which it does not under a pop-up.</summary>
public interface IInteractableViewModel : IViewModel
{
    IReadOnlyModelItem<bool> IsInteractive { get; }
}
