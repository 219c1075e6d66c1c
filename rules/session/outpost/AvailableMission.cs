namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A mission on the outpost's notice board.</summary>
public sealed class AvailableMission(
    ulong id, string key, string faction, int durationSeconds, decimal requirePower, IEnumerable<CharacterRoleEnum> requireClasses,
    IEnumerable<Item> items, bool isLocked, int fameReward, int factionReward, IEnumerable<CurrencyMissionReward> currencyRewards)
{
    public ulong Id => id;

    public string Key => key;

    public string Faction => faction;

    public int DurationSeconds => durationSeconds;

    public decimal RequirePower => requirePower;

    /// <summary>The required role for each place in the mission's crew. The role None means that this place needs no hero.</summary>
    public IReadOnlyList<CharacterRoleEnum> RequireClasses { get; } = [.. requireClasses];

    /// <summary>The possible reward items: two regular ones, followed by the special one.</summary>
    public IReadOnlyList<Item> Items { get; } = [.. items];

    /// <summary>Whether the player still has to buy the mission's slot on the notice board.</summary>
    public bool IsLocked { get; set; } = isLocked;

    public int FameReward => fameReward;

    public int FactionReward => factionReward;

    public IReadOnlyList<CurrencyMissionReward> CurrencyRewards { get; } = [.. currencyRewards];

    /// <summary>Throws an exception if the crew is too large or too weak.</summary>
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

    /// <summary>The reward items for a crew with these roles. If required roles are missing, the crew gets fewer items.</summary>
    public IEnumerable<Item> GetItemsFor(IEnumerable<CharacterRoleEnum> crewRoles) =>
        Items.SkipLast(MissionCrew.ItemsLost(MissionCrew.ShareMet(RequireClasses, crewRoles)));
}
