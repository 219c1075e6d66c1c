namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>The hard currency that ends a wait at once. The client shows these prices, and the server takes no less.</summary>
public static class SkipPrices
{
    /// <summary>Grows with the logarithm of the begun minutes, so that a long stay costs little more than a short one.</summary>
    public static int Healing(TimeSpan left, float baseCost, float logBase)
    {
        decimal minutes = (decimal)Math.Ceiling(left.TotalMinutes);
        if (minutes <= 0) return 0;

        // A whole power must not cost one more because of the last digit.
        decimal growth = Math.Round(Mathf.Log(minutes, (decimal)logBase), 12);
        return (int)Math.Ceiling(growth + (decimal)baseCost);
    }

    /// <summary>So much for every begun minute but the last, free ones.</summary>
    public static int Job(TimeSpan left, int freeMinutes, decimal costPerMinute)
    {
        decimal paidMinutes = (decimal)Math.Ceiling(left.TotalMinutes) - freeMinutes;
        return paidMinutes <= 0 ? 0 : int.CreateSaturating(costPerMinute * paidMinutes);
    }

    /// <summary>By the exact time, but the last minutes of the way are free.</summary>
    public static int CarReturn(TimeSpan left, float freeMinutes, float costPerMinute)
    {
        double paidMinutes = left.TotalMinutes - freeMinutes;
        return paidMinutes <= 0 ? 0 : int.CreateSaturating(paidMinutes * costPerMinute);
    }
}
