using Brassfold.Cinderlot.Lib.Model.Arena.Shop;

namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>An offer of one or more equal units for game currency.</summary>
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
    /// <summary>Whether the offer stays available until all units are sold. Otherwise, it ends with the first purchase.</summary>
    public bool IsRepurchasable => isRepurchasable;

    /// <summary>The remaining number of units.</summary>
    public int Quantity { get; private set; } = quantity;

    public IReadOnlyList<OfferRequirement> Requirements { get; } = [.. requirements];

    public OfferLimitType LimitType => limitType;

    public void SetQuantity(int quantity) => Quantity = quantity;

    /// <summary>Throws an exception if fewer units are left than the player wants.</summary>
    public void RequireQuantity(int wanted)
    {
        // In old records, offers that can be bought only once have no quantity.
        int left = IsRepurchasable ? Quantity : Math.Max(Quantity, 1);
        if (wanted > left) throw TooMany(wanted, left);
    }

    /// <summary>Subtracts sold units. Returns whether the offer has ended.</summary>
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
