namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One level of the blacksmith, with the stat bonus that he gives to new equipment from this level on.</summary>
[NeedsRows]
public sealed class BlacksmithDataTable : BaseItem
{
    [Unique, Consecutive]
    public int Level { get; init; }

    /// <summary>The experience needed to get from the previous level to this one.</summary>
    [DataName("AmountExp")]
    public int ExpAmount { get; init; }

    public StatType BonusType { get; init; }

    /// <summary>
    /// The bonus that this level adds, as a share. 0.05 increases the stat of new equipment by 5 %. The bonuses of all reached levels are
    /// added up.
    /// </summary>
    [DataName("AmountBonus")]
    public decimal BonusAmount { get; init; }
}
