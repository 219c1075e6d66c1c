using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.Model;

/// <summary>A squad that the player is choosing for an expedition, a mission or the arena.</summary>
public interface IHeroesPanelContext
{
    /// <summary>The hero in each slot of the squad, or null if the slot is empty.</summary>
    IReadOnlyList<IReadOnlyModelItem<IHero?>> HeroesForReserve { get; }

    bool IsSquadFull => HeroesForReserve.All(slot => slot.Value is not null);

    int SelectedHeroPanelIndex { get; }

    /// <summary>The player can choose a hero only if the hero has one of these activities.</summary>
    HeroActivity[] AvailableHeroes { get; }

    string ReservedKey { get; }
    string AlreadyReservedKey { get; }

    void SetHero(int index, IHero hero);
    void OpenChoosePanel(int index);
    void RemoveHero(int index);
    void ClearHeroes();
}

public interface ISelectHeroesPanel
{
    IReadOnlyModelItem<IHeroesPanelContext?> HeroesPanelContext { get; }
}

/// <summary>Contains the squad for which the player has last opened the selection of heroes.</summary>
public sealed class SelectHeroesPanel : ISelectHeroesPanel
{
    public IReadOnlyModelItem<IHeroesPanelContext?> HeroesPanelContext => HeroesPanelContextInternal;

    public ModelItem<IHeroesPanelContext?> HeroesPanelContextInternal { get; } = new(null);
}
