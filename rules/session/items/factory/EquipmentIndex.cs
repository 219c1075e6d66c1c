using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Caches data from the tables that is needed to load equipment and mods. All sessions share it.</summary>
internal sealed class EquipmentIndex(IStuff stuff)
{
    private static readonly ConditionalWeakTable<IStuff, EquipmentIndex> ByRegistry = [];

    private readonly ConcurrentDictionary<int, BlacksmithDataTable[]> blacksmithRows = [];
    private readonly ConcurrentDictionary<(string Key, RarityEnum Rarity), BaseBonuses> baseBonuses = [];
    private readonly ConcurrentDictionary<(StatType Stat, int Amount, int Level), ItemFactory.FStatInterval> intervals = [];
    private readonly ConcurrentDictionary<string, AffixBonuses> modBonuses = [];

    // Saved equipment refers to affixes, mods and nanites by ID, but the keys of their tables are names. These dictionaries therefore find
    // the table rows by ID.
    public IReadOnlyDictionary<int, EquipmentAffix> Affixes { get; } = ById(stuff.Get<EquipmentAffix>(), row => row.Id);

    public IReadOnlyDictionary<int, CraftModKeyTable> Mods { get; } = ById(stuff.Get<CraftModKeyTable>(), row => row.Id);

    public IReadOnlyDictionary<int, CraftNaniteKeys> Nanites { get; } = ById(stuff.Get<CraftNaniteKeys>(), row => row.Id);

    public static EquipmentIndex Of(IStuff stuff) => ByRegistry.GetValue(stuff, registry => new EquipmentIndex(registry));

    /// <summary>The table rows with the blacksmith's bonuses, for all levels up to the given one.</summary>
    public IReadOnlyList<BlacksmithDataTable> BlacksmithRows(int level) =>
        blacksmithRows.GetOrAdd(level, FindBlacksmithRows, stuff);

    /// <summary>The bonuses of common equipment with this key and rarity, without mods.</summary>
    /// <remarks>
    /// A client can request a preview with any number as the rarity. Results for invalid rarities are not cached, because they could fill
    /// the memory.
    /// </remarks>
    public BaseBonuses BonusesOf(string key, RarityEnum rarity) => Enum.IsDefined(rarity)
        ? baseBonuses.GetOrAdd((key, rarity), FindBaseBonuses, stuff)
        : FindBaseBonuses((key, rarity), stuff);

    /// <summary>The bonuses of a mod. All its stacks and recipes share this object.</summary>
    public AffixBonuses BonusesOfMod(string modKey) => modBonuses.GetOrAdd(modKey, FindModBonuses, stuff);

    /// <summary>Returns the possible values of a stat, calculated from its amount in the table and the blacksmith's level.</summary>
    public ItemFactory.FStatInterval IntervalOf(StatType stat, int amount, int level) =>
        intervals.GetOrAdd((stat, amount, level), FindInterval, stuff);

    private static AffixBonuses FindModBonuses(string modKey, IStuff stuff) =>
        ItemFactory.GetAffixBonuses(stuff.Get<CraftModAffixesTable>().WithKey(modKey), stuff);

    private static ItemFactory.FStatInterval FindInterval((StatType Stat, int Amount, int Level) key, IStuff stuff) =>
        new(key.Amount, key.Stat, stuff.GlobalVariables.Random.AffixDeviation, FindBlacksmithRows(key.Level, stuff));

    private static BlacksmithDataTable[] FindBlacksmithRows(int level, IStuff stuff) =>
        [.. stuff.Get<BlacksmithDataTable>().Where(row => row.Level <= level && row.BonusType != StatType.None)];

    private static BaseBonuses FindBaseBonuses((string Key, RarityEnum Rarity) piece, IStuff stuff)
    {
        ILookup<EquipmentBonusType, EquipmentCommonBaseBonuses> rows = stuff.Get<EquipmentCommonBaseBonuses>().WithKey(piece.Key)
            .Where(row => row.EquipmentRarity == piece.Rarity)
            .ToLookup(row => row.BonusType);

        return new BaseBonuses(
            [.. rows[EquipmentBonusType.CharacterStat].Select(row => (ItemFactory.StatOf(row), row.BonusAmount))],
            rows[EquipmentBonusType.Perk].FirstOrDefault()?.BonusKey ?? "None");
    }

    private static Dictionary<int, T> ById<T>(IEnumerable<T> rows, Func<T, int> id) => rows.DistinctBy(id).ToDictionary(id);

    /// <summary>The base stats of common equipment with their amounts from the table, and its perk.</summary>
    public sealed record BaseBonuses((StatType Stat, int Amount)[] Stats, string Perk);
}
