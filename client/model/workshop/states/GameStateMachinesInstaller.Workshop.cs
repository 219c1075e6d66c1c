/*
 * Registers the states of the workshop, with its pages and windows placed inside WorkshopState.
 * HubState is bound as a plain state, and WorkshopState receives it in its constructor.
 */
using Brassfold.Cinderlot.Model.Fsm.Workshop;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallWorkshop()
    {
        BindState<WorkshopState>();
        BindState<HubState>();
        // The two exit states are bound like windows because nested states, such as HubState and
        // CraftResultState, make transitions to them.
        BindWindow<HubToDowntownExitState>().In<WorkshopState>();
        BindWindow<ExitToTavernState>().In<WorkshopState>();
        BindWindow<DrawingsState>().In<WorkshopState>();
        BindWindow<BlacksmithInfoState>().In<WorkshopState>();
        BindWindow<WorkshopUpgradeState>().In<WorkshopState>();
        BindWindow<CraftState>().In<WorkshopState>();
        BindWindow<EquipmentCraftState>().In<WorkshopState>();
        BindWindow<RaritySelectState>().In<WorkshopState>();
        BindWindow<ModSelectState>().In<WorkshopState>();
        BindWindow<ModInfoState>().In<WorkshopState>();
        BindWindow<CraftResultState>().In<WorkshopState>();
    }
}
