/*
 * Adds the data of a special offer to the base view-model. Keys, priority and WasShown are passed
 * through from the model, while the end timer is followed, because the model can replace or remove
 * it.
 */
using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.ViewModel.Shop;

public interface ISpecialOfferViewModel : IOfferViewModel
{
    string Key { get; }
    int Priority { get; }
    string MidArtKey { get; }
    string LargeArtKey { get; }
    IReadOnlyModelItem<bool> WasShown { get; }
    IReadOnlyModelItem<IClientSessionTimerViewModel?> EndTimer { get; }
}

/// <summary>View-model of a special offer with the time until it ends.</summary>
public sealed class SpecialOfferViewModel : OfferViewModel, ISpecialOfferViewModel
{
    private readonly ISpecialOffer offer;
    private readonly ModelItem<IClientSessionTimerViewModel?> endTimer = new(null);

    public SpecialOfferViewModel(ISpecialOffer offer) : base(offer)
    {
        this.offer = offer;
        // Each new timer gets its own wrapper, and null stays null, so EndTimer has no value for
        // an offer without a timer.
        Bind(offer.EndTimer, timer => endTimer.Set(timer is null ? null : new ClientSessionTimerViewModel(timer)));
    }

    public string Key => offer.Key;

    public int Priority => offer.Priority;

    public string MidArtKey => offer.MidArtKey;

    public string LargeArtKey => offer.LargeArtKey;

    public IReadOnlyModelItem<bool> WasShown => offer.WasShown;

    public IReadOnlyModelItem<IClientSessionTimerViewModel?> EndTimer => endTimer;
}
