/*
 * Checks that a login with an account key goes straight on when the search for other accounts
 * gives null.
 */
using Brassfold.Common.Model.Account;
using Brassfold.Common.Model.Connection;
using NSubstitute;
using Zelkor.Proto.Data;

namespace Cinderlot.Client.Model.Tests.Connection;

public sealed class LoginModelTests
{
    [Fact]
    public void A_login_with_an_account_key_starts_immediately_if_no_confirmation_is_needed()
    {
        var accounts = Substitute.For<IAccountManager>();
        // The substitute answers with a finished task, so LoginApple gets through without waiting
        // and both calls can be checked right after it. The order matters: the account has to be
        // requested before the window moves on.
        accounts.FindOtherAccountsAsync(default).ReturnsForAnyArgs((bool?)null);
        var windows = Substitute.For<INestedStateMachine>();

        new LoginModel(accounts, windows, Substitute.For<ICommonToastSender>(), new ConnectionExceptionHolder()).LoginApple();

        Received.InOrder(() =>
        {
            accounts.RequestSwitchAccount(PlayerServiceType.ServiceTypeApplesignin);
            windows.Event(SwitchAccountEntryState.Continue);
        });
    }
}
