namespace Brassfold.Cinderlot.Model.Shop;

/// <summary>Somebody who sells offers: the town's shop or the arena's.</summary>
public interface IDealer
{
    IReadOnlyModelItem<bool> CanPurchase { get; }

    void Purchase(ulong id, int quantity);

    /// <summary>Keeps the offer on sale even when the dealer's offers are replaced.</summary>
    void Reserve(ulong offerId);
}
