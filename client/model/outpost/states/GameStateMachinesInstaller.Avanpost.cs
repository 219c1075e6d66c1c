using Brassfold.Cinderlot.Model.Fsm.Avanpost;
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;
using Brassfold.Cinderlot.Model.Fsm.Downtown;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallAvanpost()
    {
        BindWindow<AvanpostState>().In<DowntownState>();
        BindWindow<NpcState>().In<DowntownState>();
        BindWindow<AvanpostToMissionsState>().In<DowntownState>();

        BindState<MissionsState>();
        BindState<AvailableMissionsState>();
        BindWindow<ActiveMissionsState>().In<MissionsState>();
        BindWindow<MissionInfoState>().In<MissionsState>();
        BindWindow<SelectHeroesMissionState>().In<MissionsState>();
        BindWindow<FactionsFromMissionsState>().In<MissionsState>();
        BindWindow<FactionsFromActiveMissionsState>().In<MissionsState>();
        BindWindow<MissionsToGarageState>().In<MissionsState>();
        BindWindow<SelectHeroToActiveMissionsState>().In<MissionsState>();
        BindWindow<SelectHeroToHospitalState>().In<MissionsState>();
        BindWindow<CompleteMissionAdConfirmationState>().In<MissionsState>();
        BindWindow<ReduceMissionTimerAdConfirmationState>().In<MissionsState>();
        BindWindow<ForceMissionCompleteConfirmationState>().In<MissionsState>();
        BindWindow<ForceMissionsRefreshConfirmationState>().In<MissionsState>();
        BindWindow<MissionUnlockConfirmationState>().In<MissionsState>();
        BindWindow<Model.Fsm.CompleteMissionAndExpandInventoryDialogueState>().In<MissionsState>();
        BindWindow<MissionsExitToGarageState>().In<MissionsState>();
        BindWindow<MissionsExitToHospitalState>().In<MissionsState>();
    }
}
