namespace Brassfold.Cinderlot.ViewModel.Avanpost;

/// <summary>
/// Selects heroes for the open roles of a mission. It starts with the strongest and then replaces them with the weakest who still have
/// enough power.
/// </summary>
/// <param name="candidates">The heroes who can be selected. Of two equal heroes, it selects the first.</param>
/// <param name="roleOf">Returns the role of a hero.</param>
/// <param name="powerOf">Returns the power of a hero.</param>
public sealed class SquadPicker<THero>(IReadOnlyList<THero> candidates, Func<THero, CharacterRoleEnum> roleOf, Func<THero, decimal> powerOf)
    where THero : class
{
    private readonly List<Seat> taken = [];

    private IEnumerable<THero> FreeHeroes => candidates.Where(hero => !taken.Exists(seat => seat.Selected == hero));

    /// <param name="openRoles">The roles that no hero in the squad has yet.</param>
    /// <param name="freeSeats">The number of free slots.</param>
    /// <param name="seatedPower">The power of the heroes who are already in the squad.</param>
    /// <param name="requiredPower">The power that the mission requires.</param>
    /// <returns>The selected heroes in the order of the free slots.</returns>
    public List<THero> Pick(IEnumerable<CharacterRoleEnum> openRoles, int freeSeats, decimal seatedPower, decimal requiredPower)
    {
        Seat[] seats = [.. openRoles.Select(role => new Seat(role))];
        foreach (Seat seat in seats.Where(seat => seat.Role != CharacterRoleEnum.Any)) Take(seat, FreeHeroesFor(seat), freeSeats);
        foreach (Seat seat in seats.Where(seat => seat.Selected is null))
        {
            seat.IsMismatched = !FreeHeroesFor(seat).Any();
            Take(seat, seat.IsMismatched ? FreeHeroes : FreeHeroesFor(seat), freeSeats);
        }

        // A replacement frees a hero and changes the total power, so it can make another one possible. Each slot is changed at most once.
        List<Seat> unswapped = [.. seats.Where(seat => seat.Selected is not null)];
        int before;
        do
        {
            before = unswapped.Count;
            foreach (Seat seat in unswapped.OrderByDescending(seat => powerOf(seat.Selected!)).ToArray())
                if (TrySwap(seat, seatedPower, requiredPower))
                    unswapped.Remove(seat);
        }
        while (unswapped.Count < before);

        // Heroes with the required roles increase the reward, but the mission does not start if the squad is too weak.
        foreach (Seat seat in taken.OrderBy(seat => powerOf(seat.Selected!)).ToArray()) Strengthen(seat, seatedPower, requiredPower);

        return [.. taken.Select(seat => seat.Selected!)];
    }

    private IEnumerable<THero> FreeHeroesFor(Seat seat) =>
        FreeHeroes.Where(hero => seat.Role == CharacterRoleEnum.Any || roleOf(hero) == seat.Role);

    private void Take(Seat seat, IEnumerable<THero> choice, int freeSeats)
    {
        if (taken.Count == freeSeats || choice.OrderByDescending(powerOf).FirstOrDefault() is not { } strongest) return;
        seat.Selected = strongest;
        taken.Add(seat);
    }

    private bool TrySwap(Seat seat, decimal seatedPower, decimal requiredPower)
    {
        Func<THero, bool> suffices = HasEnoughPowerWith(seat, seatedPower, requiredPower);
        THero? replacement = FreeHeroesFor(seat).OrderBy(powerOf).FirstOrDefault(suffices)
            ?? (seat.IsMismatched ? FreeHeroes.OrderBy(powerOf).FirstOrDefault(suffices) : null);
        seat.Selected = replacement ?? seat.Selected;
        return replacement is not null;
    }

    private void Strengthen(Seat seat, decimal seatedPower, decimal requiredPower)
    {
        Func<THero, bool> suffices = HasEnoughPowerWith(seat, seatedPower, requiredPower);
        if (suffices(seat.Selected!)) return;

        THero? replacement = FreeHeroes.OrderBy(powerOf).FirstOrDefault(suffices) ?? Enumerable.MaxBy(FreeHeroes, powerOf);
        if (replacement is not null && powerOf(replacement) > powerOf(seat.Selected!)) seat.Selected = replacement;
    }

    /// <summary>Returns a function that checks whether the squad has enough power with a certain hero in this slot.</summary>
    private Func<THero, bool> HasEnoughPowerWith(Seat seat, decimal seatedPower, decimal requiredPower)
    {
        decimal others = seatedPower + taken.Where(other => other != seat).Sum(other => powerOf(other.Selected!));
        return hero => MissionCrew.PowerOf(others + powerOf(hero)) >= requiredPower;
    }

    private sealed class Seat(CharacterRoleEnum role)
    {
        public CharacterRoleEnum Role => role;

        public THero? Selected { get; set; }

        /// <summary>Whether no hero with the required role was free.</summary>
        public bool IsMismatched { get; set; }
    }
}
