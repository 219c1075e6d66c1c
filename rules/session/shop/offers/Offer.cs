namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>Goods that the player can buy, with their price.</summary>
public abstract class Offer(ulong id, string key, IEnumerable<OfferContent> content, Price.Price price)
{
    /// <summary>The ID of the offer. It is unique among all offers of a player.</summary>
    public ulong Id => id;

    /// <summary>The key of the table row from which the offer was created.</summary>
    public string Key => key;

    /// <summary>The goods that the player receives if he buys this offer once.</summary>
    public IReadOnlyList<OfferContent> OfferContent { get; } = [.. content];

    /// <summary>The price for buying this offer once.</summary>
    public Price.Price Price { get; private set; } = price;

    public void SetPrice(Price.Price price) => Price = price ?? throw new ArgumentNullException(nameof(price));
}

/// <summary>An offer that is removed when it is sold out.</summary>
public abstract class SpendableOffer(ulong id, string key, IEnumerable<OfferContent> content, Price.Price price)
    : Offer(id, key, content, price);
