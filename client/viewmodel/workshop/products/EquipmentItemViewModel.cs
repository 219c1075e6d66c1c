using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.ViewModel.Workshop;

public interface IEquipmentItemViewModel : Items.IEquipmentItemViewModel, ICellContentLockViewModel;

/// <summary>View-model of the equipment that the player has just crafted.</summary>
public sealed class EquipmentItemViewModel(IEquipmentItem item, Action? onClick = null)
    : Items.EquipmentItemViewModel(item, onClick), IEquipmentItemViewModel
{
    public IReadOnlyModelItem<bool> IsLocked => EquipmentItemModel.IsLocked;
}
