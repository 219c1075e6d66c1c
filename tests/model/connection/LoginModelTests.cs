using Brassfold.Common.Model.Account;
using NSubstitute;
using Zelkor.Proto.Data;

namespace Cinderlot.Client.Model.Tests.Connection;

public sealed class LoginModelTests
{
    [Fact]
    public void If_a_login_with_a_key_needs_no_confirmation_it_starts_immediately()
    {
        var accounts = Substitute.For<IAccountManager>();
        accounts.FindOtherAccountsAsync(default).ReturnsForAnyArgs((bool?)null);
        var windows = Substitute.For<INestedStateMachine>();

        new LoginModel(accounts, windows, Substitute.For<ICommonToastSender>()).LoginApple();

        Received.InOrder(() =>
        {
            accounts.RequestSwitchAccount(PlayerServiceType.ServiceTypeApplesignin);
            windows.Event(SwitchAccountEntryState.Continue);
        });
    }
}
