using Brassfold.Cinderlot.Model.Fsm.Workshop;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallWorkshop()
    {
        BindState<WorkshopState>();
        BindState<HubState>();
        BindWorkshopWindow<DrawingsState>();
        BindWorkshopWindow<BlacksmithInfoState>();
        BindWorkshopWindow<WorkshopUpgradeState>();
        BindWorkshopWindow<CraftState>();
        BindWorkshopWindow<EquipmentCraftState>();
        BindWorkshopWindow<RaritySelectState>();
        BindWorkshopWindow<ModSelectState>();
        BindWorkshopWindow<ModInfoState>();
        BindWorkshopWindow<CraftResultState>();
    }

    private void BindWorkshopWindow<TState>() where TState : class, IWorkshopWindowState => Bind<TState>().As<IWorkshopWindowState>();
}
