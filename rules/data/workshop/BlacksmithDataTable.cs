namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One level of the blacksmith, with a bonus for all items that he crafts from this level.</summary>
[NeedsRows]
public sealed class BlacksmithDataTable : BaseItem
{
    [Unique, Consecutive]
    public int Level { get; init; }

    /// <summary>The experience needed to get from the previous level to this one.</summary>
    [DataName("AmountExp")]
    public int ExpAmount { get; init; }

    public StatType BonusType { get; init; }

    /// <summary>Added to the factor by which the blacksmith's work multiplies this stat.</summary>
    [DataName("AmountBonus")]
    public decimal BonusAmount { get; init; }
}
