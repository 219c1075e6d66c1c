using Brassfold.Cinderlot.Model.Fsm.Hospital;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallHospital()
    {
        BindState<HospitalState>();
        BindState<HospitalEntryState>();
        BindWindow<ConfirmHealForHardDialogState>().In<HospitalState>();
        BindWindow<ConfirmHealAllDialogState>().In<HospitalState>();
        BindWindow<HospitalConfirmationAdsState>().In<HospitalState>();
    }
}
