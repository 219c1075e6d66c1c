namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>Converts an amount of missing resources to its price in gems, and back. The rate is the price of one unit.</summary>
public static class MissingResources
{
    /// <summary>Returns a price that is high enough for the given amount.</summary>
    public static int PriceOf(int amount, float rate)
    {
        // Rounding errors can make this price too low. With floats, 9 gems at a rate of 0.3 buy only 29.999998 units instead of 30.
        int price = (int)MathF.Ceiling(rate * amount);
        while (WorthOf(price, rate) < amount) price++;
        return price;
    }

    public static float WorthOf(int price, float rate) => price / rate;
}
