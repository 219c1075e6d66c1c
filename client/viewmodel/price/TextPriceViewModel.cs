using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.ViewModel;

public interface ITextPriceViewModel
{
    IReadOnlyList<ITextPriceUnitViewModel> PriceUnits { get; }
    IDiscount? Discount { get; }

    /// <summary>Returns whether the player can pay the price. Prices in real money do not depend on the wallet.</summary>
    bool CanPay(IWallet wallet);
}

/// <summary>View-model of a price in a text label. It is not updated when the wallet changes.</summary>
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
