using Brassfold.Cinderlot.ViewModel.LootSync;

namespace Brassfold.Cinderlot.View.LootSync;

/// <summary>The trunk as it is seen in the camp, beside what is to be thrown away.</summary>
public sealed class InventorySyncView : ItemSyncBaseView
{
    protected override string LootCaption =>
        $"<size=36>{Helper.GetTextSprite("loot_trash_icon")}</size>{Localization.GetText("expedition_trunk_label_trash")}";

    [Inject]
    public void Initialize(IInventorySyncViewModel viewModel) =>
        base.Initialize(viewModel, "expedition_inventory_label_main", "general_button_back");
}
