namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An offer of various items or of a service.</summary>
[NeedsRows]
public sealed class ShopMiscTable : ShopItemOffersTableBase
{
    /// <summary>Not used.</summary>
    [DataName("OfferEnabledAtStart")]
    public int EnabledAtStart { get; init; }
}
