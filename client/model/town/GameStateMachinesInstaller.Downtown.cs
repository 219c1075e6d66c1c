/*
 * Registers the states and windows of the town. DowntownState and DowntownEntryState are bound as
 * states. The rest are windows, and each In call names one more state that the window belongs to.
 * DowntownEntryState opens several of these windows from its events, for example RewardState and
 * QuestLogState.
 */
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Hospital;
using Brassfold.Cinderlot.Model.Fsm.Manor;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Fsm.Promocode;
using Brassfold.Cinderlot.Model.Fsm.Quests;
using Brassfold.Cinderlot.Model.Fsm.RateUs;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using ShopState = Brassfold.Cinderlot.Model.Fsm.Shop.ShopState;

namespace Brassfold.Cinderlot.Model.PrepareToExpedition.Fsm;

public sealed partial class GameStateMachinesInstaller
{
    private void InstallDowntown()
    {
        BindState<DowntownState>();
        BindState<DowntownEntryState>();
        // This type also implements IEntryState, but it is bound as a window of DowntownState and
        // not as a state.
        BindWindow<DataDeletedDowntownState>().In<DowntownState>();
        // The reward window has the longest list of parents here, because it is opened from many
        // screens. TavernAvailableMercenariesState, for example, opens it for
        // NestedState.ToRewards, just as DowntownEntryState does.
        BindWindow<RewardState>()
            .In<DowntownState>().In<ArenaState>().In<MissionsState>().In<MapState>().In<ShopState>().In<HospitalState>().In<ManorState>()
            .In<BarState>().In<WarehouseState>().In<WorkshopState>();
        BindWindow<AddedStatsState>().In<DowntownState>().In<BarState>().In<WarehouseState>();
        BindWindow<QuestDialogueState>().In<DowntownState>();
        // The town and the map share this window, so a change to it affects both.
        BindWindow<QuestLogState>().In<DowntownState>().In<MapState>();
        BindWindow<RateUsState>().In<DowntownState>().In<MapState>();
        BindWindow<PromocodeState>().In<DowntownState>();
        BindWindow<SettingsState>().In<DowntownState>();
        BindWindow<LoginFailedState>().In<DowntownState>();
        BindWindow<OtherAccountState>().In<DowntownState>();
        BindWindow<SwitchToOtherAccountState>().In<DowntownState>();
        BindWindow<LogoutConfirmationState>().In<DowntownState>();
        BindWindow<LogoutState>().In<DowntownState>();
        BindWindow<DeleteConfirmationState>().In<DowntownState>();
        BindWindow<DeleteConfirmationConfirmationState>().In<DowntownState>();
        BindWindow<DeleteAccountState>().In<DowntownState>();
        BindWindow<DeleteCompletedState>().In<DowntownState>();
        BindWindow<DeleteFailedState>().In<DowntownState>();
    }
}
