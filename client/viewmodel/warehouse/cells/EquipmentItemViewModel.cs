using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.ViewModel.Warehouse;

public interface IEquipmentItemViewModel : Items.IEquipmentItemViewModel, ILockableItemViewModel
{
    /// <summary>Null for a stat that the piece lacks. Sorting reads it without making the rows of every piece.</summary>
    decimal? GetStatValue(StatType stat);
}

/// <summary>A piece of equipment in a grid, under the heading of its slot.</summary>
public sealed class EquipmentItemViewModel(IEquipmentItem item, Action? onClick, Action? onHold, INewNotificationProvider? markers)
    : Items.EquipmentItemViewModel(item, onClick, markers), IEquipmentItemViewModel
{
    public string CategoryKey => IInventoryItemViewModel.CategoryOf(EquipmentItemModel.Slot);
    public CellHold Hold { get; } = new(onHold);
    public IReadOnlyModelItem<bool> IsLocked => EquipmentItemModel.IsLocked;
    public ModelItem<bool> Selected { get; } = new(false);

    public decimal? GetStatValue(StatType stat) => EquipmentItemModel.Stats.GetValueOrDefault(stat)?.Value.Value;
}
