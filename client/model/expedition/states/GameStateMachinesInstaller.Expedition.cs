/*
 * Registers the states of the expedition building and names, for each window, the building states
 * in which it can appear. A window that is reachable from several buildings has one In call for
 * each of them. A new window that a state here opens needs its own entry in InstallExpedition.
 */
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Workshop;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallExpedition()
    {
        BindState<ExpeditionState>();
        // Bound as a state without an owner, because ExpeditionState takes it directly as a
        // constructor parameter.
        BindState<ExpeditionEntryState>();
        BindWindow<SelectLocationState>().In<ExpeditionState>();
        BindWindow<NoFreeCarMessageState>().In<ExpeditionState>();
        BindWindow<NoOneHeroMessageState>().In<ExpeditionState>();
        BindWindow<NotFullCarMessageState>().In<ExpeditionState>();
        BindWindow<AddFuelDialogState>().In<ExpeditionState>();
        BindWindow<FuelAdsConfirmationDialogueState>().In<ExpeditionState>();

        BindWindow<SelectHeroesExpeditionState>().In<ExpeditionState>();
        BindWindow<SelectHeroesInGarageDialogueState>().In<ExpeditionState>();
        BindWindow<SelectHeroesToMissionsState>().In<ExpeditionState>();
        BindWindow<SelectHeroesGarageToHospitalState>().In<ExpeditionState>();

        // GarageState opens the five windows that follow it. Two of them are bound to a second
        // building as well: buying a car to the missions, and upgrading a car to the workshop.
        BindWindow<GarageState>().In<ExpeditionState>();
        BindWindow<BuyCarState>().In<ExpeditionState>().In<MissionsState>();
        BindWindow<RenameCarState>().In<ExpeditionState>();
        BindWindow<UpgradeCarState>().In<ExpeditionState>().In<WorkshopState>();
        BindWindow<ForceReturnCarConfirmationState>().In<ExpeditionState>();
        BindWindow<GarageToMissionsState>().In<ExpeditionState>();

        // The return window can open in town or in the garage. The dialogues that it opens need
        // the same two owners, otherwise they would be missing in one of the buildings.
        BindWindow<ExpeditionReturnState>().In<DowntownState>().In<ExpeditionState>();
        BindWindow<LootDumpConfirmationState>().In<DowntownState>().In<ExpeditionState>();
        BindWindow<UnloadWithExpandInventoryDialogueState>().In<DowntownState>().In<ExpeditionState>();
        BindWindow<DoubleRewardAdConfirmationDialogueState>().In<DowntownState>().In<ExpeditionState>();
        BindWindow<NoSpaceForUnloadMessageState>().In<DowntownState>().In<ExpeditionState>();

        // The exits are bound like windows so that a dialogue can name one as its target, as
        // GarageToMissionsState does with GarageExitToMissionsState.
        BindWindow<ExpeditionExitToMapState>().In<ExpeditionState>();
        BindWindow<GarageExitToMissionsState>().In<ExpeditionState>();
        BindWindow<GarageExitToHospitalState>().In<ExpeditionState>();
    }
}
