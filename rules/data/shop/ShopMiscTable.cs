namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An offer of a service, a quest item, a chest or a contract.</summary>
[NeedsRows]
public sealed class ShopMiscTable : ShopItemOffersTableBase
{
    /// <summary>An unused column of the table. The game ignores its value.</summary>
    [DataName("OfferEnabledAtStart")]
    public int EnabledAtStart { get; init; }
}
