namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>The part of an old stat that is not yet replaced by random values.</summary>
internal sealed class StatInfo(StatType statType, decimal value)
{
    public StatType StatType => statType;

    public decimal Value { get; set; } = value;
}
