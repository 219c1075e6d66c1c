using Microsoft.Extensions.Time.Testing;

namespace Cinderlot.Client.Model.Tests.Timers;

public class TimerModelTests
{
    [Theory]
    [InlineData(-5, false, 15)]
    [InlineData(4, false, 6)]
    [InlineData(10, false, 0)] // The timer is not ready yet when exactly its duration has passed.
    [InlineData(35, true, 5)]
    public void Restarting_an_expired_timer_skips_whole_intervals_so_that_it_stays_on_schedule(
        int minutesPassed, bool ready, int minutesLeft)
    {
        var timer = new TimerModel(new FakeTimeProvider());
        timer.Initialize(new TimerInitializeData(TimeSpan.FromMinutes(10), TimeSpan.FromMinutes(minutesPassed)));
        Assert.Equal(ready, timer.IsReady);

        timer.Shift();

        Assert.Equal(TimeSpan.FromMinutes(minutesLeft), timer.TimeLeft);
    }
}
