namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>
/// Calculates the prices in gems for ending a waiting time. The client displays these prices, and the server uses the same formulas.
/// </summary>
public static class SkipPrices
{
    /// <summary>
    /// Returns the price for healing a hero immediately. It depends on the logarithm of the remaining minutes, rounded up, so that a long
    /// treatment costs only slightly more than a short one.
    /// </summary>
    public static int Healing(TimeSpan left, float baseCost, float logBase)
    {
        decimal minutes = (decimal)Math.Ceiling(left.TotalMinutes);
        if (minutes <= 0) return 0;

        // Rounds the logarithm, because a tiny calculation error could otherwise increase the price by one gem.
        decimal growth = Math.Round(Mathf.Log(minutes, (decimal)logBase), 12);
        return (int)Math.Ceiling(growth + (decimal)baseCost);
    }

    /// <summary>
    /// Returns the price for ending a mission immediately. It depends on the remaining minutes, rounded up. The last minutes are free.
    /// </summary>
    public static int Job(TimeSpan left, int freeMinutes, decimal costPerMinute)
    {
        decimal paidMinutes = (decimal)Math.Ceiling(left.TotalMinutes) - freeMinutes;
        return paidMinutes <= 0 ? 0 : int.CreateSaturating(costPerMinute * paidMinutes);
    }

    /// <summary>
    /// Returns the price for returning a car immediately. It depends on the exact remaining time. The last minutes are free.
    /// </summary>
    public static int CarReturn(TimeSpan left, float freeMinutes, float costPerMinute)
    {
        double paidMinutes = left.TotalMinutes - freeMinutes;
        return paidMinutes <= 0 ? 0 : int.CreateSaturating(paidMinutes * costPerMinute);
    }
}
