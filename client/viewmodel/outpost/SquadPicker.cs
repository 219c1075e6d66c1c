namespace Brassfold.Cinderlot.ViewModel.Avanpost;

/// <summary>
/// Selects heroes for the open roles of a mission. It first selects the strongest heroes, and then replaces each with the weakest one with
/// whom the squad still has enough power.
/// </summary>
/// <param name="candidates">The heroes who can be selected.</param>
/// <param name="roleOf">Returns the role of a hero.</param>
/// <param name="powerOf">Returns the power of a hero.</param>
public sealed class SquadPicker<THero>(IReadOnlyList<THero> candidates, Func<THero, CharacterRoleEnum> roleOf, Func<THero, decimal> powerOf)
    where THero : class
{
    private readonly List<Slot> filledSlots = [];

    private IEnumerable<THero> FreeHeroes => candidates.Where(hero => !filledSlots.Exists(slot => slot.Selected == hero));

    /// <param name="openRoles">The required roles that no hero in the squad fills yet.</param>
    /// <param name="freeSlots">The number of free slots.</param>
    /// <param name="selectedPower">The power of the heroes who are already in the squad.</param>
    /// <param name="requiredPower">The power that the mission requires.</param>
    /// <returns>The selected heroes, at most one for each free slot.</returns>
    public List<THero> Pick(IEnumerable<CharacterRoleEnum> openRoles, int freeSlots, decimal selectedPower, decimal requiredPower)
    {
        Slot[] slots = [.. openRoles.Select(role => new Slot(role))];
        foreach (Slot slot in slots.Where(slot => slot.Role != CharacterRoleEnum.Any)) Take(slot, FreeHeroesFor(slot), freeSlots);
        foreach (Slot slot in slots.Where(slot => slot.Selected is null))
        {
            slot.IsMismatched = !FreeHeroesFor(slot).Any();
            Take(slot, slot.IsMismatched ? FreeHeroes : FreeHeroesFor(slot), freeSlots);
        }

        // The slots whose hero has not been replaced yet. Each slot gets at most one replacement. A replacement frees a hero and changes
        // the total power, which can make further replacements possible.
        List<Slot> replaceable = [.. slots.Where(slot => slot.Selected is not null)];
        int before;
        do
        {
            before = replaceable.Count;
            foreach (Slot slot in replaceable.OrderByDescending(slot => powerOf(slot.Selected!)).ToArray())
                if (TrySwap(slot, selectedPower, requiredPower))
                    replaceable.Remove(slot);
        }
        while (replaceable.Count < before);

        // Replace weak heroes with stronger ones until the squad has enough power. The required roles only increase the reward, but the
        // mission does not start if the squad is too weak.
        foreach (Slot slot in filledSlots.OrderBy(slot => powerOf(slot.Selected!)).ToArray())
            Strengthen(slot, selectedPower, requiredPower);

        return [.. filledSlots.Select(slot => slot.Selected!)];
    }

    private IEnumerable<THero> FreeHeroesFor(Slot slot) =>
        FreeHeroes.Where(hero => slot.Role == CharacterRoleEnum.Any || roleOf(hero) == slot.Role);

    private void Take(Slot slot, IEnumerable<THero> choice, int freeSlots)
    {
        if (filledSlots.Count == freeSlots || choice.OrderByDescending(powerOf).FirstOrDefault() is not { } strongest) return;
        slot.Selected = strongest;
        filledSlots.Add(slot);
    }

    private bool TrySwap(Slot slot, decimal selectedPower, decimal requiredPower)
    {
        Func<THero, bool> hasEnoughPower = HasEnoughPowerWith(slot, selectedPower, requiredPower);
        THero? replacement = FreeHeroesFor(slot).OrderBy(powerOf).FirstOrDefault(hasEnoughPower)
            ?? (slot.IsMismatched ? FreeHeroes.OrderBy(powerOf).FirstOrDefault(hasEnoughPower) : null);
        slot.Selected = replacement ?? slot.Selected;
        return replacement is not null;
    }

    private void Strengthen(Slot slot, decimal selectedPower, decimal requiredPower)
    {
        Func<THero, bool> hasEnoughPower = HasEnoughPowerWith(slot, selectedPower, requiredPower);
        if (hasEnoughPower(slot.Selected!)) return;

        THero? replacement = FreeHeroes.OrderBy(powerOf).FirstOrDefault(hasEnoughPower) ?? Enumerable.MaxBy(FreeHeroes, powerOf);
        if (replacement is not null && powerOf(replacement) > powerOf(slot.Selected!)) slot.Selected = replacement;
    }

    /// <summary>Returns a function that checks whether the squad has enough power with a certain hero in this slot.</summary>
    private Func<THero, bool> HasEnoughPowerWith(Slot slot, decimal selectedPower, decimal requiredPower)
    {
        decimal others = selectedPower + filledSlots.Where(other => other != slot).Sum(other => powerOf(other.Selected!));
        return hero => MissionCrew.PowerOf(others + powerOf(hero)) >= requiredPower;
    }

    private sealed class Slot(CharacterRoleEnum role)
    {
        public CharacterRoleEnum Role => role;

        public THero? Selected { get; set; }

        /// <summary>Whether the slot accepts any hero, because no hero with the required role was free.</summary>
        public bool IsMismatched { get; set; }
    }
}
