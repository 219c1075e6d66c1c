/*
 * Creates Stat objects and labels each with a display unit from one table, which has separate
 * columns for ordinary stats and talisman stats. Two dictionaries built from that table serve the
 * static methods, and Instance offers the same creation through IStatFactory, as CreatureStatsSum
 * needs it. The group is only a label: values are stored as given. A separate calculation applies
 * blacksmith bonuses to item stats.
 */
namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>Creates stats with the matching <see cref="StatGroup"/>.</summary>
public sealed class StatFactory : IStatFactory<IStat>
{
    // The unit in which the client displays each stat, for creatures and for talismans. Types of damage and StunResist are missing, because
    // creatures do not have them as stats.
    private static readonly (StatType Type, StatGroup Usual, StatGroup OnTalisman)[] Groups =
    [
        (StatType.Strength, StatGroup.Flat, StatGroup.Multiplier),
        (StatType.Dexterity, StatGroup.Flat, StatGroup.Multiplier),
        (StatType.Technic, StatGroup.Flat, StatGroup.Multiplier),
        (StatType.Speed, StatGroup.Flat, StatGroup.Multiplier),
        (StatType.PhysicalResistance, StatGroup.Rating, StatGroup.Flat),
        (StatType.ThermicalResistance, StatGroup.Rating, StatGroup.Flat),
        (StatType.ChemicalResistance, StatGroup.Rating, StatGroup.Flat),
        (StatType.Endurance, StatGroup.Flat, StatGroup.Multiplier),
        (StatType.Heal, StatGroup.Multiplier, StatGroup.Multiplier),
        (StatType.Buff, StatGroup.Multiplier, StatGroup.Multiplier),
        (StatType.Accuracy, StatGroup.Rating, StatGroup.Rating),
        (StatType.Evasion, StatGroup.Rating, StatGroup.Rating),
        (StatType.Health, StatGroup.Flat, StatGroup.Flat),
        (StatType.Critical, StatGroup.Chance, StatGroup.Chance),
        (StatType.PhysicalDamageTaken, StatGroup.Multiplier, StatGroup.Multiplier),
        (StatType.ThermicalDamageTaken, StatGroup.Multiplier, StatGroup.Multiplier),
        (StatType.ChemicalDamageTaken, StatGroup.Multiplier, StatGroup.Multiplier),
        (StatType.ActionCost, StatGroup.Flat, StatGroup.Flat),
        (StatType.FirePower, StatGroup.Flat, StatGroup.Flat),
        (StatType.ExpDrop, StatGroup.Multiplier, StatGroup.Multiplier),
        (StatType.SoftDrop, StatGroup.Multiplier, StatGroup.Multiplier),
        (StatType.ItemDrop, StatGroup.Multiplier, StatGroup.Multiplier),
        (StatType.None, StatGroup.Flat, StatGroup.Flat),
    ];

    /// <summary>
    /// Keeps Instance the only object; it holds no state.
    /// </summary>
    private StatFactory()
    {
    }

    public static StatFactory Instance { get; } = new();

    /// <summary>
    /// Must stay below Groups, because static initializers run in textual order. A type listed
    /// twice in Groups would make ToDictionary throw.
    /// </summary>
    public static IReadOnlyDictionary<StatType, StatGroup> StatsGroup { get; } = Groups.ToDictionary(row => row.Type, row => row.Usual);

    public static IReadOnlyDictionary<StatType, StatGroup> TalismanStatsGroup { get; } =
        Groups.ToDictionary(row => row.Type, row => row.OnTalisman);

    public static IStat Create(StatType type) => Create(type, 0);

    /// <summary>
    /// Throws for a type without a row in Groups, such as StunResist.
    /// </summary>
    public static IStat Create(StatType type, decimal value) => new Stat(type, StatsGroup[type], value);

    public static IStat CreateTalismanStat(StatType type) => CreateTalismanStat(type, 0);

    public static IStat CreateTalismanStat(StatType type, decimal value) => new Stat(type, TalismanStatsGroup[type], value);

    public static decimal CalculateBlacksmithBonuse(decimal baseValue, StatType type, IEnumerable<IReadOnlyStat> blacksmithBonuses) =>
        CalculateBlacksmithBonuse(baseValue, type, blacksmithBonuses, out _);

    /// <summary>
    /// Increases the base stat of an item by the blacksmith's bonus. The result is only rounded if there is such a bonus.
    /// </summary>
    public static decimal CalculateBlacksmithBonuse(
        decimal baseValue, StatType type, IEnumerable<IReadOnlyStat> blacksmithBonuses, out decimal bonus)
    {
        // Takes only the first bonus of this type; further ones are not added to it.
        IReadOnlyStat? match = blacksmithBonuses.FirstOrDefault(stat => stat.Type == type);
        // The out value is a factor, not the bare bonus: 0.15 becomes 1.15, so a base value of 37
        // gives 42.55 and is rounded to 43. Without a match it is 1, and a base value of 10.4
        // stays 10.4.
        bonus = 1 + (match?.Value ?? 0);
        return match is null ? baseValue : Mathf.RoundToInt(baseValue * bonus);
    }

    /// <summary>
    /// Implemented explicitly, because the static method of the same name and parameters cannot
    /// implement the interface and rules out a public instance method.
    /// </summary>
    IStat IStatFactory<IStat>.Create(StatType type) => Create(type);

    IStat IStatFactory<IStat>.CreateTalismanStat(StatType type) => CreateTalismanStat(type);
}
