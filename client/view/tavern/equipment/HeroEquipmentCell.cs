using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>
/// A slot of a hero. It shows the equipped item, a plus sign if the warehouse contains a suitable item, or the outline of such an item.
/// </summary>
public sealed class HeroEquipmentCell : BaseBindableBehaviour
{
    private CellContentView cellContentView = null!;
    private AdvancedButton emptyCellAdvanced = null!;
    private Image placeholder = null!;
    private Image plusIcon = null!;
    private IHeroEquipmentCellViewModel slot = null!;

    [SetByCode]
    private CellContentView? worn;

    /// <summary>Whether the slot is empty and shows a plus sign, because the warehouse contains a suitable item.</summary>
    public bool HasChoice => worn is null && plusIcon.Enabled;

    public void Initialize(IHeroEquipmentCellViewModel viewModel)
    {
        slot = viewModel;
        emptyCellAdvanced.Setup(viewModel.EmptyCellClicked, SoundManager);
        Bind(viewModel.EquipmentViewModel, OnItemChange);
    }

    /// <summary>Simulates a click on the cell, for tutorials.</summary>
    public void TutorialClick()
    {
        if (worn is not null) worn.OnTutorialClick();
        else emptyCellAdvanced.Invoke();
    }

    /// <summary>
    /// Shows a plus sign in the empty slot if the warehouse contains a suitable item. Must be called after the contents of the warehouse
    /// have changed.
    /// </summary>
    public void ShowChoice()
    {
        if (worn is not null) return;

        plusIcon.Enabled = slot.CanBeFilled;
        placeholder.Enabled = !plusIcon.Enabled;
        placeholder.Sprite = HeroSlotImages.Get(slot.Type, slot.ClassWeapon);
    }

    private void OnItemChange(IItemViewModel? item)
    {
        worn?.Owner.Destroy();
        worn = item is null ? null : cellContentView.Show(item);
        emptyCellAdvanced.ObjectActive(item is null);
        ShowChoice();
    }
}
