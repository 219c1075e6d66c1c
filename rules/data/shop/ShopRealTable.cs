namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A pack of hard currency.</summary>
public sealed class ShopRealTable : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    /// <summary>The hard currency in the pack.</summary>
    [Within(1)]
    public int BaseAmount { get; init; }

    /// <summary>Only shown: the price is what it is.</summary>
    public float Discount { get; init; }

    /// <summary>In real money.</summary>
    [Within(0.01)]
    public decimal DefaultPrice { get; init; }

    public string GraphicsKey { get; init; } = "";
}
