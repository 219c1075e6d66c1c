namespace Brassfold.Cinderlot.ViewModel.Avanpost;

/// <summary>Picks heroes for the open roles of a mission: the strongest first, then the weakest who still suffice.</summary>
/// <param name="candidates">Who may go. Among equals the earlier is taken.</param>
/// <param name="roleOf">A candidate's role.</param>
/// <param name="powerOf">A candidate's power.</param>
public sealed class SquadPicker<THero>(IReadOnlyList<THero> candidates, Func<THero, CharacterRoleEnum> roleOf, Func<THero, decimal> powerOf)
    where THero : class
{
    private readonly List<Seat> taken = [];

    private IEnumerable<THero> Spare => candidates.Where(hero => !taken.Exists(seat => seat.Selected == hero));

    /// <param name="openRoles">The roles that the squad does not meet yet.</param>
    /// <param name="freeSeats">How many more heroes fit.</param>
    /// <param name="seatedPower">The power of those who are in the squad already.</param>
    /// <param name="requiredPower">What the mission asks for.</param>
    /// <returns>The heroes to add, in the order in which they take the free seats.</returns>
    public List<THero> Pick(IEnumerable<CharacterRoleEnum> openRoles, int freeSeats, decimal seatedPower, decimal requiredPower)
    {
        Seat[] seats = [.. openRoles.Select(role => new Seat(role))];
        foreach (Seat seat in seats.Where(seat => seat.Role != CharacterRoleEnum.Any)) Take(seat, SpareFor(seat), freeSeats);
        foreach (Seat seat in seats.Where(seat => seat.Selected is null))
        {
            seat.IsMismatched = !SpareFor(seat).Any();
            Take(seat, seat.IsMismatched ? Spare : SpareFor(seat), freeSeats);
        }

        // A swap frees a hero and changes the sum, so it may allow another. Each seat is swapped once at most.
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

        // The right people bring more, but a crew that is too weak may not go at all.
        foreach (Seat seat in taken.OrderBy(seat => powerOf(seat.Selected!)).ToArray()) Strengthen(seat, seatedPower, requiredPower);

        return [.. taken.Select(seat => seat.Selected!)];
    }

    private IEnumerable<THero> SpareFor(Seat seat) => Spare.Where(hero => seat.Role == CharacterRoleEnum.Any || roleOf(hero) == seat.Role);

    private void Take(Seat seat, IEnumerable<THero> choice, int freeSeats)
    {
        if (taken.Count == freeSeats || choice.OrderByDescending(powerOf).FirstOrDefault() is not { } strongest) return;
        seat.Selected = strongest;
        taken.Add(seat);
    }

    private bool TrySwap(Seat seat, decimal seatedPower, decimal requiredPower)
    {
        Func<THero, bool> suffices = SufficesIn(seat, seatedPower, requiredPower);
        THero? replacement = SpareFor(seat).OrderBy(powerOf).FirstOrDefault(suffices)
            ?? (seat.IsMismatched ? Spare.OrderBy(powerOf).FirstOrDefault(suffices) : null);
        seat.Selected = replacement ?? seat.Selected;
        return replacement is not null;
    }

    private void Strengthen(Seat seat, decimal seatedPower, decimal requiredPower)
    {
        Func<THero, bool> suffices = SufficesIn(seat, seatedPower, requiredPower);
        if (suffices(seat.Selected!)) return;

        THero? replacement = Spare.OrderBy(powerOf).FirstOrDefault(suffices) ?? Enumerable.MaxBy(Spare, powerOf);
        if (replacement is not null && powerOf(replacement) > powerOf(seat.Selected!)) seat.Selected = replacement;
    }

    /// <summary>Whether the squad is strong enough with a hero in this seat.</summary>
    private Func<THero, bool> SufficesIn(Seat seat, decimal seatedPower, decimal requiredPower)
    {
        decimal others = seatedPower + taken.Where(other => other != seat).Sum(other => powerOf(other.Selected!));
        return hero => MissionCrew.PowerOf(others + powerOf(hero)) >= requiredPower;
    }

    private sealed class Seat(CharacterRoleEnum role)
    {
        public CharacterRoleEnum Role => role;

        public THero? Selected { get; set; }

        /// <summary>Whether nobody of its role was free.</summary>
        public bool IsMismatched { get; set; }
    }
}
