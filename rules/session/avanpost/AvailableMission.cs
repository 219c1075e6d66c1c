namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A mission on the outpost's board.</summary>
public sealed class AvailableMission(
    ulong id, string key, string faction, int durationSeconds, decimal requirePower, IEnumerable<CharacterRoleEnum> requireClasses,
    IEnumerable<Item> items, bool isLocked, int fameReward, int factionReward, IEnumerable<CurrencyMissionReward> currencyRewards)
{
    /// <summary>For each of these shares of the roles that a crew does not fill, it loses one item.</summary>
    private static readonly float[] CoverageSteps = [1f, 0.66f, 0.33f];

    public ulong Id => id;

    public string Key => key;

    public string Faction => faction;

    public int DurationSeconds => durationSeconds;

    public decimal RequirePower => requirePower;

    /// <summary>One entry for each seat; a seat of no role asks for nobody.</summary>
    public IReadOnlyList<CharacterRoleEnum> RequireClasses { get; } = [.. requireClasses];

    /// <summary>Two regular items, then the special one.</summary>
    public IReadOnlyList<Item> Items { get; } = [.. items];

    /// <summary>Its slot on the board has not been bought.</summary>
    public bool IsLocked { get; set; } = isLocked;

    public int FameReward => fameReward;

    public int FactionReward => factionReward;

    public IReadOnlyList<CurrencyMissionReward> CurrencyRewards { get; } = [.. currencyRewards];

    /// <summary>Fails unless these heroes may be sent.</summary>
    public void CheckCrew(IReadOnlyCollection<Hero> crew)
    {
        if (crew.Count > RequireClasses.Count) throw new InvalidOperationException("You send more heroes than mission contains");

        decimal power = Math.Ceiling(crew.Sum(hero => hero.PowerValue));
        if (power < RequirePower)
        {
            throw new InvalidOperationException(FormattableString.Invariant(
                $"The total power of the heroes is not enough. Total power: {power}, Power required: {RequirePower}"));
        }
    }

    /// <summary>The items that a crew of these roles brings home. The special one is the first to be lost.</summary>
    public IEnumerable<Item> GetItemsFor(IEnumerable<CharacterRoleEnum> crewRoles)
    {
        List<CharacterRoleEnum> open = [.. RequireClasses.Where(role => role != CharacterRoleEnum.None)];
        int required = open.Count;
        if (required == 0) return Items;

        foreach (CharacterRoleEnum role in crewRoles)
            if (!open.Remove(role)) open.Remove(CharacterRoleEnum.Any);

        float coverage = (float)(required - open.Count) / required;
        return Items.SkipLast(CoverageSteps.Count(step => coverage < step));
    }
}
