using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>Shows an item from the warehouse that fits the slot.</summary>
public sealed class EquipmentSelectItemView : EquipmentItemView
{
    public void Initialize(IStatAndPowerItemViewModel item, IEquipmentSelectViewModel viewModel)
    {
        Show(item);

        // A hero cannot equip two items of the same kind. The button is then disabled, and a click shows the reason.
        BindButton(EquipButton, "tavern_equipmentselect_button_equip", Equip, Equip);
        BindWithoutArgument(viewModel.CurrentItem, () => EquipButton.Interactable = viewModel.CanEquipItem(item));

        void Equip() => viewModel.EquipItem(item);
    }
}
