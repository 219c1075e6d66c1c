namespace Brassfold.Cinderlot.Model.Shared;

public static class PriceAmounts
{
    /// <summary>Multiplies an amount and rounds toward zero. Returns null if the result is too large for an integer.</summary>
    /// <remarks>Client and server both use floats here, so that the displayed price is always the price that the player pays.</remarks>
    public static int? Times(int amount, float factor)
    {
        float product = amount * factor;
        return Math.Abs((double)product) <= int.MaxValue ? (int)product : null;
    }
}
