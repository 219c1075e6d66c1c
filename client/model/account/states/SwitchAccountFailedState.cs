namespace Brassfold.Common.Model.Fsm;

/// <summary>Says that the last login failed before the choice is offered again.</summary>
public sealed class SwitchAccountFailedState(IMessageInfo messageInfo) : LaunchFailedMessageState(messageInfo), IEntryState
{
    protected override ITransition<IState> AcceptTransition => new Transition<SwitchAccountEntryState>();

    protected override (string Title, string Text) Keys => ("login_failed_title", "login_failed_error");
}
