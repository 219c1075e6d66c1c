using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.LootSync;
using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.ViewModel.LootSync;

public interface IInventorySyncViewModel : IItemSyncViewModel;

/// <summary>View-model of the trunk in the camp, where the player can discard items.</summary>
public sealed class InventorySyncViewModel : BaseItemSyncViewModel<IExpeditionInventoryState>, IInventorySyncViewModel
{
    public InventorySyncViewModel(
        IReadOnlyNestedStateMachine windows, ILootSyncModel loot,
        IItemSyncInfoWindowViewModelInternal itemWindow, IMapModel map, IGarageModel garage)
        : base(windows, loot, itemWindow, map, garage)
    {
        // Update the trunk only when the window opens, not in Enter, which also runs when a popup closes. The update clears the list of
        // discarded items, so after a popup the player could no longer take them back.
        Bind(IsActive, isOpened =>
        {
            if (isOpened) loot.UpdateTrunk();
        });
    }

    public override void LeaveButtonPressed()
    {
        if (Model.Loot.Count == 0) Model.LeaveButtonPressed();
        else Model.ToDiscardtrashDialogue();
    }
}
