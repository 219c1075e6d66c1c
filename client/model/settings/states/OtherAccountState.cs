using Brassfold.Common.Model.Account;
using Brassfold.Common.Model.Connection;

namespace Brassfold.Cinderlot.Model.Fsm.Downtown;

/// <summary>
/// Asks the player whether he wants to switch to another account. The sign-in key that he wanted to bind already belongs to that account.
/// </summary>
public sealed class OtherAccountState(IMessageInfo messageInfo, IAccountManager accounts)
    : QuestionState<SwitchToOtherAccountState, SettingsState>(
        messageInfo, "bind_account_other_town_title", "bind_account_other_town_message", "bind_account_other_town_accept",
        "question_stay")
{
    protected override bool IsFinal => accounts.Account.LogoutLosesOlderGuest;

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        if (accounts.Account.LogoutLosesOlderGuest) MessageInfo.TextKey.Set("confirm_logout_loses_guest");
    }
}

/// <summary>Closes the connection, so that the next login opens the account to which the sign-in key is bound.</summary>
public sealed class SwitchToOtherAccountState(ILoginModel login, IConnectionManager connection) : NestedState, IStepState
{
    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        login.SwitchToOtherAccount();
        connection.Disconnect();
    }
}
