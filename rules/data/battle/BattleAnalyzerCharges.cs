namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A quest item that extends the running time of the battle analyzer.</summary>
public sealed class BattleAnalyzerCharges : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    /// <summary>The additional running time in minutes.</summary>
    public int BonusTime { get; init; }

    /// <summary>The price in gems for extending the running time without the quest item.</summary>
    public int BuyoutCost { get; init; }
}
