namespace Brassfold.Cinderlot.ViewModel.Warehouse;

/// <summary>The order of the cells under one heading of the grid.</summary>
public static class CellOrder
{
    /// <summary>
    /// Equipment by a stat and all else by rarity, the highest first; equals by name. Pieces without the stat come last, the rarest first.
    /// </summary>
    public static IEnumerable<IInventoryItemViewModel> InGridOrder(
        this IEnumerable<IInventoryItemViewModel> cells, StatType sorting, ILocalization localization) =>
        cells
            .OrderByDescending(cell => cell is IEquipmentItemViewModel piece ? piece.GetStatValue(sorting) : (int)cell.Rarity)
            .ThenByDescending(cell => cell is IEquipmentItemViewModel piece && piece.GetStatValue(sorting) is null ? cell.Rarity : default)
            .ThenBy(cell => localization.GetText(cell.NameKey), StringComparer.InvariantCultureIgnoreCase);
}
