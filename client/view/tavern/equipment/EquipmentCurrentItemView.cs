using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>What the hero wears in the slot. A talisman can be made to grow from here.</summary>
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
