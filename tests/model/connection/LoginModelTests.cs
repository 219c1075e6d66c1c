using Brassfold.Common.Model.Account;
using NSubstitute;
using Zelkor.Proto.Data;

namespace Cinderlot.Client.Model.Tests.Connection;

public sealed class LoginModelTests
{
    [Fact]
    public void Where_no_town_can_lie_beside_his_own_a_player_comes_in_with_his_key_at_once()
    {
        var accounts = Substitute.For<IAccountManager>();
        accounts.FindOtherTownsAsync(default).ReturnsForAnyArgs((bool?)null);
        var windows = Substitute.For<INestedStateMachine>();

        new LoginModel(accounts, windows, Substitute.For<ICommonToastSender>()).LoginApple();

        Received.InOrder(() =>
        {
            accounts.RequestSwitchAccount(PlayerServiceType.ServiceTypeApplesignin);
            windows.Event(SwitchAccountEntryState.Continue);
        });
    }
}
