namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The price of one step of a paid service.</summary>
[NeedsRows]
public sealed class StuffService : BaseItem
{
    [Indexed, DataName("ServiceKey")]
    public ServiceTypeEnum Key { get; init; }

    /// <summary>How often the service has been bought before. Beyond the last row its price stays.</summary>
    public int Index { get; init; }

    [DataName("CostAmount"), Within(0), MayBeFree]
    public int Cost { get; init; }

    /// <summary>The currency, resource or item to pay with.</summary>
    [DataName("CostKey")]
    public string Type { get; init; } = "";

    [DataName("CostType")]
    public PriceTypeEnum Group { get; init; }
}
