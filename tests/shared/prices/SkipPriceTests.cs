/*
 * Fixes the results of the three SkipPrices calculations at the points where rounding or a limit
 * changes the price.
 */
namespace Brassfold.Cinderlot.Tests.Shared;

public class SkipPriceTests
{
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.3, 1)]
    [InlineData(1.1, 2)]
    [InlineData(64, 7)]
    [InlineData(64.5, 8)]
    [InlineData(1024, 11)]
    public void Healing_costs_one_more_each_time_the_begun_minutes_double(double minutes, int price) =>
        Assert.Equal(price, SkipPrices.Healing(TimeSpan.FromMinutes(minutes), baseCost: 1, logBase: 2));

    /// <summary>
    /// Started minutes count in full before the free ones are subtracted: 7.5 becomes 8, and (8 -
    /// 3) * 0.2 = 1. With the exact time, 0.9 would be rounded down to 0. The last row would cost
    /// about 3 billion and is limited to int.MaxValue.
    /// </summary>
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(3, 0)]
    [InlineData(7.5, 1)]
    [InlineData(12.5, 2)]
    [InlineData(1.5e10, int.MaxValue)]
    public void A_job_costs_its_begun_minutes_less_the_free_ones_rounded_down(double minutes, int price) =>
        Assert.Equal(price, SkipPrices.Job(TimeSpan.FromMinutes(minutes), freeMinutes: 3, costPerMinute: 0.2m));

    [Theory]
    [InlineData(3, 0)]
    [InlineData(4.9, 0)]
    [InlineData(5, 1)]
    [InlineData(23.5, 10)]
    public void A_car_costs_the_exact_time_of_its_way_less_the_free_minutes_rounded_down(double minutes, int price) =>
        Assert.Equal(price, SkipPrices.CarReturn(TimeSpan.FromMinutes(minutes), freeMinutes: 3, costPerMinute: 0.5f));
}
