using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.ViewModel;

/// <summary>
/// Restores the saved squad. The slot of a hero who is away looks free. When he returns, he gets it back, unless it contains another hero.
/// </summary>
internal sealed class SavedSquad(IHeroesPanelContext squad, IHeroesContainer heroes)
{
    private readonly Dictionary<int, ulong> kept = [];

    /// <summary>The squad to save: the heroes in the slots, and those who are away.</summary>
    public IHero?[] Squad => [.. squad.HeroesForReserve.Select((seat, index) => seat.Value ?? FindAwayHero(index))];

    public void Load(IEnumerable<ulong> remembered)
    {
        kept.Clear();

        // The saved squad of a new player contains all his heroes, who may be more than the slots.
        foreach ((int seat, ulong id) in remembered.Take(squad.HeroesForReserve.Count).Index()) kept.Add(seat, id);
        AddReturnedHeroes();
    }

    public void AddReturnedHeroes()
    {
        foreach ((int seat, ulong id) in kept.ToArray())
        {
            if (Find(id) is not { } entry || !CanBePicked(entry)) continue;

            kept.Remove(seat);
            bool isSeated = squad.HeroesForReserve.Any(each => each.Value?.Id == id);
            if (!isSeated && squad.HeroesForReserve[seat].Value is null) squad.SetHero(seat, entry.Hero);
        }
    }

    private IHero? FindAwayHero(int seat) =>
        kept.TryGetValue(seat, out ulong id) && Find(id) is { } entry && !CanBePicked(entry) ? entry.Hero : null;

    private IHeroWithActivity? Find(ulong id) => heroes.HeroesWithActivity.FirstOrDefault(entry => entry.Hero.Id == id);

    /// <summary>A hero who is being dismissed is already gone on the server.</summary>
    private bool CanBePicked(IHeroWithActivity entry) =>
        squad.AvailableHeroes.Contains(entry.HeroActivity) && !entry.Hero.DismissInProgress.Value;
}
