namespace Brassfold.Common.Model.Fsm;

/// <summary>Informs the player that no server is running. The button tries to connect again.</summary>
public sealed class ServerDownState(IMessageInfo messageInfo) : LaunchFailedMessageState(messageInfo)
{
    protected override ITransition<IState> AcceptTransition => new Transition<GameLoadEntryState>();

    protected override string AcceptTextKey => "connection_lost_reconnect";

    protected override (string Title, string Text) Keys => ("serverdown_title", "serverdown_message");
}
