namespace Brassfold.Cinderlot.Model.Shop;

public interface ISpecialOfferGroupInfo
{
    string ID { get; }
    OfferGroupType Type { get; }
    int Index { get; }
    int Count { get; }
}

/// <summary>The position of an offer in its group of offers.</summary>
public sealed record SpecialOfferGroupInfo(string ID, OfferGroupType Type, int Index, int Count) : ISpecialOfferGroupInfo;

/// <summary>The offers of one group that are still available. Only the first of them is advertised.</summary>
public sealed class SpecialOfferGroup(string id)
{
    private readonly List<SpecialOffer> offers = [];

    public string ID { get; } = id;

    private List<SpecialOffer> Members => HasAny() ? offers : throw new InvalidOperationException("Offer group has no any offers");

    public void AddOffer(SpecialOffer offer) => offers.Add(offer);

    public void RemoveOffer(SpecialOffer offer) => offers.Remove(offer);

    public bool HasAny() => offers.Count > 0;

    /// <summary>Whether the offer with this key is still available in the group.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public bool HasOffer(string key) => offers.Exists(offer => offer.Key == key);

    public SpecialOffer GetOffer(int index) => Members.SingleOrDefault(offer => IndexOf(offer) == index)
        ?? throw new InvalidOperationException($"Offer group has no offers with index {index}");

    public SpecialOffer GetActiveOffer() => Members.OrderBy(IndexOf).First();

    /// <summary>Returns the positions in the group whose offers are not available yet or no longer available.</summary>
    public IEnumerable<int> GetInactiveOffers() => Enumerable.Range(0, Members[0].GroupInfo!.Count).Except(offers.Select(IndexOf));

    private static int IndexOf(SpecialOffer offer) => offer.GroupInfo!.Index;
}
