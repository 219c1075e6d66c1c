namespace Brassfold.Common.Model.Fsm;

/// <summary>No server takes this version any more; the button leads to the store.</summary>
public sealed class UpdateRequiredState(IMessageInfo messageInfo) : LaunchFailedMessageState(messageInfo)
{
    protected override ITransition<IState> AcceptTransition => new Transition<OpenMarketState>();

    protected override string AcceptTextKey => "updaterequired_accept";

    protected override (string Title, string Text) Keys => ("updaterequired_title", "updaterequired_message");
}
