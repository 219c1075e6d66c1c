/*
 * Checks that ForwardClock counts only the time that really passes, here three minutes, while the
 * system time beneath it jumps a week back and later forward again.
 */
using Microsoft.Extensions.Time.Testing;
using Zelkor.ZelkorLib.Util;

namespace Zelkor.Tests;

public sealed class ForwardClockTests
{
    [Fact]
    public void The_clock_continues_at_normal_speed_when_the_system_clock_is_set_back_and_corrected()
    {
        var system = new FakeTimeProvider();
        var clock = new ForwardClock(system);
        DateTimeOffset start = clock.GetUtcNow();

        Pass();
        system.AdjustTime(system.GetUtcNow().AddDays(-7));
        Assert.Equal(TimeSpan.FromMinutes(1), clock.GetUtcNow() - start);
        Pass();
        system.AdjustTime(system.GetUtcNow().AddDays(7));
        Pass();

        Assert.Equal(TimeSpan.FromMinutes(3), clock.GetUtcNow() - start);

        void Pass()
        {
            // Advance lets time pass, unlike AdjustTime, which only sets the system time. The read
            // afterwards ensures that each jump falls between two reads.
            system.Advance(TimeSpan.FromMinutes(1));
            clock.GetUtcNow();
        }
    }
}
