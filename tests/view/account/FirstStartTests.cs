/*
 * Covers what a player meets before reaching the town, along with the two windows for bug reports.
 * The first three tests launch a whole client against a test host, wait for a state of its state
 * machine with RunUntil, and tap through the screen that belongs to it. Connection loss and
 * maintenance are simulated through the client's line and the host's settings and clock. The last
 * two tests need no host: they open a single window in a WindowBench with a substitute for its
 * view-model.
 */
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using NSubstitute;

namespace Cinderlot.Client.View.Tests.Account;

public sealed class FirstStartTests
{
    [Fact]
    public void A_new_player_taps_his_way_past_the_policy_and_the_sign_in_into_the_town()
    {
        using var host = new TestHost { WithScreens = true };
        TestClient game = host.AddClient().Launch();

        game.RunUntil<IPrivacyPolicyState>();
        game.Stage.Picture("privacy");
        game.Stage.Tap("privacy_policy_label_toslink");
        Assert.Single(game.Device.OpenedUrls);
        // Reading the terms must not contact the server, so the client has no connection before
        // the player answers.
        Assert.Equal(0, game.Line.Connections);
        // Declining does not end the game. It still leads to the choice of an account, where the
        // player can continue as a guest.
        game.Stage.Tap("privacy_policy_button_decline");

        game.RunUntil<ISwitchAccountState>();
        game.Stage.Picture("sign-in");
        game.Stage.Tap("button_login_guest");

        game.RunUntil<DowntownEntryState>();
        Assert.Single(game.Stage.Views<LoginRegisterWindowView>());
    }

    [Fact]
    public void A_cut_line_lays_an_overlay_over_the_game_and_a_missing_host_asks_to_try_again()
    {
        using TestClient game = TestClient.Watch();
        // Set before the line is cut. Otherwise the client could reconnect at once and never stay
        // in the pending state.
        game.Line.IsServerAway = true;
        game.Line.Cut();
        game.RunUntil<IConnectionPendingState>();
        game.Stage.Picture("connection-pending");

        // A fresh launch without a server ends in a different state from a cut during the game:
        // the player is asked to reconnect.
        game.Launch().RunUntil<IConnectionLostState>();
        game.Stage.Picture("connection-lost");
        // The server must be back before the tap, because the tap starts the new attempt.
        game.Line.IsServerAway = false;
        game.Stage.Tap("connection_lost_reconnect");

        game.RunUntil<DowntownEntryState>();
    }

    [Fact]
    public void A_maintenance_says_its_end_in_local_time_and_gives_way_to_the_town_by_itself()
    {
        using TestClient game = TestClient.Watch();
        game.Quit();
        // Taken from the host's clock and not from the system's, because the test moves that clock
        // forward below.
        DateTimeOffset end = game.Host.Clock.GetUtcNow().AddHours(1);
        game.Host.Settings.MaintenanceUntil = end;
        game.AsksForEndpoints = true;

        game.Launch().RunUntil<IServerMaintenanceState>();
        game.Stage.Picture("maintenance-at-start");
        // Formats the end as a short time in the time zone of the test clock, as the screen is
        // expected to show it.
        string localEnd = $"{TimeZoneInfo.ConvertTime(end, game.Host.Clock.LocalTimeZone):t}";
        Assert.Contains(game.Stage.Texts(), text => text.Contains(localEnd));

        // One minute more than the hour of maintenance. No tap follows, so the client must find
        // its own way into the town.
        game.Host.Clock.Advance(TimeSpan.FromMinutes(61));
        game.RunUntil<DowntownEntryState>();
        game.Stage.RunFor(1);
        Assert.DoesNotContain(game.Stage.Texts(), text => text.Contains(localEnd));
    }

    [Fact]
    public void A_report_can_be_sent_only_when_it_is_complete()
    {
        ModelItem<bool> yes = new(true), complete = new(false);
        var report = Substitute.For<IBugReportViewModel>();
        report.IsActive.Returns(yes);
        report.IsInteractive.Returns(yes);
        report.IsSendInteractive.Returns(complete);
        report.Status.Returns(new ModelItem<ReportStatus>(ReportStatus.EmailIsInvalid));
        using var bench = new WindowBench("BugReportWindow", bind => bind.BindInstance(report));

        bench.Stage.Click(bench.Stage.Views<InputField>().First());
        bench.Stage.Type("late.lamp@");
        // Must be ignored, because IsSendInteractive is still false. Only the tap after
        // complete.Set(true) may count for Received(1).
        bench.Stage.Tap("settings_bugreport_button_send");
        bench.Stage.Picture("bug-report");
        complete.Set(true);
        bench.Stage.RunFrames();
        bench.Stage.Tap("settings_bugreport_button_send");

        report.Received().SetEmail("late.lamp@");
        report.Received(1).SendLogs();
    }

    [Fact]
    public void The_testers_panel_sends_the_log_at_once_but_not_twice()
    {
        var status = new ModelItem<ReportStatus>(ReportStatus.EmailIsEmpty);
        var report = Substitute.For<IBugReportViewModel>();
        report.Status.Returns(status);
        report.When(model => model.SendLogsForce()).Do(_ => status.Set(ReportStatus.SendingLogs));
        using var bench = new WindowBench("TesterPanel", bind => bind.BindInstance(report));

        bench.Stage.Click(bench.Stage.Views<Button>().Single());
        // The frames let the panel show the new status. They would also reveal a panel that
        // repeats the call after a single click.
        bench.Stage.RunFrames(2);

        report.Received(1).SendLogsForce();
        Assert.Equal(["ReportTool", "Status: Sending logs..."], bench.Stage.Texts());
    }
}
