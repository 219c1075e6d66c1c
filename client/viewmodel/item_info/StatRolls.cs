using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.Model.Workshop;

namespace Brassfold.Cinderlot.ViewModel.ItemInfo;

/// <summary>Calculates the ranges in which the server rolls an item's stats, with the current bonuses of the workshop.</summary>
public sealed class StatRolls(IAffixesDatabaseModel database, IWorkshopModel workshop)
{
    public IEnumerable<IStuffAffix> RowsOf(IAffixInfo affix) => database.Affixes.Where(row => row.Key == affix.AffixKey);

    public IEnumerable<IStuffAffix> BaseRows(string itemKey, RarityEnum rarity) =>
        database.ItemBases.Where(row => row.Key == itemKey && row.Rarity == rarity);

    public StatInterval RangeOf(IStuffAffix row) => RangeOf(row.Type, row.StatGroup, row.Value);

    /// <summary>
    /// Returns the stats that a mod can add to equipment. The workshop's bonuses are not included for a random stat, because they depend on
    /// the stat.
    /// </summary>
    public IReadOnlyList<IReadOnlyStatIntervalBase> RangesOf(IModBonuses mod) =>
    [
        .. mod.Stats.Select(bonus => RangeOf(bonus.Type, bonus.Group, bonus.Value.Value)),
        .. mod.RandomStats.Select(range =>
            new RandomStatInterval(range.Min.Value * (1 - database.Deviation), range.Max.Value * (1 + database.Deviation))),
    ];

    /// <summary>Adds up the ranges of all affixes. Returns one range for each stat, in the order in which the stats first appear.</summary>
    public IEnumerable<StatInterval> Sum(IEnumerable<IStuffAffix> rows) =>
        from range in rows.Select(RangeOf)
        group range by range.Type into stat
        select new StatInterval(stat.Key, stat.First().Group, stat.Sum(part => part.Min.Value), stat.Sum(part => part.Max.Value));

    /// <summary>
    /// Returns the range of each stat, from the worst to the best possible roll of all rarities that the workshop can craft.
    /// </summary>
    public IEnumerable<StatInterval> RangesOfDesign(string itemKey) =>
        from row in database.ItemBases
        where row.Key == itemKey && workshop.Rarities.Any(unlocked => unlocked.Rarity == row.Rarity)
        group RangeOf(row) by row.Type into stat
        select new StatInterval(stat.Key, stat.First().Group, stat.Min(range => range.Min.Value), stat.Max(range => range.Max.Value));

    private StatInterval RangeOf(StatType type, StatGroup group, decimal value)
    {
        // Use only the factor that this method returns. Its other result is rounded, and a range based on it could contain stats that the
        // server never rolls.
        Model.Shared.Stats.StatFactory.CalculateBlacksmithBonuse(value, type, workshop.BlacksmithBonuses, out decimal factor);
        RandomHelper.CalculateMinMax(value * factor, database.Deviation, out decimal min, out decimal max);
        return new StatInterval(type, group, min, max);
    }
}
