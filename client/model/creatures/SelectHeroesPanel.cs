using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.Model;

/// <summary>A squad that is being put together: for an expedition, a mission or the arena.</summary>
public interface IHeroesPanelContext
{
    /// <summary>One item for each slot; an empty slot holds null.</summary>
    IReadOnlyList<IReadOnlyModelItem<IHero?>> HeroesForReserve { get; }

    bool IsSquadFull => HeroesForReserve.All(seat => seat.Value is not null);

    int SelectedHeroPanelIndex { get; }

    /// <summary>What a hero may be doing and still be picked.</summary>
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

/// <summary>Says for which squad the one hero picker is open.</summary>
public sealed class SelectHeroesPanel : ISelectHeroesPanel
{
    public IReadOnlyModelItem<IHeroesPanelContext?> HeroesPanelContext => HeroesPanelContextInternal;

    public ModelItem<IHeroesPanelContext?> HeroesPanelContextInternal { get; } = new(null);
}
