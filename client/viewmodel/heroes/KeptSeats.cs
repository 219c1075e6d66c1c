using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.ViewModel;

/// <summary>
/// Keeps the seats of a remembered squad for those who are away. A seat looks free meanwhile, and is his again once he can be
/// picked, unless another has taken it.
/// </summary>
internal sealed class KeptSeats(IHeroesPanelContext squad, IHeroesContainer heroes)
{
    private readonly Dictionary<int, ulong> kept = [];

    /// <summary>What is to be remembered: who sits in each seat, or whom it is kept for.</summary>
    public IHero?[] Squad => [.. squad.HeroesForReserve.Select((seat, index) => seat.Value ?? FindAway(index))];

    public void Load(IEnumerable<ulong> remembered)
    {
        kept.Clear();

        // A new player's squad is all his heroes, who may be more than the seats.
        foreach ((int seat, ulong id) in remembered.Take(squad.HeroesForReserve.Count).Index()) kept.Add(seat, id);
        SeatReturned();
    }

    public void SeatReturned()
    {
        foreach ((int seat, ulong id) in kept.ToArray())
        {
            if (Find(id) is not { } entry || !CanBePicked(entry)) continue;

            kept.Remove(seat);
            bool isSeated = squad.HeroesForReserve.Any(each => each.Value?.Id == id);
            if (!isSeated && squad.HeroesForReserve[seat].Value is null) squad.SetHero(seat, entry.Hero);
        }
    }

    private IHero? FindAway(int seat) =>
        kept.TryGetValue(seat, out ulong id) && Find(id) is { } entry && !CanBePicked(entry) ? entry.Hero : null;

    private IHeroWithActivity? Find(ulong id) => heroes.HeroesWithActivity.FirstOrDefault(entry => entry.Hero.Id == id);

    /// <summary>The server has already let go of a hero whose dismissal is under way.</summary>
    private bool CanBePicked(IHeroWithActivity entry) =>
        squad.AvailableHeroes.Contains(entry.HeroActivity) && !entry.Hero.DismissInProgress.Value;
}
