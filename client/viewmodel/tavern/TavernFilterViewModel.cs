using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

public interface ITavernFilterViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<bool> AllFiltersByRarity { get; }
    IReadOnlyDictionary<RarityEnum, IReadOnlyModelItem<bool>> FiltersByRarity { get; }
    IReadOnlyModelItem<bool> AllFiltersByHeroClass { get; }
    IReadOnlyModelItemDictionary<string, IReadOnlyModelItem<bool>> FiltersByHeroClass { get; }

    void Clear();
    void DoAction();
    void AllFiltersByRarityClick();
    void FiltersByRarityClick(RarityEnum rarity);
    void AllFiltersByHeroClassClick();
    void FiltersByHeroClassClick(string key);
}

/// <summary>View-model of the window that filters the list of heroes. The filter changes when the player applies or clears it.</summary>
public sealed class TavernFilterViewModel(INestedStateMachine windows, ITavernModel tavern)
    : NestedStateMachineViewModel<ITavernFilterDialogState>(windows), ITavernFilterViewModel
{
    public IReadOnlyModelItem<bool> AllFiltersByRarity => tavern.AllFiltersByRarity;
    public IReadOnlyDictionary<RarityEnum, IReadOnlyModelItem<bool>> FiltersByRarity => tavern.FiltersByRarity;
    public IReadOnlyModelItem<bool> AllFiltersByHeroClass => tavern.AllFiltersByHeroClass;
    public IReadOnlyModelItemDictionary<string, IReadOnlyModelItem<bool>> FiltersByHeroClass => tavern.FiltersByHeroClass;

    public void Clear()
    {
        tavern.ClearAllFilters();
        DoAction();
    }

    public void DoAction()
    {
        tavern.SetFilter();
        windows.Event(ClosableState.CloseButton);
    }

    public void AllFiltersByRarityClick() => tavern.AllFiltersByRarityClick();

    public void FiltersByRarityClick(RarityEnum rarity) => tavern.FiltersByRarityClick(rarity);

    public void AllFiltersByHeroClassClick() => tavern.AllFiltersByHeroClassClick();

    public void FiltersByHeroClassClick(string key) => tavern.FiltersByHeroClassClick(key);

    /// <summary>Discards the changes that were not applied when the player closes the window with the back key.</summary>
    protected override void Exit() => tavern.DiscardFilterChanges();
}
