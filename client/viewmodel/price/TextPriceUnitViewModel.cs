using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.ViewModel;

/// <summary>One part of a price that is shown as text, such as an amount of coins.</summary>
public interface ITextPriceUnitViewModel;

public interface IQuantitiveTextPriceUnitViewModel : ITextPriceUnitViewModel
{
    int Quantity { get; }
}

public interface ICurrencyTextPriceUnitViewModel : IQuantitiveTextPriceUnitViewModel
{
    CurrencyEnum CurrencyType { get; }
}

public interface IResourceTextPriceUnitViewModel : IQuantitiveTextPriceUnitViewModel
{
    ResourceEnum ResourceType { get; }
}

public interface IRealTextPriceUnitViewModel : ITextPriceUnitViewModel, IRealPriceUnit;

public sealed record CurrencyTextPriceUnitViewModel(int Quantity, CurrencyEnum CurrencyType) : ICurrencyTextPriceUnitViewModel;

public sealed record ResourceTextPriceUnitViewModel(int Quantity, ResourceEnum ResourceType) : IResourceTextPriceUnitViewModel;

public sealed class RealTextPriceUnitViewModel(IRealPriceUnit unit) : IRealTextPriceUnitViewModel
{
    public IReadOnlyModelItem<string?> IsoCurrencyCode => unit.IsoCurrencyCode;

    public IReadOnlyModelItem<decimal> LocalizedPrice => unit.LocalizedPrice;

    public IReadOnlyModelItem<string?> LocalizedPriceString => unit.LocalizedPriceString;

    public IReadOnlyModelItem<bool> PriceReceived => unit.PriceReceived;

    public decimal DefaultPrice => unit.DefaultPrice;
}
