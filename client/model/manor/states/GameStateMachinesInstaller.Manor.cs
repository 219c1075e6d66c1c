using Brassfold.Cinderlot.Model.Fsm.Manor;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallManor()
    {
        BindState<ManorState>();
        BindState<ManorEntryState>();
        BindWindow<UpgradeBarracksDialogState>().In<ManorState>();
        BindWindow<UpgradeManorStorageDialogState>().In<ManorState>();
        BindWindow<SpeedUpManorConfirmationDialogueState>().In<ManorState>();
    }
}
