namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>
/// The possible bonuses of a mod or a unique item. They never change, so all stacks and recipes of a mod share the same object.
/// </summary>
public sealed class AffixBonuses(IEnumerable<KeyValuePair<StatType, int>> bonuses, IEnumerable<ItemFactory.Interval> randomStatValues)
{
    public AffixBonuses() : this([], [])
    {
    }

    /// <summary>The bonuses of the affix slots that have only one possible affix, added up for each stat.</summary>
    public IReadOnlyDictionary<StatType, int> Bonuses { get; } = bonuses.ToDictionary();

    /// <summary>The range of the bonus of each affix slot that has several possible affixes.</summary>
    public IReadOnlyList<ItemFactory.Interval> RandomStatValues { get; } = [.. randomStatValues];
}
