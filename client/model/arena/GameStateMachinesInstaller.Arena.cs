/*
 * Registers the states around the arena in two kinds: places, which the main state machine can
 * switch to, and windows, each tied to the place in which it opens. The arena itself and the two
 * scene changes, to the battle and back, are places. The selection, queue, shop, dialogue and exit
 * states are windows of the arena.
 */
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Downtown;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallArena()
    {
        BindState<ArenaState>();
        BindState<MenuToBattleSceneState>();
        BindState<BattleToArenaMenuSceneState>();

        BindWindow<SelectHeroesArenaState>().In<ArenaState>();
        BindWindow<BattleQueueState>().In<ArenaState>();
        BindWindow<ArenaConfirmationAdsState>().In<ArenaState>();
        BindWindow<SelectHeroesArenaToGarageDialogueState>().In<ArenaState>();
        BindWindow<SelectHeroesArenaToMissionsDialogueState>().In<ArenaState>();
        BindWindow<SelectHeroesArenaToHospitalDialogueState>().In<ArenaState>();
        BindWindow<RenamePlayerState>().In<ArenaState>();
        BindWindow<PurchaseEnergyDialogueState>().In<ArenaState>();
        BindWindow<ShopState>().In<ArenaState>();
        BindWindow<ArenaShopRefreshState>().In<ArenaState>();
        BindWindow<CurrentLeaderboardState>().In<ArenaState>();
        // Unlike the other windows here, this one belongs to the town, so it is bound to
        // DowntownState.
        BindWindow<GlobalLeaderboardState>().In<DowntownState>();

        BindWindow<ArenaExitToGarageState>().In<ArenaState>();
        BindWindow<ArenaExitToMissionsState>().In<ArenaState>();
        BindWindow<ArenaExitToHostpitalState>().In<ArenaState>();
    }
}
