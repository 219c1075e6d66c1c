using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.ViewModel;

public interface IQuantitativePriceUnitViewModel
    : IPriceUnitViewModel, ICellContentQuantityRequiredViewModel, ICellContentNameAndCountRequiredViewModel
{
    new int Quantity { get; }
    new IReadOnlyModelItem<bool> IsEnough { get; }
    new IReadOnlyModelItem<int> AvailableResourcesCount { get; }
}

/// <summary>Base class for the parts of a price that consist of an amount.</summary>
public abstract class QuantitativePriceUnitViewModel(IQuantitativePriceUnit unit, IWallet wallet)
    : PriceUnitViewModel(unit, wallet), IQuantitativePriceUnitViewModel
{
    public int Quantity { get; } = unit.Amount;
}

public sealed class CurrencyPriceUnitViewModel(ICurrencyPriceUnit unit, IWallet wallet) : QuantitativePriceUnitViewModel(unit, wallet)
{
    public override string NameKey { get; } = unit.CurrencyType.GetLocalizationKey();

    public override string IconSpritePath { get; } = Helper.GetCurrencyIconPath(unit.CurrencyType);
}

public sealed class ResourcePriceUnitViewModel(IResourcePriceUnit unit, IWallet wallet) : QuantitativePriceUnitViewModel(unit, wallet)
{
    public override string NameKey { get; } = unit.ResourceType.GetLocalizationKey();

    public override string IconSpritePath { get; } = Helper.GetResourceIconPath(unit.ResourceType);
}
