namespace Brassfold.Cinderlot.Model.Shop;

/// <summary>A shop that sells offers: the one in town or the one in the arena.</summary>
public interface IDealer
{
    IReadOnlyModelItem<bool> CanPurchase { get; }

    void Purchase(ulong id, int quantity);

    /// <summary>Keeps the offer available for the player, even if the shop's offers are replaced.</summary>
    void Reserve(ulong offerId);
}
