using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>An empty slot, which can be filled with the best thing that there is.</summary>
public sealed class EquipmentEmptyItemView : BaseBindableBehaviour
{
    private Image placeholderItem = null!;
    private TextLabel noItemLabel = null!;
    private ButtonInfo equipBest = null!;

    public void Initialize(IEquipmentSelectViewModel viewModel)
    {
        BindText(noItemLabel, "tavern_equipmentselect_noitem");
        BindButton(equipBest, "tavern_equipmentselect_button_equipbest", viewModel.EquipBest);

        // With nothing to put on, a tap is told so.
        equipBest.Button.SetDisabledAction(viewModel.EquipBest);
        BindToChangeCollection(viewModel.ItemsForDisplay, items => equipBest.Interactable = items.Any(viewModel.CanEquipItem));
        Bind(viewModel.SelectedSlotEnum, slot =>
            placeholderItem.Sprite = HeroSlotPictures.Get(slot, viewModel.CurrentHero.Value?.ClassWeapon ?? ""));
    }
}
