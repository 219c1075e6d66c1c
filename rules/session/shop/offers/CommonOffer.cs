using Brassfold.Cinderlot.Lib.Model.Arena.Shop;

namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>A number of like goods for a currency of the game.</summary>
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
    /// <summary>Whether it stays on sale while units are left. Otherwise the first purchase ends it.</summary>
    public bool IsRepurchasable => isRepurchasable;

    /// <summary>The units that are left.</summary>
    public int Quantity { get; private set; } = quantity;

    public IReadOnlyList<OfferRequirement> Requirements { get; } = [.. requirements];

    public OfferLimitType LimitType => limitType;

    public void SetQuantity(int quantity) => Quantity = quantity;

    /// <summary>Fails unless so many units are left.</summary>
    public void RequireQuantity(int wanted)
    {
        // Old saves hold no quantity for an offer that is bought once.
        int left = IsRepurchasable ? Quantity : Math.Max(Quantity, 1);
        if (wanted > left) throw TooMany(wanted, left);
    }

    /// <summary>Counts units as sold, and tells whether that was the end of the offer.</summary>
    public bool Sell(int units)
    {
        if (!IsRepurchasable) return true;

        Quantity -= units;
        return Quantity <= 0;
    }

    internal static ArgumentException TooMany(int wanted, int left) =>
        new($"You try purchase more quantity \"{wanted}\" that offer has \"{left}\".");
}

/// <summary>Which count of purchases, beyond its own quantity, bounds an offer. Saves hold the numbers.</summary>
public enum OfferLimitType
{
    None = 0,
    Talisman = 1,
    Gold = 2,
}
