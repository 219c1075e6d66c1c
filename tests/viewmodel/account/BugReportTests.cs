/*
 * Checks that an email address typed into the bug report form survives the first login, but is
 * cleared when the player's id changes from one player to another.
 */
using Brassfold.Common.Model.Logging;
using NSubstitute;

namespace Cinderlot.Client.ViewModel.Tests.Account;

public class BugReportTests
{
    [Theory]
    [InlineData(0, 7, "lamp@late.example")] // the player has opened the form before his first login
    [InlineData(7, 7, "lamp@late.example")]
    [InlineData(7, 8, null)]
    public void Another_player_on_the_same_device_does_not_see_the_previous_email_address(long before, long after, string? shown)
    {
        var player = Substitute.For<IPlayerInfoModel>();
        var id = new ModelItem<long>(before);
        player.Id.Returns(id);
        var form = new BugReportViewModel(
            Substitute.For<IBugReportModel>(), Substitute.For<IMainStateMachine>(), Substitute.For<INestedStateMachine>(), player);
        form.SetEmail("lamp@late.example");

        // A change from 0 to 7 keeps the address; from 7 to 8 clears it.
        id.Set(after);

        Assert.Equal(shown, form.Email.Value);
    }
}
