namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

/// <summary>Represents an element that can be selected, and provides its commands.</summary>
public interface IContextProviderViewModel : IInteractableViewModel
{
    IReadOnlyDictionary<string, Action> GetOptions();
}
