namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One level of the blacksmith and the bonus that his work has from then on.</summary>
[NeedsRows]
public sealed class BlacksmithDataTable : BaseItem
{
    [Unique, Climbed]
    public int Level { get; init; }

    /// <summary>The experience that it takes from the level before.</summary>
    [DataName("AmountExp")]
    public int ExpAmount { get; init; }

    public StatType BonusType { get; init; }

    /// <summary>Added to the factor on that stat of whatever the blacksmith makes.</summary>
    [DataName("AmountBonus")]
    public decimal BonusAmount { get; init; }
}
