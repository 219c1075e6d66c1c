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
        BindState<SelectHeroesArenaToGarageDialogueState>();
        BindState<SelectHeroesArenaToMissionsDialogueState>();
        BindState<SelectHeroesArenaToHospitalDialogueState>();
        BindState<RenamePlayerState>();
        BindState<PurchaseEnergyDialogueState>();
        BindState<GlobalLeaderboardState>();
    }
}
