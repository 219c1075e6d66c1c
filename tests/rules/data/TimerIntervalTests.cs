/*
 * Checks TimerInterval against a fake clock that stands still at 15:00 UTC, so elapsed time
 * depends only on the last time given to the timer.
 */
using Microsoft.Extensions.Time.Testing;

namespace Brassfold.Cinderlot.Tests.Rules.Data;

public sealed class TimerIntervalTests
{
    private static readonly DateTime Now = new(2031, 3, 4, 15, 0, 0, DateTimeKind.Utc);

    private readonly FakeTimeProvider time = new(Now);

    /// <summary>
    /// With 25 minutes and an interval of 10, two intervals are used up and 5 minutes remain. Shift
    /// changes nothing while the timer is not ready, so 10 and -5 stay.
    /// </summary>
    [Theory]
    [InlineData(10, 25, true, 2, 5)]
    [InlineData(10, 10, false, 1, 10)] // after exactly one interval, the timer is not ready yet
    [InlineData(10, -5, false, 0, -5)] // the clock was set back by five minutes
    [InlineData(-10, 3, true, 1, 0)]
    public void The_surplus_time_of_a_timer_counts_towards_its_next_interval(
        int interval, int elapsed, bool ready, int times, int elapsedAfter)
    {
        var timer = new TimerInterval(time, TimeSpan.FromMinutes(interval), Now.AddMinutes(-elapsed));
        Assert.Equal((ready, times), (timer.IsReady, timer.TimesReady));

        timer.Shift();

        Assert.Equal(TimeSpan.FromMinutes(elapsedAfter), timer.IntervalFromLastTime);
    }

    [Fact]
    public void A_daily_timer_that_is_aligned_to_whole_days_starts_at_midnight()
    {
        Assert.Equal(Now.Date, new TimerInterval(time, TimeSpan.FromDays(1), quantized: true).LastTime);
        // Starting one midnight earlier makes 39 hours instead of 15, more than the interval of a
        // day.
        Assert.Equal(Now.Date.AddDays(-1), new TimerInterval(time, TimeSpan.FromDays(1), quantized: true, mustBeReady: true).LastTime);
    }

    [Fact]
    public void Shift_sets_the_last_time_of_a_timer_to_the_current_time_even_if_the_timer_has_never_run()
    {
        var timer = new TimerInterval(time, TimeSpan.FromSeconds(1), DateTime.MinValue, mustBeReady: true);
        // The seconds since year 1 exceed the range of int, so the count stops at its maximum.
        Assert.Equal(int.MaxValue, timer.TimesReady);

        timer.Shift();

        Assert.Equal(Now, timer.LastTime);
    }
}
