namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A quest item that keeps the battle analyzer running.</summary>
public sealed class BattleAnalyzerCharges : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    /// <summary>In minutes.</summary>
    public int BonusTime { get; init; }

    /// <summary>In hard currency.</summary>
    public int BuyoutCost { get; init; }
}
