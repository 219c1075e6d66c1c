namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An offer in the arena's shop.</summary>
public sealed class PromoterShop : ShopItemOffersTableBase
{
    /// <summary>
    /// The league that players must have reached in this season to buy the offer. The shop already shows the offer to players in slightly
    /// lower leagues.
    /// </summary>
    public string LeagueTierUnlock { get; init; } = "";

    /// <summary>The league from which the shop no longer shows the offer. "0" means that there is no such league.</summary>
    public string LeagueTierRemove { get; init; } = "";

    internal override IReadOnlyList<CurrencyEnum> Shelves => [CurrencyEnum.VictoryToken];
}
