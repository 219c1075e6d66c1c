namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>A stat of old equipment, with the part of its value that is not yet replaced by random values.</summary>
internal sealed class StatInfo(StatType statType, decimal value)
{
    public StatType StatType => statType;

    public decimal Value { get; set; } = value;
}
