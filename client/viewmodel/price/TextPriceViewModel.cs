using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.ViewModel;

public interface ITextPriceViewModel
{
    IReadOnlyList<ITextPriceUnitViewModel> PriceUnits { get; }
    IDiscount? Discount { get; }
}

/// <summary>A price for a plain label, which does not ask whether the player can pay.</summary>
public sealed class TextPriceViewModel(IPrice price) : ITextPriceViewModel
{
    public IReadOnlyList<ITextPriceUnitViewModel> PriceUnits { get; } = [.. price.PriceUnits.Select(TextPriceUnitViewModelFactory.Create)];

    public IDiscount? Discount { get; } = price.Discount;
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
