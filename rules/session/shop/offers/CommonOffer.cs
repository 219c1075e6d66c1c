using Brassfold.Cinderlot.Lib.Model.Arena.Shop;

namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>An offer for game currency. Its quantity is the number of times that the player can buy the content.</summary>
public sealed class CommonOffer(
    ulong id,
    string key,
    IEnumerable<OfferContent> content,
    Price.Price price,
    bool isRepurchasable,
    int quantity,
    IEnumerable<OfferRequirement> requirements,
    OfferLimitType limitType)
    : SpendableOffer(id, key, content, price)
{
    /// <summary>Whether the offer stays available until its quantity is 0. Otherwise, it ends with the first purchase.</summary>
    public bool IsRepurchasable => isRepurchasable;

    /// <summary>The number of times that the player can still buy the content of the offer.</summary>
    public int Quantity { get; private set; } = quantity;

    public IReadOnlyList<OfferRequirement> Requirements { get; } = [.. requirements];

    public OfferLimitType LimitType => limitType;

    public void SetQuantity(int quantity) => Quantity = quantity;

    /// <summary>Throws an exception if the player wants to buy the content more often than the remaining quantity allows.</summary>
    public void RequireQuantity(int wanted)
    {
        // In saved records, an offer that can be bought only once may have the quantity 0.
        int left = IsRepurchasable ? Quantity : Math.Max(Quantity, 1);
        if (wanted > left) throw TooMany(wanted, left);
    }

    /// <summary>Updates the offer after a purchase of this quantity. Returns whether the offer has ended.</summary>
    public bool Sell(int units)
    {
        if (!IsRepurchasable) return true;

        Quantity -= units;
        return Quantity <= 0;
    }

    internal static ArgumentException TooMany(int wanted, int left) =>
        new($"You try purchase more quantity \"{wanted}\" that offer has \"{left}\".");
}

/// <summary>The table that limits how often the player can buy an offer. Saved records contain the numbers of these values.</summary>
public enum OfferLimitType
{
    None = 0,
    Talisman = 1,
    Gold = 2,
}
