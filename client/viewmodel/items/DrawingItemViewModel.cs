/*
 * Shows a design under the icon of its product. The product and the mod amount are taken from the
 * item's Drawing at construction. Unlike the stackable items, it derives directly from
 * ItemViewModel, and it passes no notification provider.
 */
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Workshop;

namespace Brassfold.Cinderlot.ViewModel.Items;

public interface IDrawingItemViewModel : IItemViewModel, ICellContentDrawingViewModel, IModAmountViewModel
{
    IProduct ProductModel { get; }
}

/// <summary>A design in a cell, with the image of its product.</summary>
public class DrawingItemViewModel(IDrawingItem item, Action? onClickAction = null)
    : ItemViewModel(item, onClickAction, null), IDrawingItemViewModel
{
    public IProduct ProductModel { get; } = item.Drawing.Product;

    public int ModAmount { get; } = item.Drawing.ModsAmount;

    public override string IconSpritePath => Helper.GetProductIconPath(ProductModel);
}
