namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The bonuses of a mod. They never change, so all stacks and recipes share the same object.</summary>
public sealed class AffixBonuses(IEnumerable<KeyValuePair<StatType, int>> bonuses, IEnumerable<ItemFactory.Interval> randomStatValues)
{
    public AffixBonuses() : this([], [])
    {
    }

    /// <summary>The bonus of each affix slot that has only one possible affix, by stat.</summary>
    public IReadOnlyDictionary<StatType, int> Bonuses { get; } = bonuses.ToDictionary();

    /// <summary>The range of the bonus of each affix slot that has several possible affixes.</summary>
    public IReadOnlyList<ItemFactory.Interval> RandomStatValues { get; } = [.. randomStatValues];
}
