using Brassfold.Cinderlot.ViewModel.LootSync;

namespace Brassfold.Cinderlot.View.LootSync;

/// <summary>Shows the trunk of the car in the camp, beside the items that the player wants to throw away.</summary>
public sealed class InventorySyncView : ItemSyncBaseView
{
    protected override string LootCaption =>
        $"<size=36>{Helper.GetTextSprite("loot_trash_icon")}</size>{Localization.GetText("expedition_trunk_label_trash")}";

    [Inject]
    public void Initialize(IInventorySyncViewModel viewModel) =>
        base.Initialize(viewModel, "expedition_inventory_label_main", "general_button_back");
}
