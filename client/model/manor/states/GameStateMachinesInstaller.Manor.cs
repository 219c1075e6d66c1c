using Brassfold.Cinderlot.Model.Fsm.Manor;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallManor()
    {
        BindState<ManorState>();
        BindState<ManorEntryState>();
        BindState<UpgradeBarracksDialogState>();
        BindState<UpgradeManorStorageDialogState>();
        BindState<SpeedUpManorConfirmationDialogueState>();
    }
}
