namespace Brassfold.Common.Model.Fsm;

/// <summary>Shows that the last login has failed, then offers the choice of accounts again.</summary>
public sealed class SwitchAccountFailedState(IMessageInfo messageInfo) : LaunchFailedMessageState(messageInfo), IEntryState
{
    protected override ITransition<IState> AcceptTransition => new Transition<SwitchAccountEntryState>();

    protected override (string Title, string Text) Keys => ("login_failed_title", "login_failed_error");
}
