namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>A stat bonus, which a row reads from its columns BonusType and BonusAmount.</summary>
public sealed class StatPair
{
    [DataName("BonusType")]
    public StatType Type { get; init; }

    [DataName("BonusAmount")]
    public int Amount { get; init; }
}
