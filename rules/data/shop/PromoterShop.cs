namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An offer of the arena's shop.</summary>
public sealed class PromoterShop : ShopItemOffersTableBase
{
    public string LeagueTierUnlock { get; init; } = "";

    /// <summary>The league from which the offer is withdrawn. "0" means never.</summary>
    public string LeagueTierRemove { get; init; } = "";
}
