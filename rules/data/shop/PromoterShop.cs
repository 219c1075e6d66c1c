namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An offer in the arena's shop.</summary>
public sealed class PromoterShop : ShopItemOffersTableBase
{
    /// <summary>The league that players need to buy the offer. The shop shows the offer a little earlier.</summary>
    public string LeagueTierUnlock { get; init; } = "";

    /// <summary>The league at which the offer disappears. "0" means never.</summary>
    public string LeagueTierRemove { get; init; } = "";

    internal override IReadOnlyList<CurrencyEnum> Shelves => [CurrencyEnum.VictoryToken];
}
