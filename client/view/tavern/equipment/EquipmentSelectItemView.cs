using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>Shows an item from the warehouse that fits the slot.</summary>
public sealed class EquipmentSelectItemView : EquipmentItemView
{
    public void Initialize(IStatAndPowerItemViewModel item, IEquipmentSelectViewModel viewModel)
    {
        Show(item);

        // Also handle clicks on the disabled button, so that a message explains that a hero cannot equip two items of the same kind.
        BindButton(EquipButton, "tavern_equipmentselect_button_equip", Equip, Equip);
        BindWithoutArgument(viewModel.CurrentItem, () => EquipButton.Interactable = viewModel.CanEquipItem(item));

        void Equip() => viewModel.EquipItem(item);
    }
}
