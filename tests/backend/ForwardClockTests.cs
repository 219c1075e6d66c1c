using Microsoft.Extensions.Time.Testing;
using Zelkor.ZelkorLib.Util;

namespace Zelkor.Tests;

public sealed class ForwardClockTests
{
    [Fact]
    public void A_clock_that_is_set_back_and_right_again_neither_stops_nor_gains_time()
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
            system.Advance(TimeSpan.FromMinutes(1));
            clock.GetUtcNow();
        }
    }
}
