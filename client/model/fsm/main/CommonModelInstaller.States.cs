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

        BindState<GameLoadEntryState>();
        BindState<ServerDownState>();
        BindState<UpdateRequiredState>();
        BindState<OpenMarketState>();
        BindState<ServerMaintenanceState>();
        BindState<SwitchAccountEntryState>();
        BindState<SwitchAccountFailedState>();
        BindState<BugReportState>();
    }
}
