using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.ViewModel;

public interface IPriceItemViewModelFactory
{
    PriceItemViewModel GetPriceItemViewModel(IPrice? price = null);
}

/// <summary>Creates view-models for prices that the player pays from his wallet.</summary>
public sealed class PriceItemViewModelFactory(IWallet wallet) : IPriceItemViewModelFactory
{
    public PriceItemViewModel GetPriceItemViewModel(IPrice? price = null)
    {
        var viewModel = new PriceItemViewModel(wallet);
        viewModel.SetPrice(price);
        return viewModel;
    }
}
