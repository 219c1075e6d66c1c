namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>What a mod promises. It never changes, so stacks and recipes share one.</summary>
public sealed class AffixBonuses(IEnumerable<KeyValuePair<StatType, int>> bonuses, IEnumerable<ItemFactory.Interval> randomStatValues)
{
    public AffixBonuses() : this([], [])
    {
    }

    /// <summary>The amounts of the slots that hold one affix.</summary>
    public IReadOnlyDictionary<StatType, int> Bonuses { get; } = bonuses.ToDictionary();

    /// <summary>The range of each slot that draws among several affixes.</summary>
    public IReadOnlyList<ItemFactory.Interval> RandomStatValues { get; } = [.. randomStatValues];
}
