namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An offer of sundry items or of a service.</summary>
[NeedsRows]
public sealed class ShopMiscTable : ShopItemOffersTableBase
{
    /// <summary>Not read.</summary>
    [DataName("OfferEnabledAtStart")]
    public int EnabledAtStart { get; init; }
}
