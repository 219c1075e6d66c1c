using Brassfold.Cinderlot.Model.Fsm.Downtown;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class MaintenanceTests
{
    /// <param name="minutesAhead">By how much the clock of the player's device is wrong.</param>
    [Theory]
    [InlineData(-30)]
    [InlineData(0)]
    [InlineData(30)]
    public void A_game_waits_patiently_for_the_end_of_a_maintenance_by_the_servers_clock(int minutesAhead)
    {
        using var host = new TestHost();
        var deviceClock = new WrongClock(host.Clock, TimeSpan.FromMinutes(minutesAhead));
        TestClient game = host.AddClient(Installer.Of(bind => bind.BindInstance<TimeProvider>(deviceClock))).LogIn();
        game.AsksForEndpoints = true;
        host.Settings.MaintenanceUntil = host.Clock.GetUtcNow().AddMinutes(10);
        int questions = 0;
        host.Web.Requests.Tap = piece =>
        {
            if (piece.Span.IndexOf("/endpoints"u8) >= 0) Interlocked.Increment(ref questions);
            return piece;
        };

        game.Launch().RunUntil<IServerMaintenanceState>();
        for (int minute = 0; minute < 9; minute++)
        {
            int before = questions;
            game.RunUntil(() => questions > before);
            game.RunFrames(20);
            Assert.Equal(before + 1, questions);
            Assert.IsAssignableFrom<IServerMaintenanceState>(game.Window);
            host.Clock.Advance(TimeSpan.FromMinutes(1));
        }

        host.Clock.Advance(TimeSpan.FromMinutes(2));
        game.RunUntil<DowntownEntryState>();
        Assert.Equal(2, host.Logins);
    }

    private sealed class WrongClock(TimeProvider right, TimeSpan error) : TimeProvider
    {
        public override long TimestampFrequency => right.TimestampFrequency;

        public override DateTimeOffset GetUtcNow() => right.GetUtcNow() + error;

        public override long GetTimestamp() => right.GetTimestamp();

        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
            right.CreateTimer(callback, state, dueTime, period);
    }
}
