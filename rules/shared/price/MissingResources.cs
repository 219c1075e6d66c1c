namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>Converts between missing resources and their price in gems. The rate is the number of gems for one unit.</summary>
public static class MissingResources
{
    /// <summary>Returns the lowest price for the given amount.</summary>
    public static int PriceOf(int amount, float rate)
    {
        // Rounding errors can make this price too low: with floats, 9 gems at a rate of 0.3 buy only 29.999998 instead of 30 units.
        int price = (int)MathF.Ceiling(rate * amount);
        while (WorthOf(price, rate) < amount) price++;
        return price;
    }

    public static float WorthOf(int price, float rate) => price / rate;
}
