namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>A stat and its amount, which a table row can read from the columns Param and Amount.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class StatInterval(StatType statType, int value)
{
    public StatInterval() : this(StatType.None, 0)
    {
    }

    [DataName("Param")]
    public StatType StatType { get; init; } = statType;

    [DataName("Amount")]
    public int Value { get; init; } = value;

    public override string ToString() => $"[{StatType}] {Value}";
}
