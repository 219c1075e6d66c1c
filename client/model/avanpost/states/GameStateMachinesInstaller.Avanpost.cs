using Brassfold.Cinderlot.Model.Fsm.Avanpost;
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallAvanpost()
    {
        BindState<AvanpostState>();
        BindState<NpcState>();
        BindState<AvanpostToMissionsState>();

        BindState<MissionsState>();
        BindState<AvailableMissionsState>();
        BindState<ActiveMissionsState>();
        BindState<MissionInfoState>();
        BindState<SelectHeroesMissionState>();
        BindState<FactionsFromMissionsState>();
        BindState<FactionsFromActiveMissionsState>();
        BindState<MissionsToGarageState>();
        BindState<SelectHeroToActiveMissionsState>();
        BindState<SelectHeroToHospitalState>();
        BindState<CompleteMissionAdConfirmationState>();
        BindState<ReduceMissionTimerAdConfirmationState>();
        BindState<ForceMissionCompleteConfirmationState>();
        BindState<ForceMissionsRefreshConfirmationState>();
        BindState<MissionUnlockConfirmationState>();
        BindState<Model.Fsm.CompleteMissionAndExpandInventoryDialogueState>();
        BindState<MissionsExitToGarageState>();
        BindState<MissionsExitToHospitalState>();
    }
}
