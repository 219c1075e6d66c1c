using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.LootSync;
using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.ViewModel.LootSync;

public interface ILootSyncViewModel : IItemSyncViewModel
{
    void CollectAllButtonPressed();
}

/// <summary>
/// View-model of the loot after a battle. The player loses the items that he leaves behind. The game asks for confirmation if they are
/// valuable or would fit into the trunk.
/// </summary>
public sealed class LootSyncViewModel(
    IReadOnlyNestedStateMachine windows, ILootSyncModel loot, IItemSyncInfoWindowViewModelInternal itemWindow,
    IMapModel map, IGarageModel garage)
    : BaseItemSyncViewModel<ILootSyncState>(windows, loot, itemWindow, map, garage), ILootSyncViewModel
{
    public override void LeaveButtonPressed()
    {
        if (Model.Loot.Any(item => IsValuable(item) || Model.HasRoomFor(item))) Model.AskToLeave();
        else Model.LeaveButtonPressed();
    }

    public void CollectAllButtonPressed()
    {
        if (!Model.CollectAllButtonPressed()) ItemWindow.ShowTrunkIsFull();
    }

    private static bool IsValuable(IItem item) => item.Rarity > RarityEnum.Common || item is IEquipmentItem or IQuestItem;
}
