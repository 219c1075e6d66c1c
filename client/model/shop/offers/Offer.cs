using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Shop;

public interface IOffer
{
    ulong Id { get; }
    IReadOnlyList<IOfferContent> OfferContent { get; }
    IPrice Price { get; }
    IReadOnlyModelItem<bool> IsPurchaseInProgress { get; }
}

/// <summary>The base class of all offers in the shops.</summary>
public abstract class Offer(ulong id, string key, IEnumerable<OfferContent> contents, Price.Price price) : IOffer
{
    private readonly ModelItem<bool> isPurchaseInProgress = new(false);

    public ulong Id { get; } = id;

    public string Key { get; } = key;

    public IReadOnlyList<IOfferContent> OfferContent { get; } = [.. contents];

    /// <summary>The price for buying this offer once.</summary>
    public Price.Price Price { get; } = price;

    public IReadOnlyModelItem<bool> IsPurchaseInProgress => isPurchaseInProgress;

    IPrice IOffer.Price => Price;

    public void SetIsPurchaseInProgress(bool value) => isPurchaseInProgress.Set(value);
}
