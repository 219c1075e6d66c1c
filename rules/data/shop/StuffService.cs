namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The price of a paid service, depending on the number of previous purchases.</summary>
[NeedsRows]
public sealed class StuffService : BaseItem
{
    [Indexed, DataName("ServiceKey")]
    public ServiceTypeEnum Key { get; init; }

    /// <summary>The number of previous purchases. After the last row, the price stays the same.</summary>
    public int Index { get; init; }

    [DataName("CostAmount"), Within(0), MayBeFree]
    public int Cost { get; init; }

    /// <summary>The currency, resource or item with which players pay.</summary>
    [DataName("CostKey")]
    public string Type { get; init; } = "";

    [DataName("CostType")]
    public PriceTypeEnum Group { get; init; }
}
