using Brassfold.Cinderlot.Model.Fsm;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

/// <summary>Declares the game's states. Each feature binds its own, in its folder.</summary>
public sealed partial class GameStateMachinesInstaller : StateInstaller
{
    protected override void InstallBindings()
    {
        BindState<GoToShopState>();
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
