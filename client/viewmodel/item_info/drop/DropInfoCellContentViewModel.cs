/*
 * Shows drops in cells by combining two sources: a wrapped view-model supplies the name,
 * description, icon and rarity, and the drop itself supplies the amount, chance and importance.
 * The derived classes pick the fitting view-model to wrap, and the item cells also forward clicks
 * to it. The blueprint and drawing cells differ from the plain item cell only in the extra
 * interface, by which a view can tell them apart.
 */
using Brassfold.Cinderlot.Model.Drop;
using Brassfold.Cinderlot.ViewModel.CellContent;
using Brassfold.Cinderlot.ViewModel.Items;

namespace Brassfold.Cinderlot.ViewModel.DropInfo;

public interface IDropInfoCellContentViewModel : ICellContentNameViewModel, ICellContentDescriptionViewModel, ICellContentIconViewModel,
    ICellContentRarityViewModel, ICellContentQuantityViewModel, ICellContentDropChanceViewModel, IEquatable<IDropInfoCellContentViewModel>
{
    int PresentationImportance { get; }
}

/// <summary>A possible drop: an item, a currency or a resource. Drops that look the same are equal.</summary>
public abstract class DropInfoCellContentViewModel(IDropInfo drop, ICellContentBaseViewModel look) : IDropInfoCellContentViewModel
{
    /// <summary>
    /// The wrapped view-model must implement the name, description and icon interfaces. If one is
    /// missing, the cast fails when the property is read, not at construction.
    /// </summary>
    public string NameKey => ((ICellContentNameViewModel)look).NameKey;
    public string DescriptionKey => ((ICellContentDescriptionViewModel)look).DescriptionKey;
    public string IconSpritePath => ((ICellContentIconViewModel)look).IconSpritePath;
    /// <summary>
    /// Rarity is optional: a wrapped view-model without one counts as Common.
    /// </summary>
    public RarityEnum Rarity => (look as ICellContentRarityViewModel)?.Rarity ?? RarityEnum.Common;
    public IReadOnlyModelItem<int> Quantity { get; } = new ModelItem<int>(drop.Amount);
    public bool IsHideZeroQuantity => false;
    public decimal Chance => drop.DropChance;
    public int PresentationImportance => drop.PresentationImportance;

    protected ICellContentBaseViewModel Look => look;

    /// <summary>
    /// The icon and PresentationImportance are not compared. Amount and chance are, so two drops of
    /// 5 pieces of the same item with chances of 0.1 and 0.2 are different.
    /// </summary>
    public bool Equals(IDropInfoCellContentViewModel? other) => other is not null
        && (NameKey, DescriptionKey, Rarity, Quantity.Value, Chance)
        == (other.NameKey, other.DescriptionKey, other.Rarity, other.Quantity.Value, other.Chance);
}

public sealed class CurrencyDropInfoCellContentViewModel(ICurrencyDropInfo drop)
    : DropInfoCellContentViewModel(drop, new CurrencyCellContentViewModel(drop.Currency, drop.Amount));

public sealed class ResourceDropInfoCellContentViewModel(IResourceDropInfo drop)
    : DropInfoCellContentViewModel(drop, new ResourceCellContentViewModel(drop.Resource, drop.Amount, RarityEnum.Common));

public class ItemDropInfoCellContentViewModel(IItemDropInfo drop, Action? onClick)
    : DropInfoCellContentViewModel(drop, ItemViewModelFactory.Create(drop.Item, onClick)), ICellContentClickHandlerViewModel
{
    /// <summary>
    /// The cast holds because the constructor passes the item view-model from the factory as the
    /// look.
    /// </summary>
    public IItemViewModel Item => (IItemViewModel)Look;

    public void OnClick() => Item.OnClick();
}

public sealed class BlueprintDropInfoCellContentViewModel(IItemDropInfo drop, Action? onClick)
    : ItemDropInfoCellContentViewModel(drop, onClick), ICellContentBlueprintViewModel;

public sealed class DrawingDropInfoCellContentViewModel(IItemDropInfo drop, Action? onClick)
    : ItemDropInfoCellContentViewModel(drop, onClick), ICellContentDrawingViewModel;
