namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The price of a paid service for one purchase. It can increase with each purchase.</summary>
[NeedsRows]
public sealed class StuffService : BaseItem
{
    [Indexed, DataName("ServiceKey")]
    public ServiceTypeEnum Key { get; init; }

    /// <summary>
    /// The number of the purchase to which this price applies, starting at 1. For car_buy, it is the number of cars that the player already
    /// has. The last price also applies to all further purchases, except for manor_speedup, which is then sold out.
    /// </summary>
    public int Index { get; init; }

    [DataName("CostAmount"), Within(0), MayBeFree]
    public int Cost { get; init; }

    /// <summary>The currency or resource with which players pay for the service.</summary>
    [DataName("CostKey")]
    public string Type { get; init; } = "";

    [DataName("CostType")]
    public PriceTypeEnum Group { get; init; }
}
