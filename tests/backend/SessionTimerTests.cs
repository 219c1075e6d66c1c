/*
 * Checks when session timers fire, pause and end, without waiting in real time. InitializeAsync
 * logs a player in and keeps the session, on which each test sets up a timer. Poll then invokes
 * the timers at steps of 300 ms and moves now and the host's clock together, and Note adds now to
 * fired, so the recorded numbers are simulated milliseconds since the start.
 */
using Cinderlot.Tests.Support;
using Zelkor.ZelkorLib.Backend.Sessions;

namespace Zelkor.Tests;

public class SessionTimerTests : IAsyncLifetime
{
    private readonly InMemoryHost host = new(new NotebookRules());
    private readonly List<int> fired = [];
    private BackendSession session = null!;
    private int now;

    public async Task InitializeAsync() => session = (await host.LoginAsync(host.AddPlayer())).Session;

    public Task DisposeAsync() => Task.CompletedTask;

    [Theory]
    // The test polls the timer every 300 ms. Each interval of 1000 ms starts when the timer has fired, not when it was due.
    [InlineData(SessionTimer.TimerTypeEnum.Repeat, 0, new[] { 0, 1200, 2400, 3600 })]
    [InlineData(SessionTimer.TimerTypeEnum.Repeat, 900, new[] { 900, 2100, 3300 })]
    [InlineData(SessionTimer.TimerTypeEnum.OneTime, 901, new[] { 1200 })]
    public void A_timer_fires_with_the_first_poll_after_it_is_due(SessionTimer.TimerTypeEnum type, int delay, int[] expected)
    {
        // With a delay of 900 the timer fires at 900 and is due again at 1900, which the poll at
        // 2100 notices; the next due time is 3100, noticed at 3300.
        session.SetupTimer(Note, delay, interval: 1000, type);
        Poll(until: 3600);
        Assert.Equal(expected, fired);
    }

    [Theory]
    [InlineData(SessionTimer.TimerTypeEnum.Repeat)]
    [InlineData(SessionTimer.TimerTypeEnum.OneTime)]
    public void A_timer_that_throws_is_destroyed_and_logged_once(SessionTimer.TimerTypeEnum type)
    {
        SessionTimer timer = session.SetupTimer(() => throw new InvalidDataException("rust"), delay: 0, interval: 0, type);
        // Polls at 0, 300, 600 and 900. With an interval of 0 a repeating timer would throw each
        // time if it survived the first.
        Poll(until: 900);

        Assert.Contains("got an unhandled exception and destroyed: System.IO.InvalidDataException: rust", Assert.Single(host.Log.Errors));
        Assert.Equal("Timer already destroyed", Assert.Throws<InvalidOperationException>(timer.Pause).Message);
    }

    [Fact]
    public void A_timer_does_not_fire_while_it_is_paused_or_after_the_connection_has_closed()
    {
        SessionTimer timer = session.SetupTimerRepeat(Note, interval: 0);
        timer.Pause();
        Poll(until: 300);
        timer.Resume();
        Poll(until: 600);
        session.Close();
        Poll(until: 1200);

        Assert.Equal([600], fired);
    }

    private void Note() => fired.Add(now);

    /// <summary>
    /// The end is included and now is kept: Poll(300) polls at 0 and 300 and leaves now at 600,
    /// where the next call continues.
    /// </summary>
    private void Poll(int until)
    {
        for (; now <= until; now += 300)
        {
            session.InvokeTimers(new AtOnce());
            host.Time.Advance(TimeSpan.FromMilliseconds(300));
        }
    }

    /// <summary>
    /// Runs a callback within Post. The base class would hand it to the thread pool, where it could
    /// see a later value of now or run after the assertions.
    /// </summary>
    private sealed class AtOnce : SynchronizationContext
    {
        public override void Post(SendOrPostCallback callback, object? state) => callback(state);
    }
}
