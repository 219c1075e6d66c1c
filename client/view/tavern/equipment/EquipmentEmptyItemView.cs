using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>An empty slot, with the outline of what belongs there.</summary>
public sealed class EquipmentEmptyItemView : BaseBindableBehaviour
{
    private Image placeholderItem = null!;
    private TextLabel noItemLabel = null!;

    public void Initialize(IEquipmentSelectViewModel viewModel)
    {
        BindText(noItemLabel, "tavern_equipmentselect_noitem");
        Bind(viewModel.SelectedSlotEnum, slot =>
            placeholderItem.Sprite = HeroSlotPictures.Get(slot, viewModel.CurrentHero.Value?.ClassWeapon ?? ""));
    }
}
