using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>Shows an empty slot with the outline of a suitable item.</summary>
public sealed class EquipmentEmptyItemView : BaseBindableBehaviour
{
    private Image placeholderItem = null!;
    private TextLabel noItemLabel = null!;

    public void Initialize(IEquipmentSelectViewModel viewModel)
    {
        BindText(noItemLabel, "tavern_equipmentselect_noitem");
        Bind(viewModel.SelectedSlotEnum, slot =>
            placeholderItem.Sprite = HeroSlotImages.Get(slot, viewModel.CurrentHero.Value?.ClassWeapon ?? ""));
    }
}
