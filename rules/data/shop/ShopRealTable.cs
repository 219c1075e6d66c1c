namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A pack of gems that players buy for real money.</summary>
public sealed class ShopRealTable : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    /// <summary>The number of gems in the pack.</summary>
    [Within(1)]
    public int BaseAmount { get; init; }

    /// <summary>The discount that the shop displays. It does not change the price.</summary>
    public float Discount { get; init; }

    /// <summary>The price in real money.</summary>
    [Within(0.01)]
    public decimal DefaultPrice { get; init; }

    public string GraphicsKey { get; init; } = "";
}
