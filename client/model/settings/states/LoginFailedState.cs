using Brassfold.Common.Model.Connection;

namespace Brassfold.Cinderlot.Model.Fsm.Downtown;

/// <summary>Informs the player why a sign-in service could not be bound to his account.</summary>
public sealed class LoginFailedState(IMessageInfo messageInfo, IConnectionExceptionHolder exceptionHolder) : MessageState(messageInfo)
{
    protected override ITransition<IState> AcceptTransition => new Transition<SettingsState>();

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        if (exceptionHolder.CurrentException.Value is MessageException { MessageKey: { } text } failure)
            MessageInfo.Show(failure.TittleKey, text, canDecline: false);
        else
            MessageInfo.Show("bind_account_failed_title", "bind_account_failed_uncknown", canDecline: false);
    }
}
