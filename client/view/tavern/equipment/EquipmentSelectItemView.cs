using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>A thing in the warehouse that fits the slot.</summary>
public sealed class EquipmentSelectItemView : EquipmentItemView
{
    public void Initialize(IStatAndPowerItemViewModel item, IEquipmentSelectViewModel viewModel)
    {
        Show(item);

        // The like of what he wears elsewhere cannot be put on. A tap is told why.
        BindButton(EquipButton, "tavern_equipmentselect_button_equip", Equip, Equip);
        BindWithoutArgument(viewModel.CurrentItem, () => EquipButton.Interactable = viewModel.CanEquipItem(item));

        void Equip() => viewModel.EquipItem(item);
    }
}
