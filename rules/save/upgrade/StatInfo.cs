namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>What is left of one old stat while rolls are being found for it.</summary>
internal sealed class StatInfo(StatType statType, decimal value)
{
    public StatType StatType => statType;

    public decimal Value { get; set; } = value;
}
