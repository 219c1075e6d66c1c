using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.ItemInfo;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using ItemInfoState = Brassfold.Cinderlot.Model.Fsm.ItemInfo.ItemInfoState;
using ShopState = Brassfold.Cinderlot.Model.Fsm.Shop.ShopState;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallItemInfo()
    {
        BindWindow<ItemInfoState>().In<ArenaState>().In<MissionsState>();
        BindWindow<DropInfoState>()
            .In<DowntownState>().In<ArenaState>().In<MissionsState>().In<MapState>().In<ShopState>().In<WarehouseState>();
        BindWindow<ItemDropInfoWindowState>()
            .In<DowntownState>().In<ArenaState>().In<MissionsState>().In<MapState>().In<ShopState>().In<WarehouseState>();
    }
}
