/*
 * Turns an offer of the model into cells, a price and a purchase flag that a screen can bind to.
 * The constructor does the whole conversion, and derived classes add what their kind of offer has.
 * IsInteractive is by default the inverse of IsPurchaseInProgress.
 */
using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.ViewModel.Shop;

public interface IOfferViewModel : IInteractableViewModel
{
    ulong Id { get; }
    IReadOnlyList<IOfferContentViewModel> OfferContent { get; }
    ITextPriceViewModel Price { get; }
    IReadOnlyModelItem<bool> IsPurchaseInProgress { get; }
}

/// <summary>Base class for offers in a shop. An offer is not interactive while the player is buying it.</summary>
public abstract class OfferViewModel : BaseBindable, IOfferViewModel
{
    private readonly ModelItem<bool> isIdle = new(false);

    protected OfferViewModel(IOffer offer)
    {
        Id = offer.Id;
        // One content of an unknown type makes the factory throw, and then the whole offer gets no
        // view-model.
        OfferContent = [.. offer.OfferContent.Select(OfferContentViewModelFactory.Create)];
        Price = new TextPriceViewModel(offer.Price);
        IsPurchaseInProgress = offer.IsPurchaseInProgress;
        Bind(IsPurchaseInProgress, buying => isIdle.Set(!buying));
    }

    public ulong Id { get; }

    public IReadOnlyList<IOfferContentViewModel> OfferContent { get; }

    public ITextPriceViewModel Price { get; }

    public IReadOnlyModelItem<bool> IsPurchaseInProgress { get; }

    public IReadOnlyModelItem<bool> IsActive { get; } = new ModelItem<bool>(true);

    /// <summary>
    /// CommonOfferViewModel overrides this with a flag from outside, so isIdle has no effect there.
    /// </summary>
    public virtual IReadOnlyModelItem<bool> IsInteractive => isIdle;
}
