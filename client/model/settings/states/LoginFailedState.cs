namespace Brassfold.Cinderlot.Model.Fsm.Downtown;

/// <summary>Says why a sign-in service could not be bound.</summary>
public sealed class LoginFailedState(IMessageInfo messageInfo) : MessageState(messageInfo)
{
    protected override ITransition<IState> AcceptTransition => new Transition<SettingsState>();

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        // PENDING(link): the keys of a MessageException
        MessageInfo.Show("bind_account_failed_title", "bind_account_failed_uncknown", canDecline: false);
    }
}
