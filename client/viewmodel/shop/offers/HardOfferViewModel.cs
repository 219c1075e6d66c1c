using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.ViewModel.Shop;

public interface IHardOfferViewModel : IOfferViewModel
{
    string Key { get; }
    IReadOnlyModelItem<bool> IsDouble { get; }
}

/// <summary>View-model of a pack of gems that the player buys for real money.</summary>
public sealed class HardOfferViewModel(IHardOffer pack) : OfferViewModel(pack), IHardOfferViewModel
{
    public string Key => pack.Key;

    public IReadOnlyModelItem<bool> IsDouble => pack.IsDouble;
}
