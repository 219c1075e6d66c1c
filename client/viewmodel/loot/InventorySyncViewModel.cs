using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.LootSync;
using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.ViewModel.LootSync;

public interface IInventorySyncViewModel : IItemSyncViewModel;

/// <summary>The trunk in the camp, from which the player can throw things out.</summary>
public sealed class InventorySyncViewModel : BaseItemSyncViewModel<IExpeditionInventoryState>, IInventorySyncViewModel
{
    public InventorySyncViewModel(
        IReadOnlyNestedStateMachine windows, ILootSyncModel loot,
        IItemSyncInfoWindowViewModelInternal itemWindow, IMapModel map, IGarageModel garage)
        : base(windows, loot, itemWindow, map, garage)
    {
        // Not on every entry: a pop-up that closes over this screen must find the pile as it was.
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
