using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>A thing in the warehouse that fits the slot.</summary>
public sealed class EquipmentSelectItemView : EquipmentItemView
{
    public void Initialize(IStatAndPowerItemViewModel item, Action onClick)
    {
        Show(item);
        BindButton(EquipButton, "tavern_equipmentselect_button_equip", onClick);
    }
}
