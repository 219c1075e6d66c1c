using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.ViewModel;

/// <summary>
/// Restores the saved squad. The slot of an absent hero looks free. When the hero returns, he gets his slot back, unless it contains
/// another hero.
/// </summary>
internal sealed class SavedSquad(IHeroesPanelContext squad, IHeroesContainer heroes)
{
    private readonly Dictionary<int, ulong> savedHeroes = [];

    /// <summary>The squad to save: the heroes in the slots, and those who are away.</summary>
    public IHero?[] Squad => [.. squad.HeroesForReserve.Select((slot, index) => slot.Value ?? FindAwayHero(index))];

    public void Load(IEnumerable<ulong> remembered)
    {
        savedHeroes.Clear();

        // Load only as many heroes as there are slots, because the saved squad of a new player can contain all his heroes.
        foreach ((int slot, ulong id) in remembered.Take(squad.HeroesForReserve.Count).Index()) savedHeroes.Add(slot, id);
        AddReturnedHeroes();
    }

    public void AddReturnedHeroes()
    {
        RemoveAwayHeroes();
        foreach ((int slot, ulong id) in savedHeroes.ToArray())
        {
            if (Find(id) is not { } entry || !CanBePicked(entry)) continue;

            savedHeroes.Remove(slot);
            bool isSeated = squad.HeroesForReserve.Any(each => each.Value?.Id == id);
            if (!isSeated && squad.HeroesForReserve[slot].Value is null) squad.SetHero(slot, entry.Hero);
        }
    }

    /// <summary>
    /// Removes heroes who have left since they were selected. For example, the response to the start of their mission can arrive late. The
    /// server would reject a squad with such a hero.
    /// </summary>
    private void RemoveAwayHeroes()
    {
        foreach ((int slot, IReadOnlyModelItem<IHero?> seat) in squad.HeroesForReserve.Index())
        {
            if (seat.Value is not { } hero || Find(hero.Id) is not { } entry || CanBePicked(entry)) continue;

            savedHeroes[slot] = hero.Id;
            squad.RemoveHero(slot);
        }
    }

    private IHero? FindAwayHero(int slot) =>
        savedHeroes.TryGetValue(slot, out ulong id) && Find(id) is { } entry && !CanBePicked(entry) ? entry.Hero : null;

    private IHeroWithActivity? Find(ulong id) => heroes.HeroesWithActivity.FirstOrDefault(entry => entry.Hero.Id == id);

    /// <summary>
    /// Returns whether the hero can be in the squad. A hero who is being dismissed cannot, because he may no longer exist on the server.
    /// </summary>
    private bool CanBePicked(IHeroWithActivity entry) =>
        squad.AvailableHeroes.Contains(entry.HeroActivity) && !entry.Hero.DismissInProgress.Value;
}
