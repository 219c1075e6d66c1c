using Brassfold.Cinderlot.Model.Fsm.Expedition;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallExpedition()
    {
        BindState<ExpeditionState>();
        BindState<ExpeditionEntryState>();
        BindState<SelectLocationState>();
        BindState<NoFreeCarMessageState>();
        BindState<NoOneHeroMessageState>();
        BindState<NotFullCarMessageState>();
        BindState<AddFuelDialogState>();
        BindState<FuelAdsConfirmationDialogueState>();

        BindState<SelectHeroesExpeditionState>();
        BindState<SelectHeroesInGarageDialogueState>();
        BindState<SelectHeroesToMissionsState>();
        BindState<SelectHeroesGarageToHospitalState>();

        BindState<GarageState>();
        BindState<BuyCarState>();
        BindState<RenameCarState>();
        BindState<UpgradeCarState>();
        BindState<ForceReturnCarConfirmationState>();
        BindState<GarageToMissionsState>();

        BindState<ExpeditionReturnState>();
        BindState<LootDumpConfirmationState>();
        BindState<UnloadWithExpandInventoryDialogueState>();
        BindState<DoubleRewardAdConfirmationDialogueState>();
        BindState<NoSpaceForUnloadMessageState>();

        BindState<ExpeditionExitToMapState>();
        BindState<GarageExitToMissionsState>();
        BindState<GarageExitToHospitalState>();
    }
}
