namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An offer of the arena's shop.</summary>
public sealed class PromoterShop : ShopItemOffersTableBase
{
    /// <summary>The league in which the offer can be bought. It is shown a little earlier.</summary>
    public string LeagueTierUnlock { get; init; } = "";

    /// <summary>The league from which the offer is withdrawn. "0" means never.</summary>
    public string LeagueTierRemove { get; init; } = "";

    internal override IReadOnlyList<CurrencyEnum> Shelves => [CurrencyEnum.VictoryToken];
}
