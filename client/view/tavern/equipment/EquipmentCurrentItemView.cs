using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>Shows the equipped item of a slot. If it is a talisman, the player can upgrade it here.</summary>
public sealed class EquipmentCurrentItemView : EquipmentItemView
{
    private ButtonInfo upgradeTalisman = null!;

    public ButtonInfo UpgradeTalisman => upgradeTalisman;

    public void Setup(IStatAndPowerItemViewModel item, IEquipmentSelectViewModel viewModel)
    {
        Show(item);
        BindButton(EquipButton, "tavern_equipmentselect_button_unequip", () => viewModel.UnequipItem(item));
        BindButton(upgradeTalisman, "general_button_upgrade", viewModel.OpenUpgradeTalismanWindow);
        upgradeTalisman.ObjectActive(item is ITalismanItemViewModel { IsMaxLevel: false });
    }
}
