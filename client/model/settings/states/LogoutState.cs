namespace Brassfold.Cinderlot.Model.Fsm.Downtown;

public interface IConfirmLogoutState : INestedState;

public interface ILogoutState : INestedState;

/// <summary>Asks before logging out.</summary>
public sealed class LogoutConfirmationState(IMessageInfo messageInfo)
    : QuestionState<LogoutState, SettingsState>(messageInfo, "logout_header", "confirm_logout"), IConfirmLogoutState;

/// <summary>Forgets the account and closes the connection; the connection-lost window then leads to the login.</summary>
public sealed class LogoutState : NestedState, ILogoutState
{
    public override void OnEnter(Args? args)
    {
        // PENDING(link): accountManager.Logout(); connectionManager.Disconnect();
        base.OnEnter(args);
    }
}
