namespace Brassfold.Common.Model.Fsm;

/// <summary>A main state whose windows inform the player about failed connections, updates and maintenance.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class ConnectState(
    INestedStateMachine windows,
    IConnectionPendingState pending,
    IConnectionExitState connectionExit,
    IMessageInfo messageInfo,
    ServerDownState serverDown,
    UpdateRequiredState updateRequired,
    ServerMaintenanceState maintenance,
    BugReportState bugReport,
    OpenMarketState openMarket)
    : NestingState(
        windows, new ConnectEntryState(), pending, connectionExit, new ServiceExitState(), serverDown, updateRequired,
        new UpdateAvailableState(messageInfo), new ServerMaintenanceUpcomingState(), maintenance, bugReport, openMarket), ILoadingState
{
    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        NestedStateMachine.Start<ConnectEntryState>();
    }
}

/// <summary>The first nested state of <see cref="ConnectState"/>, in which no message is shown.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class ConnectEntryState : EntryState
{
    public static EventArgs Success { get; } = new("connectentrystate_success");
}

/// <summary>Informs the player that the server cannot be reached. The button leads back to <see cref="ConnectEntryState"/>.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class ServerUnavailableState(IMessageInfo messageInfo) : LaunchFailedMessageState(messageInfo)
{
    protected override ITransition<IState> AcceptTransition => new Transition<ConnectEntryState>();

    protected override (string Title, string Text) Keys => ("serverunavailable_title", "serverunavailable_message");
}

/// <summary>Informs the player that a new version of the game exists, and offers to open the page for the download.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class UpdateAvailableState(IMessageInfo messageInfo) : DialogueState(messageInfo)
{
    protected override ITransition<IState> AcceptTransition => new Transition<OpenMarketState>();

    protected override ITransition<IState>? DeclineTransition => null;

    protected override string AcceptTextKey => "clientoutdated_accept";

    protected override string DeclineTextKey => "clientoutdated_decline";

    public override void OnEnter(Args? args)
    {
        MessageInfo.Show("clientoutdated_title", "clientoutdated_message");
        base.OnEnter(args);
    }
}
