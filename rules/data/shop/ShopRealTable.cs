namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A pack of hard currency.</summary>
public sealed class ShopRealTable : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    public int BaseAmount { get; init; }
    public float Discount { get; init; }

    /// <summary>In real money.</summary>
    [Within(0.01)]
    public decimal DefaultPrice { get; init; }

    public string GraphicsKey { get; init; } = "";
}
