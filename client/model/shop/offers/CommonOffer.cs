namespace Brassfold.Cinderlot.Model.Shop;

public interface ICommonOffer : IOffer
{
    string Key { get; }

    /// <summary>How many can still be bought.</summary>
    IReadOnlyModelItem<int> Quantity { get; }

    bool IsRepurchasable { get; }
    IReadOnlyList<IOfferRequirement> Requirements { get; }
}

/// <summary>An offer that the town's shop or the arena's sells for the game's own money.</summary>
public sealed class CommonOffer(
    ulong id,
    string key,
    IEnumerable<OfferContent> contents,
    Price.Price price,
    int quantity,
    bool isRepurchasable,
    IEnumerable<OfferRequirement> requirements) : Offer(id, key, contents, price), ICommonOffer
{
    private readonly ModelItem<int> left = new(quantity);

    public IReadOnlyModelItem<int> Quantity => left;

    public bool IsRepurchasable { get; } = isRepurchasable;

    public IReadOnlyList<OfferRequirement> Requirements { get; } = [.. requirements];

    IReadOnlyList<IOfferRequirement> ICommonOffer.Requirements => Requirements;

    public void SetQuantity(int value) => left.Set(value);
}
