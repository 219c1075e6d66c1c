using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.ViewModel;

public interface IPriceItemViewModelFactory
{
    PriceItemViewModel GetPriceItemViewModel();
}

/// <summary>Makes prices that follow the player's wallet.</summary>
public sealed class PriceItemViewModelFactory(IWallet wallet) : IPriceItemViewModelFactory
{
    public PriceItemViewModel GetPriceItemViewModel() => new(wallet);
}
