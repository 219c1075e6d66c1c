using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.ViewModel.Warehouse;

public interface IEquipmentItemViewModel : Items.IEquipmentItemViewModel, ILockableItemViewModel
{
    /// <summary>
    /// Returns the value of a stat, or null if the item does not have it. Sorting uses this method, because it creates no view-models for
    /// the stats.
    /// </summary>
    decimal? GetStatValue(StatType stat);
}

/// <summary>The cell of a piece of equipment in the warehouse. It belongs to the section of the equipment's slot.</summary>
public sealed class EquipmentItemViewModel(IEquipmentItem item, Action? onClick, Action? onHold, INewNotificationProvider? markers)
    : Items.EquipmentItemViewModel(item, onClick, markers), IEquipmentItemViewModel
{
    public string CategoryKey => IInventoryItemViewModel.CategoryOf(EquipmentItemModel.Slot);
    public CellHold Hold { get; } = new(onHold);
    public IReadOnlyModelItem<bool> IsLocked => EquipmentItemModel.IsLocked;
    public ModelItem<bool> Selected { get; } = new(false);

    public decimal? GetStatValue(StatType stat) => EquipmentItemModel.Stats.GetValueOrDefault(stat)?.Value.Value;
}
