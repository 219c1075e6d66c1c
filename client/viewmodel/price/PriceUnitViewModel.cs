using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.ViewModel;

public interface IPriceUnitViewModel : ICellContentIconViewModel, ICellContentNameViewModel
{
    IReadOnlyModelItem<bool> IsEnough { get; }
    IReadOnlyModelItem<int> AvailableResourcesCount { get; }
}

/// <summary>View-model of a part of a price, with the amount that the player has.</summary>
public abstract class PriceUnitViewModel : IPriceUnitViewModel, IDisposable
{
    private readonly ModelItem<bool> isEnough = new(false);
    private readonly ModelItem<int> availableResourcesCount = new(0);
    private readonly IPriceUnit priceUnit;
    private readonly IWallet wallet;

    protected PriceUnitViewModel(IPriceUnit priceUnit, IWallet wallet)
    {
        this.priceUnit = priceUnit;
        this.wallet = wallet;
        wallet.OnBecameDirty += UpdateAvailabilityPrice;
        UpdateAvailabilityPrice();
    }

    public abstract string IconSpritePath { get; }

    public abstract string NameKey { get; }

    public IReadOnlyModelItem<bool> IsEnough => isEnough;

    public IReadOnlyModelItem<int> AvailableResourcesCount => availableResourcesCount;

    public static PriceUnitViewModel GetPriceUnitViewModel(IPriceUnit priceUnit, IWallet wallet) => priceUnit switch
    {
        ICurrencyPriceUnit unit => new CurrencyPriceUnitViewModel(unit, wallet),
        IResourcePriceUnit unit => new ResourcePriceUnitViewModel(unit, wallet),
        IItemPriceUnit unit => ItemPriceUnitViewModel.GetItemPriceUnitViewModel(unit, wallet),
        _ => throw new NotSupportedException(),
    };

    public void Dispose() => wallet.OnBecameDirty -= UpdateAvailabilityPrice;

    private void UpdateAvailabilityPrice()
    {
        isEnough.Set(wallet.CanPay(priceUnit));
        availableResourcesCount.Set(wallet.GetAvailableResourcesCount(priceUnit));
    }
}
