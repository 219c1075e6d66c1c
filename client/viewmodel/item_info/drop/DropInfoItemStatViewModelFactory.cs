using Brassfold.Cinderlot.ViewModel.ItemInfo;
using Brassfold.Cinderlot.ViewModel.Items;

namespace Brassfold.Cinderlot.ViewModel.DropInfo;

public interface IDropInfoItemStatViewModelFactory : ICommonItemStatViewModelFactory;

/// <summary>
/// Creates the stats of an item that a chest can contain. Equipment has ranges instead of values, because it is not rolled yet.
/// </summary>
public sealed class DropInfoItemStatViewModelFactory(StatRolls rolls)
    : CommonItemStatViewModelFactory(rolls), IDropInfoItemStatViewModelFactory
{
    public override IItemStatContainer Create(IItemViewModel item) => item switch
    {
        IEquipmentItemViewModel piece => Show(
        [
            .. Rolls.BaseRows(piece.Key, piece.Rarity).Select(Rolls.RangeOf),
            .. piece.IsUnique ? Rolls.Sum(piece.Affixes.SelectMany(Rolls.RowsOf)) : [],
        ]),
        IDrawingItemViewModel drawing => CreateProductStats(drawing.ProductModel),
        _ => base.Create(item),
    };
}
