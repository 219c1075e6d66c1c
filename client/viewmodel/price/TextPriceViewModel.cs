using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.ViewModel;

public interface ITextPriceViewModel
{
    IReadOnlyList<ITextPriceUnitViewModel> PriceUnits { get; }
    IDiscount? Discount { get; }

    /// <summary>What a store charges is no matter of the wallet.</summary>
    bool CanPay(IWallet wallet);
}

/// <summary>A price for a plain label, which follows the wallet only if it is told to.</summary>
public sealed class TextPriceViewModel(IPrice price) : ITextPriceViewModel
{
    public IReadOnlyList<ITextPriceUnitViewModel> PriceUnits { get; } = [.. price.PriceUnits.Select(TextPriceUnitViewModelFactory.Create)];

    public IDiscount? Discount { get; } = price.Discount;

    public bool CanPay(IWallet wallet) => price.PriceUnits is [IRealPriceUnit] || wallet.CanPay(price);
}

public static class TextPriceUnitViewModelFactory
{
    public static ITextPriceUnitViewModel Create(IPriceUnit priceUnit) => priceUnit switch
    {
        IResourcePriceUnit unit => new ResourceTextPriceUnitViewModel(unit.Amount, unit.ResourceType),
        ICurrencyPriceUnit unit => new CurrencyTextPriceUnitViewModel(unit.Amount, unit.CurrencyType),
        IRealPriceUnit unit => new RealTextPriceUnitViewModel(unit),
        _ => throw new NotSupportedException(),
    };
}
