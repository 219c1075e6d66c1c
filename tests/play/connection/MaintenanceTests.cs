using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Common.Model.Account;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class MaintenanceTests
{
    /// <param name="minutesAhead">How many minutes the clock of the player's device is ahead.</param>
    [Theory]
    [InlineData(-30)]
    [InlineData(0)]
    [InlineData(0.9)]
    public void During_a_maintenance_the_game_uses_the_clock_of_the_server_to_wait_for_the_end(double minutesAhead)
    {
        using var host = new TestHost();
        var deviceClock = new WrongClock(host.Clock, TimeSpan.FromMinutes(minutesAhead));
        TestClient game = host.AddClient(Installer.Of(bind => bind.BindInstance<TimeProvider>(deviceClock))).LogIn();
        game.RequestsEndpoints = true;
        host.Clock.Stop(); // otherwise, the game could send further requests on a slow machine
        host.Settings.MaintenanceSince = host.Clock.GetUtcNow();
        host.Settings.MaintenanceUntil = host.Clock.GetUtcNow().AddMinutes(10);
        Func<int> requests = CountRequests(host);

        // The login sends one request, and the maintenance window another one when it opens.
        game.Launch().RunUntil(() => requests() == 2);
        for (int expected = 3; expected < 22; expected++)
        {
            host.Clock.Advance(TimeSpan.FromMinutes(0.5));
            game.RunUntil(() => requests() == expected);
            game.RunFrames(20);
            Assert.Equal(expected, requests());
            Assert.IsAssignableFrom<IServerMaintenanceState>(game.Window);
        }

        host.Clock.Advance(TimeSpan.FromMinutes(2));
        game.RunUntil<DowntownEntryState>();
        Assert.Equal(2, host.Logins);
    }

    [Fact]
    public void If_a_maintenance_begins_while_the_login_window_is_open_the_login_waits_for_its_end()
    {
        using var host = new TestHost();
        var deviceClock = new WrongClock(host.Clock, TimeSpan.Zero);
        TestClient game = host.AddClient(Installer.Of(bind => bind.BindInstance<TimeProvider>(deviceClock)));
        game.RequestsEndpoints = true;
        game.Launch().RunUntil<IPrivacyPolicyState>();
        game.Get<IPrivacyPolicyModel>().Accept();
        game.RunUntil<ISwitchAccountEntryState>();

        host.Settings.MaintenanceUntil = host.Clock.GetUtcNow().AddMinutes(10);
        game.Get<ILoginModel>().LoginGuest();
        game.RunUntil<IServerMaintenanceState>();

        // The game is still connected. The host usually restarts during a maintenance.
        game.Get<IClient>().CloseConnection();
        game.RunFor(TimeSpan.FromSeconds(1));

        host.Clock.Advance(TimeSpan.FromMinutes(11));
        game.RunUntil<DowntownState>();
    }

    [Fact]
    public void A_rejected_login_is_reported_as_such_if_the_game_cannot_ask_for_a_maintenance()
    {
        using var host = new TestHost();
        TestClient game = host.AddClient();
        game.RequestsEndpoints = true;
        game.Launch().RunUntil<IPrivacyPolicyState>();
        game.Get<IPrivacyPolicyModel>().Accept();
        game.RunUntil<ISwitchAccountEntryState>();

        host.Settings.MaintenanceUntil = host.Clock.GetUtcNow().AddMinutes(10);
        host.Web.RefusesConnections = true;
        game.Get<ILoginModel>().LoginGuest();
        game.RunUntil<IConnectionLostState>();

        Assert.Equal("login_failed_title", game.Get<IConnectionLostViewModel>().TitleText.Value);
    }

    [Fact]
    public void A_host_that_stays_off_after_its_maintenance_is_reported_like_any_other_outage()
    {
        using var host = new TestHost();
        TestClient game = host.AddClient().LogIn();
        game.RequestsEndpoints = true;
        host.Clock.Stop(); // otherwise, the game could report the outage too early on a slow machine
        host.Settings.MaintenanceUntil = host.Clock.GetUtcNow().AddMinutes(10);
        Func<int> requests = CountRequests(host);

        // The host must answer before the clock moves on. Otherwise, its response would say that the maintenance is over.
        game.Launch().RunUntil(() => requests() == 2 && host.Web.OpenConnections == 0);
        host.Web.RefusesConnections = true;

        int attempts = host.Web.ConnectionAttempts;
        host.Clock.Advance(TimeSpan.FromMinutes(11));
        game.RunUntil(() => host.Web.ConnectionAttempts > attempts);
        game.RunFor(TimeSpan.FromSeconds(0.5));
        Assert.IsAssignableFrom<IServerMaintenanceState>(game.Window); // the host may start a little later than planned

        host.Clock.Advance(TimeSpan.FromMinutes(2));
        game.RunUntil<IConnectionLostState>();
    }

    /// <summary>Counts the requests for the host's address. The response also contains the times of a maintenance.</summary>
    private static Func<int> CountRequests(TestHost host)
    {
        int requests = 0;
        host.Web.Requests.Tap = piece =>
        {
            if (piece.Span.IndexOf("/endpoints"u8) >= 0) Interlocked.Increment(ref requests);
            return piece;
        };
        return () => requests;
    }

    private sealed class WrongClock(TimeProvider right, TimeSpan error) : TimeProvider
    {
        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public override DateTimeOffset GetUtcNow() => right.GetUtcNow() + error;

        public override long GetTimestamp() => GetUtcNow().Ticks;

        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
            right.CreateTimer(callback, state, dueTime, period);
    }
}
