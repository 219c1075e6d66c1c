using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.ViewModel;

public interface IPriceItemViewModelFactory
{
    PriceItemViewModel GetPriceItemViewModel(IPrice? price = null);
}

/// <summary>Makes prices that follow the player's wallet.</summary>
public sealed class PriceItemViewModelFactory(IWallet wallet) : IPriceItemViewModelFactory
{
    public PriceItemViewModel GetPriceItemViewModel(IPrice? price = null)
    {
        var viewModel = new PriceItemViewModel(wallet);
        viewModel.SetPrice(price);
        return viewModel;
    }
}
