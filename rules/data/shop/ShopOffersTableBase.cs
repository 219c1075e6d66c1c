namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The columns that all generated offers share.</summary>
public abstract class ShopOffersTableBase : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    /// <summary>How likely the offer gets onto a shelf, beside the others that may.</summary>
    [DataName("OfferBaseWeight"), Chance]
    public float BaseWeight { get; init; }

    [DataName("OfferCurrency")]
    public CurrencyEnum Currency { get; init; }

    /// <summary>Before the shopkeeper's discount.</summary>
    [DataName("OfferCost"), Within(1)]
    public int Cost { get; init; }

    /// <summary>The currencies for which the shop sells such goods.</summary>
    internal virtual IReadOnlyList<CurrencyEnum> Shelves => [CurrencyEnum.Soft, CurrencyEnum.Hard];
}
