namespace Brassfold.Cinderlot.Model.Shop;

public interface IHardOffer : IOffer
{
    string Key { get; }
    IReadOnlyModelItem<bool> IsDouble { get; }
}

/// <summary>A pack of gems. Its first purchase gives twice the amount.</summary>
public sealed class HardOffer(ulong id, string key, bool isDouble, IEnumerable<OfferContent> contents, Price.Price price)
    : Offer(id, key, contents, price), IHardOffer
{
    private readonly ModelItem<bool> isDouble = new(isDouble);

    public IReadOnlyModelItem<bool> IsDouble => isDouble;

    public void SetPurchased() => isDouble.Set(false);
}
