namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>A pack of gems for real money. It never sells out.</summary>
public sealed class HardOffer(ulong id, string key, IEnumerable<OfferContent> content, Price.Price price, bool isDouble)
    : Offer(id, key, content, price)
{
    /// <summary>Whether the player has never bought this pack. With the first purchase, he gets twice the gems.</summary>
    public bool IsDouble { get; internal set; } = isDouble;
}
