namespace Brassfold.Common.Model.Fsm;

/// <summary>Informs the player that no server supports this version of the game. If the game has a page, the button opens it.</summary>
public sealed class UpdateRequiredState(IMessageInfo messageInfo, GamePage page) : LaunchFailedMessageState(messageInfo)
{
    protected override ITransition<IState>? AcceptTransition => page.Exists ? new Transition<OpenMarketState>() : null;

    protected override bool CanAccept => page.Exists;

    protected override string AcceptTextKey => page.Exists ? "updaterequired_accept" : "";

    protected override (string Title, string Text) Keys => ("updaterequired_title", "updaterequired_message");
}
