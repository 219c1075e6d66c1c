/*
 * Checks the prices for skipping a wait, with the emphasis on how each one rounds and where it
 * stops at zero or at the largest int.
 */
namespace Brassfold.Cinderlot.Tests.Shared;

public class SkipPriceTests
{
    /// <summary>
    /// No remaining time is free, while 0.3 minutes already cost the base price of 1. The logarithm
    /// is rounded up: 64 minutes give 6 + 1 = 7, and 64.5 give 7 + 1 = 8.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.3, 1)]
    [InlineData(1.1, 2)]
    [InlineData(64, 7)]
    [InlineData(64.5, 8)]
    [InlineData(1024, 11)]
    public void The_price_of_immediate_healing_increases_by_one_when_the_remaining_minutes_double(double minutes, int price) =>
        Assert.Equal(price, SkipPrices.Healing(TimeSpan.FromMinutes(minutes), baseCost: 1, logBase: 2));

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(3, 0)]
    [InlineData(7.5, 1)]
    [InlineData(12.5, 2)]
    [InlineData(1.5e10, int.MaxValue)]
    public void The_price_for_completing_a_mission_early_depends_on_its_minutes_minus_the_free_minutes(double minutes, int price) =>
        Assert.Equal(price, SkipPrices.Job(TimeSpan.FromMinutes(minutes), freeMinutes: 3, costPerMinute: 0.2m));

    /// <summary>
    /// The minutes are not rounded up first: 4.9 gives 1.9 * 0.5 = 0.95 and thus 0, whereas 5
    /// started minutes would cost 1.
    /// </summary>
    [Theory]
    [InlineData(3, 0)]
    [InlineData(4.9, 0)]
    [InlineData(5, 1)]
    [InlineData(23.5, 10)]
    public void The_price_for_the_immediate_return_of_a_car_depends_on_the_time_minus_the_free_minutes(double minutes, int price) =>
        Assert.Equal(price, SkipPrices.CarReturn(TimeSpan.FromMinutes(minutes), freeMinutes: 3, costPerMinute: 0.5f));
}
