using Brassfold.Common.Model.Account;
using Brassfold.Common.Model.Connection;

namespace Brassfold.Cinderlot.Model.Fsm.Downtown;

public interface IConfirmLogoutState : INestedState;

public interface ILogoutState : INestedState;

/// <summary>Asks for confirmation before the player logs out.</summary>
public sealed class LogoutConfirmationState(IMessageInfo messageInfo, IAccountManager accounts)
    : QuestionState<LogoutState, SettingsState>(
        messageInfo, "logout_header", "confirm_logout", "logout_accept", "question_stay"), IConfirmLogoutState
{
    protected override bool IsFinal => accounts.Account.LogoutLosesOlderGuest;

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        if (accounts.Account.LogoutLosesOlderGuest) MessageInfo.TextKey.Set("confirm_logout_loses_guest");
    }
}

/// <summary>Logs out and closes the connection. The game then asks the player how he wants to log in.</summary>
public sealed class LogoutState(IAccountManager accounts, IConnectionManager connection) : NestedState, ILogoutState, IStepState
{
    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        accounts.Logout();
        connection.Disconnect();
    }
}
