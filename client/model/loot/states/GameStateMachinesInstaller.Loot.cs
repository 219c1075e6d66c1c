using Brassfold.Cinderlot.Model.Fsm.LootSync;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallLoot()
    {
        BindState<CheckForLootState>();
        BindState<LootSyncState>();
        BindState<ExpeditionInventoryState>();
        BindState<ItemSyncInfoState>();
        BindState<DiscardTrashDialogueState>();
    }
}
