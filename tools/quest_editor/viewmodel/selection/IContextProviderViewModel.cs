namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

/// <summary>Something that can be chosen, with the commands that it then offers, in their order.</summary>
public interface IContextProviderViewModel : IInteractableViewModel
{
    IReadOnlyDictionary<string, Action> GetOptions();
}
