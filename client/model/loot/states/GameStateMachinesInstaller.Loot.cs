using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.Fsm.Map;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallLoot()
    {
        BindWindow<CheckForLootState>().In<MapState>();
        BindWindow<LootSyncState>().In<MapState>();
        BindWindow<ExpeditionInventoryState>().In<MapState>();
        BindWindow<ItemSyncInfoState>().In<MapState>();
        BindWindow<LeaveLootDialogueState>().In<MapState>();
        BindWindow<DiscardTrashDialogueState>().In<MapState>();
    }
}
