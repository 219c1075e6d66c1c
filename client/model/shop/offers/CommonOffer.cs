namespace Brassfold.Cinderlot.Model.Shop;

public interface ICommonOffer : IOffer
{
    string Key { get; }

    /// <summary>How many times the player can still buy this offer.</summary>
    IReadOnlyModelItem<int> Quantity { get; }

    bool IsRepurchasable { get; }
    IReadOnlyList<IOfferRequirement> Requirements { get; }
}

/// <summary>An offer in the shop in town or in the arena's shop. The player pays for it with the game's currencies.</summary>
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
