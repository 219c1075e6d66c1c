namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The price of healing, and the experience that players get back for a dismissed hero.</summary>
public sealed class ReviveStruct
{
    public float CostBase { get; init; }
    public float CostLevelIncrease { get; init; }
    public float DismissExpCashback { get; init; }
    public float BaseReviveCost { get; init; }
    public float ReviveCostLogBase { get; init; }
    public float ReviveAdTreshold { get; init; }
}
