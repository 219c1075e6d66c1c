/*
 * Describes an amount of a currency through the interfaces of an item cell, with the path and keys
 * derived from the currency on each read.
 */
namespace Brassfold.Cinderlot.ViewModel.CellContent;

public interface ICurrencyCellContentViewModel
    : ICellContentIconViewModel, ICellContentQuantityViewModel, ICellContentNameViewModel, ICellContentDescriptionViewModel;

/// <summary>An amount of a currency, shown like an item.</summary>
public class CurrencyCellContentViewModel(CurrencyEnum currency, int quantity) : ICurrencyCellContentViewModel
{
    public string IconSpritePath => Helper.GetCurrencyIconPath(currency);

    public string NameKey => Helper.GetItemNameKey(currency.LowerName());

    public string DescriptionKey => Helper.GetItemDescriptionKey(currency.LowerName());

    /// <summary>
    /// Set once from the constructor argument, so it does not follow the player's balance.
    /// </summary>
    public IReadOnlyModelItem<int> Quantity { get; } = new ModelItem<int>(quantity);

    public bool IsHideZeroQuantity => false;
}
