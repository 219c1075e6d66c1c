namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>A stat bonus, which a table row can read from the columns BonusType and BonusAmount.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class StatPair
{
    [DataName("BonusType")]
    public StatType Type { get; init; }

    [DataName("BonusAmount")]
    public int Amount { get; init; }
}
