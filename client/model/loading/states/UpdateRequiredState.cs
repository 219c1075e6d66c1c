namespace Brassfold.Common.Model.Fsm;

/// <summary>No server takes this version any more; the button leads to the new one, if that is anywhere.</summary>
public sealed class UpdateRequiredState(IMessageInfo messageInfo, GamePage page) : LaunchFailedMessageState(messageInfo)
{
    protected override ITransition<IState>? AcceptTransition => page.Exists ? new Transition<OpenMarketState>() : null;

    protected override bool CanAccept => page.Exists;

    protected override string AcceptTextKey => page.Exists ? "updaterequired_accept" : "";

    protected override (string Title, string Text) Keys => ("updaterequired_title", "updaterequired_message");
}
