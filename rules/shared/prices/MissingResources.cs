namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>Hard currency for resources. The rate says what one of them costs.</summary>
public static class MissingResources
{
    /// <summary>The lowest price that buys so many.</summary>
    public static int PriceOf(int amount, float rate)
    {
        // In single precision, 9 at a rate of 0.3 buys only 29.999998.
        int price = (int)MathF.Ceiling(rate * amount);
        while (WorthOf(price, rate) < amount) price++;
        return price;
    }

    public static float WorthOf(int price, float rate) => price / rate;
}
