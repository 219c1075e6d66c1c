namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The common columns of all tables from which the shop selects offers at random.</summary>
public abstract class ShopOffersTableBase : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    /// <summary>The chance that the shop shows the offer, relative to the other possible offers.</summary>
    [DataName("OfferBaseWeight"), Chance(EffectOfZeros = "always offers its last rows")]
    public float BaseWeight { get; init; }

    [DataName("OfferCurrency")]
    public CurrencyEnum Currency { get; init; }

    /// <summary>
    /// The price before all discounts. Prices of resources also depend on the level of their storage. Services have their own price table.
    /// </summary>
    [DataName("OfferCost"), Within(1)]
    public int Cost { get; init; }

    /// <summary>The currencies that players can use to pay for such offers.</summary>
    internal virtual IReadOnlyList<CurrencyEnum> Shelves => [CurrencyEnum.Soft, CurrencyEnum.Hard];
}
