using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Shop;

public interface IOfferInfoPopupModel
{
    IReadOnlyModelItem<ICommonOffer?> Offer { get; }
    IReadOnlyModelItem<int> QuantityMin { get; }
    IReadOnlyModelItem<int> QuantityMax { get; }
    IReadOnlyModelItem<bool> CanPurchase { get; }

    /// <summary>Returns the price for this quantity of the displayed offer, or null if no offer has been shown yet.</summary>
    IPrice? GetPrice(int quantity);

    void Buy(int quantity);
    void Close();
}

public interface IOfferInfoPopupModelInternal : IOfferInfoPopupModel
{
    void SetOffer(IDealer dealer, CommonOffer offer);
}

/// <summary>The offer that the player is looking at, in the shop in town or in the arena.</summary>
public sealed class OfferInfoPopupModel(INestedStateMachine windows) : IOfferInfoPopupModelInternal
{
    private const int QUANTITY_MIN = 1;

    private readonly ModelItem<CommonOffer?> offer = new(null);
    private readonly ModelItem<int> quantityMax = new(QUANTITY_MIN);
    private readonly ModelItem<bool> canPurchase = new(false);
    private IDealer? dealer;

    public IReadOnlyModelItem<ICommonOffer?> Offer => offer;

    public IReadOnlyModelItem<int> QuantityMin { get; } = new ModelItem<int>(QUANTITY_MIN);

    public IReadOnlyModelItem<int> QuantityMax => quantityMax;

    public IReadOnlyModelItem<bool> CanPurchase => canPurchase;

    public void SetOffer(IDealer dealer, CommonOffer offer)
    {
        this.dealer?.CanPurchase.Unbind(canPurchase.Set);
        this.dealer = dealer;
        dealer.CanPurchase.Bind(canPurchase.Set, invokeOnStart: true);

        this.offer.Set(offer);
        quantityMax.Set(offer.IsRepurchasable ? offer.Quantity.Value : 1);
        dealer.Reserve(offer.Id);
    }

    public IPrice? GetPrice(int quantity) => offer.Value is { IsRepurchasable: true } many ? many.Price * quantity : offer.Value?.Price;

    public void Buy(int quantity)
    {
        if (quantity < QUANTITY_MIN || quantity > quantityMax) throw new ArgumentException(nameof(quantity));
        dealer?.Purchase(offer.Value!.Id, quantity);
    }

    public void Close() => windows.Event(ClosableState.CloseButton);
}
