using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>
/// A slot of a hero: what he wears there, a plus if the warehouse has something to put on, or else the outline of such a thing.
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

    /// <summary>Whether the slot is empty and something in the warehouse can be put on there, which a plus shows.</summary>
    public bool HasChoice => worn is null && plusIcon.Enabled;

    public void Initialize(IHeroEquipmentCellViewModel viewModel)
    {
        slot = viewModel;
        emptyCellAdvanced.Setup(viewModel.EmptyCellClicked, SoundManager);
        Bind(viewModel.EquipmentViewModel, OnItemChange);
    }

    /// <summary>Presses the cell for the player.</summary>
    public void TutorialClick()
    {
        if (worn is not null) worn.OnTutorialClick();
        else emptyCellAdvanced.Invoke();
    }

    /// <summary>To be called when the warehouse has gained or lost something.</summary>
    public void ShowChoice()
    {
        if (worn is not null) return;

        plusIcon.Enabled = slot.CanBeFilled;
        placeholder.Enabled = !plusIcon.Enabled;
        placeholder.Sprite = HeroSlotPictures.Get(slot.Type, slot.ClassWeapon);
    }

    private void OnItemChange(IItemViewModel? item)
    {
        worn?.Owner.Destroy();
        worn = item is null ? null : cellContentView.Show(item);
        emptyCellAdvanced.ObjectActive(item is null);
        ShowChoice();
    }
}
