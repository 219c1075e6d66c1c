namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The balance constants for healing heroes in the hospital and for dismissing heroes.</summary>
public sealed class ReviveStruct
{
    public float CostBase { get; init; }
    public float CostLevelIncrease { get; init; }
    public float DismissExpCashback { get; init; }
    public float BaseReviveCost { get; init; }
    public float ReviveCostLogBase { get; init; }
    public float ReviveAdTreshold { get; init; }
}
