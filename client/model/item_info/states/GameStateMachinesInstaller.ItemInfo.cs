using Brassfold.Cinderlot.Model.Fsm.ItemInfo;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallItemInfo()
    {
        BindState<ItemInfoState>();
        BindState<DropInfoState>();
        BindState<ItemDropInfoWindowState>();
    }
}
