namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A mission on the outpost's board.</summary>
public sealed class AvailableMission(
    ulong id, string key, string faction, int durationSeconds, decimal requirePower, IEnumerable<CharacterRoleEnum> requireClasses,
    IEnumerable<Item> items, bool isLocked, int fameReward, int factionReward, IEnumerable<CurrencyMissionReward> currencyRewards)
{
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

        decimal power = MissionCrew.PowerOf(crew.Sum(hero => hero.PowerValue));
        if (power < RequirePower)
        {
            throw new InvalidOperationException(FormattableString.Invariant(
                $"The total power of the heroes is not enough. Total power: {power}, Power required: {RequirePower}"));
        }
    }

    /// <summary>The items that a crew of these roles brings home.</summary>
    public IEnumerable<Item> GetItemsFor(IEnumerable<CharacterRoleEnum> crewRoles) =>
        Items.SkipLast(MissionCrew.ItemsLost(MissionCrew.ShareMet(RequireClasses, crewRoles)));
}
