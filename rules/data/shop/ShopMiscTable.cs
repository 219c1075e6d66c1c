namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An offer of various items or of a service.</summary>
[NeedsRows]
public sealed class ShopMiscTable : ShopItemOffersTableBase
{
    /// <summary>The table contains this column, but the game does not use it.</summary>
    [DataName("OfferEnabledAtStart")]
    public int EnabledAtStart { get; init; }
}
