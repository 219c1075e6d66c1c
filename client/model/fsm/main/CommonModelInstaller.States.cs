/*
 * Registers the states of the start, login and connection flow for the main state machine, and the
 * windows that open inside them. BindState registers a state by itself, while BindWindow is
 * followed by In, which names the state that the window belongs to. InitState has no binding here,
 * because MainStateMachine.Create constructs it.
 */
using Brassfold.Cinderlot.Model.Fsm.Downtown;

namespace Brassfold.Common.Model;

public sealed partial class CommonModelInstaller
{
    private void InstallFlowStates()
    {
        BindState<GameLoadState>();
        BindState<SwitchAccountState>();
        BindState<PrivacyPolicyState>();
        BindState<ConnectionLostState>();
        BindState<CloseConnectionState>();
        BindState<BugReportNestingState>();
        Bind<PlaceWindows>().AsSelf();

        // Unlike the windows below, this state has no In call, so its binding names no main state.
        BindState<GameLoadEntryState>();
        BindWindow<PrivacyPolicyRequiredState>().In<GameLoadState>();
        BindWindow<RegistrationRequiredState>().In<GameLoadState>();
        BindWindow<ReloginRequiredState>().In<GameLoadState>();
        BindWindow<GameLoadDowntownState>().In<GameLoadState>();
        BindWindow<GameLoadBattleState>().In<GameLoadState>();
        BindWindow<GameLoadMapState>().In<GameLoadState>();
        BindWindow<ServerDownState>().In<GameLoadState>();
        BindWindow<UpdateRequiredState>().In<GameLoadState>();
        BindWindow<OpenMarketState>().In<GameLoadState>();
        BindWindow<ServerMaintenanceState>().In<GameLoadState>();

        BindState<SwitchAccountEntryState>();
        BindWindow<SwitchAccountContinueState>().In<SwitchAccountState>();
        BindWindow<NewAccountDialogueState>().In<SwitchAccountState>();
        BindWindow<NewKeyState>().In<SwitchAccountState>();
        BindWindow<SwitchAccountFailedState>().In<SwitchAccountState>();
        // In is chained here, so one window belongs to three main states.
        BindWindow<BugReportState>().In<DowntownState>().In<GameLoadState>().In<SwitchAccountState>();
    }
}
