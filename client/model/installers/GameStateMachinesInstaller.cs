using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Hospital;
using Brassfold.Cinderlot.Model.Fsm.Warehouse;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

/// <summary>Registers the game's states. Most features register their own states in their folders.</summary>
public sealed partial class GameStateMachinesInstaller : StateInstaller
{
    protected override void InstallBindings()
    {
        BindWindow<GoToShopState>()
            .In<DowntownState>().In<ExpeditionState>().In<ArenaState>().In<MissionsState>().In<HospitalState>().In<BarState>()
            .In<WarehouseState>();
        InstallSceneLoadingStates();
        InstallDowntown();
        InstallBattle();
        InstallArena();
        InstallExpedition();
        InstallMap();
        InstallManor();
        InstallTavern();
        InstallHospital();
        InstallShop();
        InstallAvanpost();
        InstallItemInfo();
        InstallWarehouse();
        InstallWorkshop();
        InstallLoot();
    }
}
