namespace Brassfold.Cinderlot.ViewModel.Warehouse;

/// <summary>Sorts the cells in a section of the warehouse.</summary>
public static class CellOrder
{
    /// <summary>
    /// Sorts equipment by a stat and all other items by rarity, the highest first, and then by name. Equipment without the stat comes last,
    /// the rarest first.
    /// </summary>
    public static IEnumerable<IInventoryItemViewModel> InGridOrder(
        this IEnumerable<IInventoryItemViewModel> cells, StatType sorting, ILocalization localization) =>
        cells
            .OrderByDescending(cell => cell is IEquipmentItemViewModel piece ? piece.GetStatValue(sorting) : (int)cell.Rarity)
            .ThenByDescending(cell => cell is IEquipmentItemViewModel piece && piece.GetStatValue(sorting) is null ? cell.Rarity : default)
            .ThenBy(cell => localization.GetText(cell.NameKey), StringComparer.InvariantCultureIgnoreCase);
}
