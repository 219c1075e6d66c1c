namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>A pack of hard currency for real money, which never runs out.</summary>
public sealed class HardOffer(ulong id, string key, IEnumerable<OfferContent> content, Price.Price price, bool isDouble)
    : Offer(id, key, content, price)
{
    /// <summary>The player has never bought this pack, so it is to be delivered with a quantity of 2.</summary>
    public bool IsDouble { get; internal set; } = isDouble;
}
