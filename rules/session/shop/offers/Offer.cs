namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>Goods on sale at a price.</summary>
public abstract class Offer(ulong id, string key, IEnumerable<OfferContent> content, Price.Price price)
{
    /// <summary>Unique among all offers of one player, whatever their stock.</summary>
    public ulong Id => id;

    /// <summary>The key of the table row that the offer was made from.</summary>
    public string Key => key;

    /// <summary>What one unit grants.</summary>
    public IReadOnlyList<OfferContent> OfferContent { get; } = [.. content];

    /// <summary>What one unit costs.</summary>
    public Price.Price Price { get; private set; } = price;

    public void SetPrice(Price.Price price) => Price = price ?? throw new ArgumentNullException(nameof(price));
}

/// <summary>An offer that leaves its stock when it is bought up.</summary>
public abstract class SpendableOffer(ulong id, string key, IEnumerable<OfferContent> content, Price.Price price)
    : Offer(id, key, content, price);
